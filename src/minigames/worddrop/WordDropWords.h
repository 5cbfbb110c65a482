#pragma once

#include "engine/values/Json.h"

// A word on its way down, and what the words of its set are: "FRUIT".
struct DroppedWord {
  std::string word, kind;
  bool isCorrect = false;
};

// Which words fall, and when. The first of a set doesn't belong to it. A set gives four words, and comes again when all
// others have been there.
class WordDropWords {
 public:
  WordDropWords(const Json& sets, const Json& kinds);

  void NextSet();
  DroppedWord Next();
  // For the lesson, which needs to know what falls.
  DroppedWord NextThatBelongs();
  DroppedWord NextThatDoesNot();
  const std::string& Kind() const { return sets[current].kind; }  // of the next word

  static float LevelSpeed(int level);  // seconds for the way down, and the longest time between two

 private:
  static constexpr int fromEach = 4;
  struct Set {
    std::string kind;
    std::vector<std::string> words;
  };
  DroppedWord Deal(int place);

  std::vector<Set> sets;
  std::vector<int> setBag, wordBag;  // what hasn't come yet
  size_t current = 0;
  int dealt = 0;  // of the current set
};
