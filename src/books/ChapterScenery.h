#pragma once

#include <string>

// Each chapter plays in a place of its own; after the last one they begin anew.
namespace ChapterScenery {
std::string Picture(int chapter);  // counted over all books, from 1
}
