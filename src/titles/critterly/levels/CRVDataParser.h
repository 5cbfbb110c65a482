#pragma once

#include "titles/critterly/levels/CRVLevelData.h"

namespace Critterly {
// Knows the first hundred levels, which come with the game, and has others made. One group of players has easier ones.
// A developer's own version of a file, as the level editor writes it, counts before the one of the game.
class CRVDataParser {
 public:
  static constexpr int PREDETERMINED_LEVELS = 100;

  static CRVLevelData GetLevelData(int level, bool useEasyLetters);  // with its letters
  // As it stands in the file, without letters.
  static std::optional<CRVLevelData> GetPredefinedLevel(int level);
  static int GetChapterForPlayerLevel(int level);  // 0 where no chapter has it

  static Json GetChapter();  // the whole file
  // Puts a level in the place of the one with its number. False when there is none, or when nothing could be written.
  static bool Replace(const Json& level);
};
}  // namespace Critterly
