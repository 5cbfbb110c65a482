#pragma once

// Groups levels into chapters, and chapters into books.
class ChapterBookLogic {
 public:
  static int GetCurrentCumulativeChapter() { return 1; }
};
