#pragma once

#include <string>

#include "core/records/JsonDictionary.h"

// Groups levels into chapters, and chapters into books: short ones first, later all alike. Chapters count from 1 in
// every book. The player's level is the one to be played next, so that the first level of a chapter also means that
// the chapter before has just been finished. A level below 1 stands for the player's own.
class ChapterBookLogic {
 public:
  static int GetCurrentBook(int playerLevel = -1);
  static int GetFirstLevelOfBook(int playerLevel = -1);
  static int GetCurrentChapter(int playerLevel = -1);
  static int GetCurrentCumulativeChapter(int playerLevel = -1);  // counted over all books
  static int GetFirstLevelOfChapter(int playerLevel = -1);
  static int GetLastLevelOfChapter(int playerLevel = -1);
  static int GetLevelWithinChapter(int playerLevel = -1);  // the first is 1
  static int GetLevelsPerChapter(int playerLevel = -1);
  static int GetChaptersPerBook(int playerLevel = -1);

  static bool ShowChapterComplete(int playerLevel = -1);
  static bool ShowBookComplete(int playerLevel = -1);
  static bool PaysWithBook(int playerLevel = -1);   // and not with coins: the end of a book, where there are books
  static bool ShowBookIntro(int playerLevel = -1);  // the second level of a book

  static int GetChaptersFromBook(int book);
  static int GetLevelsPerChapter(int book, int chapter);  // 0 for a chapter that the book does not have
  static int GetCumulativeLevelFromBookAndChapter(int book, int chapter, int levelInChapterIndex);
  static std::string Numeral(int chapter);  // as books count their chapters

  // The server's section for books may change how long later chapters and books are.
  static void ReadFromKnobs(const JsonDictionary& library);
};
