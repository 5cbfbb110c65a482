/*
 * Supplies the rounds: rows of words are read into levels, a level is drawn from those still to
 * come, and Deal spreads its words over the holes.
 */
#include "minigames/whack/WhackLevel.h"

#include <cmath>

#include "core/RandomSet.h"
#include "engine/storage/Resources.h"
#include "engine/values/AnyOf.h"

float WhackLevel::TimeRemaining(int playerLevel) {
  // Shrinks by the same factor at each level and never reaches zero: 5 seconds at level 0, about
  // 3.9 at level 100.
  return 5 * std::pow(timerPercentage, static_cast<float>(playerLevel));
}

std::array<WhackWord, WhackLevel::SLOTS> WhackLevel::Deal() const {
  std::vector<WhackWord> words = whackWords;
  Random::Shared().Shuffle(words);
  std::array<WhackWord, SLOTS> holes;
  RandomSet free;
  free.AddIntRange(0, SLOTS - 1);
  // Holes that get no word keep the default empty one, which WhackItem shows as absent.
  for (const WhackWord& word : words)
    if (free.Count() > 0) holes[static_cast<size_t>(free.Roll())] = word;
  return holes;
}

std::vector<WhackLevel> WhackDataParser::Read(const Json& rows) {
  std::vector<WhackLevel> all;
  for (const Json& row : rows.Items()) {
    WhackLevel level;
    bool incorrect = true;
    // Blank entries are skipped before the flag is spent, so the first word with text is the
    // incorrect one even if a blank stands before it.
    for (const Json& word : row["words"].Items())
      if (std::string text = word.ToText(); !text.empty())
        level.whackWords.push_back({text, std::exchange(incorrect, false)});
    if (level.whackWords.size() == 5) all.push_back(std::move(level));  // any other could not be won, or not lost
  }
  return all;
}

WhackLevel WhackDataParser::GetWhackLevel() {
  if (levels.empty()) levels = Read(Resources::Json("minigames/whack/levels"));
  return TakeAnyOf(levels);
}
