#pragma once

#include <map>
#include <string>

// What the player has done in one subject.
struct QZASubCategoryProgress {
  std::map<int, int> seenQuestions;  // how many of each difficulty were asked
  int incorrectQuestions = 0;
  int quizzesComplete = 0;
  int crownsCollected = 0;  // for quizzes without a mistake

  int TotalQuestionsSeen() const;

  std::string Encode() const;
  bool Decode(const std::string& text);  // false when some of it was missing
};
