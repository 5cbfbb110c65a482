/*
 * Works out from a level's number where it stands among chapters and books. Find walks through the
 * early books, then divides what is left into equal chapters, and the questions about a level are
 * answered from the Place it returns. The questions about a book and chapter go the other way and
 * add up lengths. Both ways share the early table and the two later lengths, so they agree only
 * while those lengths stay the same.
 */
#include "levels/ChapterBookLogic.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "player/Player.h"

namespace {
// The first books, by the lengths of their chapters.
const std::vector<std::vector<int>> earlyBooks = {
    {5, 5, 5}, {5, 5, 10}, {5, 5, 10, 10}, {5, 5, 10, 10, 10}, {10, 10, 10, 10, 10}};

// All books after them.
int chaptersPerBook = 5;
int levelsPerChapter = 10;

struct Place {
  // The level after one below 1 has been replaced by the player's, so comparisons must use this
  // and not the caller's argument.
  int level = 1;
  int book = 1, firstOfBook = 1, chaptersInBook = 0;
  int chapter = 1, firstOfChapter = 1, levelsInChapter = 0;
  int chaptersBefore = 0;  // in all earlier books
};

Place Find(int level) {
  if (level < 1) level = App::Player().level;
  Place place{.level = level};
  // firstOfChapter runs on from book to book. Level 23 passes book 1 (1 to 15) and the chapter
  // from 16 to 20, then stops in chapter 2 of book 2, which starts at 21.
  for (auto& chapters : earlyBooks) {
    place.firstOfBook = place.firstOfChapter;
    place.chaptersInBook = static_cast<int>(chapters.size());
    place.chapter = 1;
    for (int length : chapters) {
      place.levelsInChapter = length;
      if (level < place.firstOfChapter + length) return place;
      place.firstOfChapter += length;
      place.chapter++;
    }
    place.chaptersBefore += place.chaptersInBook;
    place.book++;
  }

  // The early books hold 155 levels, so this is 156 and the book is already 6. Level 230 lies 74
  // further: 7 whole chapters and 1 whole book, which makes it book 7, chapter 3, starting at 226.
  int firstLater = place.firstOfChapter;
  int chapters = (level - firstLater) / levelsPerChapter, books = chapters / chaptersPerBook;
  place.book += books;
  place.chaptersBefore += books * chaptersPerBook;
  place.chaptersInBook = chaptersPerBook;
  place.firstOfBook = firstLater + books * chaptersPerBook * levelsPerChapter;
  place.chapter = chapters % chaptersPerBook + 1;
  place.levelsInChapter = levelsPerChapter;
  place.firstOfChapter = firstLater + chapters * levelsPerChapter;
  return place;
}

// Null stands for later books and for numbers below 1 alike, so callers have to tell these apart
// themselves.
const std::vector<int>* EarlyBook(int book) {
  return book >= 1 && book <= static_cast<int>(earlyBooks.size()) ? &earlyBooks[book - 1] : nullptr;
}
}  // namespace

int ChapterBookLogic::GetCurrentBook(int level) { return Find(level).book; }
int ChapterBookLogic::GetFirstLevelOfBook(int level) { return Find(level).firstOfBook; }
int ChapterBookLogic::GetCurrentChapter(int level) { return Find(level).chapter; }
int ChapterBookLogic::GetFirstLevelOfChapter(int level) { return Find(level).firstOfChapter; }
int ChapterBookLogic::GetLevelsPerChapter(int level) { return Find(level).levelsInChapter; }
int ChapterBookLogic::GetChaptersPerBook(int level) { return Find(level).chaptersInBook; }

int ChapterBookLogic::GetCurrentCumulativeChapter(int level) {
  Place place = Find(level);
  return place.chaptersBefore + place.chapter;
}

int ChapterBookLogic::GetLastLevelOfChapter(int level) {
  Place place = Find(level);
  return place.firstOfChapter + place.levelsInChapter - 1;
}

int ChapterBookLogic::GetLevelWithinChapter(int level) {
  Place place = Find(level);
  return place.level - place.firstOfChapter + 1;
}

bool ChapterBookLogic::ShowChapterComplete(int level) { return GetLevelWithinChapter(level) == 1; }

bool ChapterBookLogic::ShowBookComplete(int level) {
  Place place = Find(level);
  return place.level == place.firstOfBook;
}

bool ChapterBookLogic::PaysWithBook(int level) { return App::Title().SupportsLibrary() && ShowBookComplete(level); }

bool ChapterBookLogic::ShowBookIntro(int level) {
  Place place = Find(level);
  return place.level == place.firstOfBook + 1;
}

int ChapterBookLogic::GetChaptersFromBook(int book) {
  if (book < 1) return 0;
  auto* early = EarlyBook(book);
  return early ? static_cast<int>(early->size()) : chaptersPerBook;
}

int ChapterBookLogic::GetLevelsPerChapter(int book, int chapter) {
  auto* early = EarlyBook(book);
  if (!early) return book < 1 ? 0 : levelsPerChapter;
  return chapter >= 1 && chapter <= static_cast<int>(early->size()) ? (*early)[chapter - 1] : 0;
}

// The index counts from 0, while GetLevelWithinChapter counts from 1. Book 2, chapter 2, index 0
// gives 1 + 15 + 5 = 21.
int ChapterBookLogic::GetCumulativeLevelFromBookAndChapter(int book, int chapter, int levelInChapterIndex) {
  int level = 1 + levelInChapterIndex;
  for (int earlier = 1; earlier < book; earlier++)
    for (int each = 1; each <= GetChaptersFromBook(earlier); each++) level += GetLevelsPerChapter(earlier, each);
  for (int before = 1; before < chapter; before++) level += GetLevelsPerChapter(book, before);
  return level;
}

std::string ChapterBookLogic::Numeral(int chapter) {
  constexpr const char* numerals[] = {"I", "II", "III", "IV", "V"};
  return chapter >= 1 && chapter <= 5 ? numerals[chapter - 1] : std::to_string(chapter);
}

void ChapterBookLogic::ReadFromKnobs(const JsonDictionary& library) {
  // Chapters without levels would leave the later levels without a place.
  auto take = [&](std::string_view key, int& count) {
    // Find divides by both counts, so 0 must not get in; a lower value than 1 keeps the count in
    // force.
    if (int told = library.GetInt(key); told >= 1) count = told;
  };
  take("lvl_p_ch", levelsPerChapter);
  take("ch_p_bk", chaptersPerBook);
}
