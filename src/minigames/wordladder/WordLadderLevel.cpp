#include "minigames/wordladder/WordLadderLevel.h"

#include <algorithm>

std::string WordLadderLevel::GenerateLettersForTappedLetter(size_t place) const {
  const std::set<std::string>& words = validWords->at(chosenWord.size());
  std::string letters, word = chosenWord;
  for (char letter = 'A'; letter <= 'Z'; letter++) {
    word[place] = letter;
    if (word != chosenWord && words.count(word) && std::ranges::count(ladder, word) == 0) letters += letter;
  }
  return letters;
}

bool WordLadderLevel::SubmitLetter(size_t place, char letter) {
  if (IsSolved() || GenerateLettersForTappedLetter(place).find(letter) == std::string::npos) return false;
  ladder.push_back(chosenWord);
  if (ladder.size() > maxFoundWords) ladder.pop_front();
  chosenWord[place] = letter;
  return true;
}

// Searched from the top down, so that the first word found beside the current one is the next on a shortest way.
WordLadderLevel::Step WordLadderLevel::NextStep() const {
  std::set<std::string> seen{requiredWord};
  std::deque<std::string> edge{requiredWord};
  for (; !edge.empty(); edge.pop_front()) {
    const std::string& found = edge.front();
    for (size_t place = 0; place < found.size(); place++) {
      std::string word = found;
      word[place] = chosenWord[place];
      if (word == chosenWord && found != chosenWord && std::ranges::count(ladder, found) == 0)
        return {place, found[place]};
      for (char letter = 'A'; letter <= 'Z'; letter++) {
        word[place] = letter;
        if (validWords->at(word.size()).count(word) && seen.insert(word).second) edge.push_back(word);
      }
    }
  }
  return {0, requiredWord[0]};
}
