#pragma once

#include <string>
#include <vector>

#include "engine/values/DateTime.h"

// The question on the screen. What it has left is also what a right answer earns.
struct QZAGameplayState {
  std::vector<std::string> activeButtons;  // the answers to choose from
  std::string selectedAnswer;
  float quizDuration = 30;  // seconds
  int hintsUsed = 0;
  int pointsEarned = 0;
  bool rerollQuestionPowerupUsed = false;  // it came in another one's place

  bool HasSelectedAnswer() const { return !selectedAnswer.empty(); }
  bool HasStarted() const { return quizStartTime != DateTime(); }
  DateTime StartTime() const { return quizStartTime; }

  void Start();
  void Stop();      // while the store or a lesson lies over it
  void Continue();  // with what was left
  bool IsStopped() const { return stoppedWith >= 0; }
  float SecondsLeft() const;
  int PointsLeft() const;  // as the dial shows them: 1 even in the last instant

 private:
  DateTime quizStartTime;
  float stoppedWith = -1;
};
