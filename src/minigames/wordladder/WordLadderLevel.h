#pragma once

#include <array>
#include <deque>
#include <map>
#include <set>
#include <string>
#include <vector>

// Climbing from one word to another, a letter at a time. Each step has to be a word, and none of the last five.
class WordLadderLevel {
 public:
  using Words = std::map<size_t, std::set<std::string>>;  // by length

  // Both words are in capitals and as long as each other.
  WordLadderLevel(std::string startingWord, std::string requiredWord, const Words& validWords)
      : startingWord(std::move(startingWord)), requiredWord(std::move(requiredWord)), validWords(&validWords) {}

  const std::string& StartingWord() const { return startingWord; }
  const std::string& RequiredWord() const { return requiredWord; }
  const std::string& ChosenWord() const { return chosenWord; }
  const std::deque<std::string>& Ladder() const { return ladder; }  // the words left behind, the oldest first
  bool IsSolved() const { return chosenWord == requiredWord; }

  std::string GenerateLettersForTappedLetter(size_t place) const;  // in the order of the alphabet; none ends the climb
  bool SubmitLetter(size_t place, char letter);                    // false, and nothing changed, for what isn't offered

  struct Step {
    size_t place;
    char letter;
  };
  Step NextStep() const;  // on a shortest way to the top

 private:
  static constexpr size_t maxFoundWords = 5;

  std::string startingWord, requiredWord, chosenWord = startingWord;
  const Words* validWords;
  std::deque<std::string> ladder;
};
