#pragma once

#include "titles/askerlane/progress/QZAGameplayState.h"
#include "titles/askerlane/questions/QZADataParser.h"

// A question that was answered.
struct QZAQuestionHistory {
  std::string questionID;
  int questionDifficulty;
  int hintsUsed;
  int pointsGained;
  float questionMaxDuration;
  DateTime questionStartTime, questionEndTime;
  int extraLivesUsed = 0;  // for a wrong answer that then doesn't count
  bool extraLifePurchased = false;

  QZAQuestionHistory(const QZAGameplayState& state, const QuestionData& question);
  bool AnsweredCorrectly() const { return pointsGained > 0; }
  bool ExtraLifeUsed() const { return extraLivesUsed > 0; }
  float QuestionTimeTaken() const;  // in seconds
  Json GetTrackingData() const;
  std::string ToText() const;  // for the log
};

// A quiz from its first question to its last.
struct QZAQuizProgress {
  explicit QZAQuizProgress(const QZASubCategoryData& subject);  // at the player's level

  std::string quizCategory;
  QZASubCategoryData myData;
  int quizLength;  // so many right answers win it
  int quizLevel;
  ChestType myChest;
  int quizProgressIndex = -1;  // in the plan of difficulties
  QZAGameplayState currentGameplayState;
  QuestionData currentQuestionData;
  std::vector<QZAQuestionHistory> previousQuestions;
  bool quizCompleted = false;

  void AdvanceQuiz();                       // to the next question that the player has not seen
  void AdvanceQuiz(QuestionData question);  // to this one

  int CountedAnswers() const;                                        // right ones
  std::vector<const QZAQuestionHistory*> CountedAnswerData() const;  // those without an extra life
  int IncorrectAnswers() const;
  int TotalPointsGained() const;
  int HintsUsedThisQuiz() const;
  int ExtraLivesUsedThisQuiz() const;
  TimeSpan TimeTaken() const;  // for all answers together
  bool SuccessfullyCompletedQuiz() const { return CountedAnswers() >= quizLength; }
  bool LastWasRevived() const { return !previousQuestions.empty() && previousQuestions.back().ExtraLifeUsed(); }
  // A wrong answer stands, and no extra life was used for it.
  bool IsLost() const;

  static int GetQuizBaseReward(int quizLength);  // in coins
  int GetQuizBaseReward() const { return GetQuizBaseReward(quizLength); }

 private:
  void StepUnlessRevived();
  void Ask(QuestionData question);
};
