#pragma once

#include <string>

#include "engine/values/Decimal.h"

namespace MinigamesUtils {
std::string RomanNumeralize(int number);  // from I to VIII
std::string Write(const Decimal& coins);
}  // namespace MinigamesUtils
