#pragma once

#include <string>
#include <string_view>
#include <vector>

// The picture quiz's words. A player keeps the list that was there at the first visit, because what has been played is
// remembered by places in it.
namespace ImageQuizDataParser {
std::vector<std::string> Load();
// A heading, then a line for each word: its name, an address that is of no use any more, and a note.
std::vector<std::string> Read(std::string_view text);
std::vector<std::string> CSVLineParser(std::string_view line);
}  // namespace ImageQuizDataParser
