#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "minigames/words/CategoryHistory.h"

struct WordBubblesLevelData {
  int LevelIndex = 0;
  float TimeLength = 0;  // seconds; 0 for as long as it takes
  int FragmentsCount = 0;

  static std::vector<WordBubblesLevelData> Read(std::string_view text);
};

struct WordBubblesCategory {
  std::string Category;
  std::map<size_t, std::vector<std::string>> LetterWordsDic;  // by length

  static std::vector<WordBubblesCategory> Read(std::string_view text);
};

// Words of one theme in pieces. Pieces that are tapped wait in a row, in that order, and as soon as they spell one of
// the words all of them are gone.
class WordBubblesLevel {
 public:
  static constexpr size_t slots = 5;     // of the row
  static constexpr size_t bubbles = 13;  // there is room for so many

  WordBubblesLevel() = default;
  WordBubblesLevel(std::string category, std::vector<std::string> words, std::vector<std::string> pieces);
  // Dealt so that no word can be put together from the wrong pieces. No words at all when the category lacks them.
  WordBubblesLevel(const WordBubblesCategory& category, int fragments);

  const std::string& Category() const { return category; }
  const std::vector<std::string>& Elements() const { return elements; }
  const std::vector<size_t>& Chosen() const { return chosen; }  // places in that list
  bool IsAfloat(size_t element) const;
  bool IsComplete() const { return requiredWords.empty(); }

  bool Choose(size_t element);      // whether a word is found; a full row goes back first
  bool TurnBack(size_t element);    // the same, as the pieces that stay may spell one
  bool IsAmbiguous() const;         // a word can be put together in two ways
  std::vector<size_t> Way() const;  // what else to tap for a word, none when the row leads to no word

 private:
  bool Deal(const WordBubblesCategory& from, int fragments);
  void Insert(std::string piece);
  bool Submit();
  int Ways(std::string_view rest, std::vector<bool>& taken, std::vector<size_t>* way) const;

  std::string category;
  std::set<std::string> requiredWords;
  std::vector<std::string> elements;
  std::vector<bool> gone;
  std::vector<size_t> chosen;
};

// Deals board after board. Themes don't come again soon within a visit.
class WordBubblesDealer {
 public:
  WordBubblesDealer(std::string_view categories, std::string_view levels);

  const WordBubblesLevelData& Row(int index) const;  // past the table its last one
  WordBubblesLevel Deal(int fragments);

 private:
  std::vector<WordBubblesCategory> categoryWords;
  std::vector<WordBubblesLevelData> levelDatas;
  CategoryHistory playedLevel;
};
