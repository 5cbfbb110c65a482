#pragma once

#include "levels/LevelScene.h"
#include "titles/askerlane/progress/QZAQuizProgress.h"

// Leads through a quiz: offers subjects, asks one question after the other, and at the end moves the player on.
class QZAMainController : public LevelScene {
 public:
  static QZAMainController* Instance();  // none outside of quizzes

  // The quiz in play, or the one that has just ended; none at the choice of subjects.
  QZAQuizProgress* GetCurrentGame() { return currentGame ? &*currentGame : nullptr; }
  bool IsPlayingChallenge() const;
  bool IsAsking() const;  // a question is open, and nobody has answered it

  // The choice of subjects, or the quiz that a friend has sent.
  void Init();
  void OnCategorySelected(const std::string& subCategory);
  std::vector<std::string> OfferedCategories();
  bool TakeIsNewOffer() { return std::exchange(isNewOffer, false); }  // drawn since it was last asked
  bool CanRerollCategory() const;
  bool RerollCategory();  // false without the gems for it

  void StartQuiz();  // the answers are there, and the clock starts
  void OnAnswerClicked(const std::string& answer);
  static constexpr const char* timeOut = "!";  // in an answer's place
  void ConcludeQuestionComplete();             // what comes after a question

  // Helps. Whoever offers them has looked at the price; 0 is free.
  void RerollQuestion(int cost);
  void RemoveTwo(int cost);

  // After a wrong answer, which then doesn't count.
  void OnExtraLifeClicked();
  bool PurchaseExtraLife();  // false without the gems for it

  int HintsUsed() const override { return currentGame ? currentGame->HintsUsedThisQuiz() : 0; }
  void GoOn(bool) override { Init(); }

 private:
  void Start() override;
  void DrawCategories(const std::vector<std::string>& omitted);
  void BeginQuiz(QZAQuizProgress quiz);
  void SetupQuestion();
  void KeepEntry();
  void StartNextQuestion();
  Routine ShowResult();
  void ProcessQuizComplete(bool success);
  Json Summary() const;  // of the quiz, for analytics
  void TrackStart() const;
  static void Spend(int gems, const std::string& source);

  std::optional<QZAQuizProgress> currentGame;
  bool isNewOffer = false;
};
