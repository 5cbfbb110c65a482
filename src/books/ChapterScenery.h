#pragma once

#include <string>

// Each chapter plays in a place of its own; after the last one they begin anew. Chapters count over all books, from 1.
namespace ChapterScenery {
std::string Picture(int chapter);
std::string Name(int chapter);  // for players
}  // namespace ChapterScenery
