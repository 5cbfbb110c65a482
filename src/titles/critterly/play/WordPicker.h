#pragma once

#include "levels/WordLists.h"
#include "titles/critterly/play/CRVGameMode.h"

namespace Critterly {
// Plays a level as a person would: knows some words, looks at a few, and takes the one that helps the pets most.
class WordPicker {
 public:
  struct Habits {
    std::vector<size_t> known;  // how many of the most spoken words, from those of three letters on
    int compares;               // words, before it decides
    int forgetsBalloons = 0;    // every so many turns; 0 for never
  };
  static const Habits hurried, careful;

  explicit WordPicker(const Habits& habits);
  std::optional<std::vector<TileAt>> Choose(const CRVGameMode& game);  // none when it sees no word

 private:
  const Habits& habits;
  WordsByLength words;
  int turns = 0;
};
}  // namespace Critterly
