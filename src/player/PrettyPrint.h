#pragma once

#include "engine/values/Json.h"

// JSON for people to read, in logs and on debug pages.
namespace PrettyPrint {
std::string PrintJson(const Json& value, bool types = false, bool singleLineOutput = false);
}
