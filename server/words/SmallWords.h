#pragma once

#include <vector>

#include "server/words/Dictionary.h"

// What WordNet lacks or takes for something else: to it "us" is a country and "he" a gas.
extern const std::vector<Dictionary::Entry> smallWords;
