#pragma once

#include <vector>

#include "server/words/Dictionary.h"

// What people mean by these words, in all their forms, where WordNet thinks of something else or lacks them.
extern const std::vector<Dictionary::Entry> everydayWords;
