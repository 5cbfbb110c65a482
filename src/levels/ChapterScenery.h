#pragma once

#include <string>
#include <vector>

#include "core/config/WordGames.h"
#include "ui/Localization.h"

// Each chapter plays in a place of its own; after the last one they begin anew. Chapters count over all books, from 1.
namespace ChapterScenery {
std::string Picture(int chapter);
std::string Name(int chapter);  // for players
}  // namespace ChapterScenery

struct ChapterPlace {
  const char* picture;
  Phrase name;
  const char* light = "#FFFFFF";  // that falls on the picture, where one serves several places
};

// Where the chapters of a title play that has places of its own.
struct ChapterPlaces {
  ChapterPlaces(WordGames::GameNames title, std::vector<ChapterPlace> places);
};
