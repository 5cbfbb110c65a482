#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/values/Json.h"
#include "minigames/words/CategoryHistory.h"

// A window of letters that the words of one theme fill without a gap.
struct WordFillLevel {
  int width = 3, height = 2;
  float time = 30;  // seconds
  std::string category;
  std::string letters;  // row by row
  std::vector<std::string> answers;
  std::vector<std::vector<int>> answerPaths;  // the cells of each, in its letters' order

  static bool IsFtuxLevel(int level) { return level < 2; }
  static WordFillLevel Lesson(int level);

  bool AreNeighbours(int cell, int other) const;
  bool IsAmbiguous() const;  // an answer can also be traced over other cells
  void HFlip();
  void VFlip();
  void Rot();  // a quarter turn clockwise

 private:
  void Rearrange(int newWidth, int newHeight, const std::function<int(int x, int y)>& cell);
  bool LiesElsewhere(size_t answer, std::vector<int>& way) const;
};

class WordFillDealer {
 public:
  WordFillDealer(const Json& levels, const Json& categories, const Json& shapes, const Json& configurations);
  WordFillLevel CreateLevel(int playerLevel);  // past the table as its last one

 private:
  struct Piece {  // the way of a word, each cell from the piece's upper left corner
    std::vector<std::pair<int, int>> cells;
    void Turn(char letter);
  };
  struct Combination {
    std::vector<size_t> lengths;
    std::vector<std::string> buildDirectives;
  };
  using Words = std::map<size_t, std::vector<std::string>>;  // by length

  static bool CanSupport(const Combination& combination, const Words& words);
  WordFillLevel Build(int size, const Combination& combination, Words words) const;

  std::vector<std::pair<float, int>> levels;  // seconds and letters
  std::vector<std::pair<std::string, Words>> categories;
  std::map<std::string, std::vector<Piece>> shapeDefs;  // each in all its variants
  std::map<int, std::vector<Combination>> levelConfigs;
  CategoryHistory categoryHist;
};

// A window in play.
class WordFillBoard {
 public:
  WordFillBoard() = default;
  WordFillBoard(WordFillLevel level, const std::set<std::string>* otherWords)
      : level(std::move(level)), otherWords(otherWords), used(this->level.letters.size()) {}

  const WordFillLevel& Level() const { return level; }
  const std::vector<int>& Spelling() const { return spelling; }
  std::string Word() const;
  bool IsUsed(int cell) const { return used[static_cast<size_t>(cell)]; }
  bool IsFilled() const { return std::ranges::count(used, false) == 0; }

  bool Touch(int cell);  // whether the trace has grown or gone back a step
  void ForgetTrace() { spelling.clear(); }

  enum class Verdict { Nothing, Wrong, ExtraWord, Answer };
  Verdict Submit(const std::string& required = "");  // a lesson takes one word alone

  const std::vector<int>& NextAnswer() const;  // the way of one that isn't found yet

 private:
  WordFillLevel level;
  const std::set<std::string>* otherWords = nullptr;
  std::vector<bool> used;
  std::vector<int> spelling;
  std::set<std::set<int>> usedPaths;  // of answers and other words: cells count, not letters
};
