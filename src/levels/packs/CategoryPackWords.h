#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// The words of the packs, each of which is the main word of a level.
namespace CategoryPackWords {
using Bank = std::vector<std::string>;

const Bank& Of(int packId);  // empty when there is no such pack

// A table of words: a column for each pack whose id stands on top of it, then a row of titles, which nobody reads.
std::map<int, Bank> Read(std::string_view table);
}  // namespace CategoryPackWords
