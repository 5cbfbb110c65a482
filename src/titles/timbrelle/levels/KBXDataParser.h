#pragma once

#include "titles/timbrelle/levels/ChapterRef.h"

namespace Cubrix {
// The chapters that the game comes with. They are read once, where they lie.
class KBXDataParser {
 public:
  static int TotalPredefinedLevels();
  static int TotalPredefinedChapters();
  static const ChapterRef* GetPredefinedChapterDataFromLevel(int levelId);  // null past the last one
  static const ChapterRef* GetPredefinedChapterFromChapterId(int chapterId);
};
}  // namespace Cubrix
