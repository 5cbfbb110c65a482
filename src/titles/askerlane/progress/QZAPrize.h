#pragma once

#include <optional>

#include "titles/askerlane/progress/QZAQuizProgress.h"

// What a won quiz has brought: a chest that stays closed until the player turns one of its cards, however long that
// takes, and then what was in it.
struct QZAPrize {
  int points = 0;
  int correctAnswers = 0;
  int quizLength = 0;
  ChestType chest = ChestType::Wooden;
  // Once a card was turned.
  int multiplier = 0;
  int stars = 0, coins = 0;

  static std::optional<QZAPrize> Last();  // none once the next quiz has begun
  static bool IsWaiting();                // a closed one
  static void Keep(const QZAQuizProgress& quiz);
  static void Forget();

  bool IsOpen() const { return multiplier > 0; }
  int BaseCoins() const;
  // Pays the prize so many times, once.
  void Open(int times);

 private:
  void Save() const;
};

// The entry of a quiz. It stays paid until that quiz is over, whatever comes between: whoever leaves goes on with the
// same question, what was left of its time, and all answers so far.
namespace QuizEntry {
int Cost();
bool IsPaid();
bool Pay();  // false when the player has too little; nothing is charged for one that is paid
void Keep(const QZAQuizProgress& quiz);  // as it stands now
std::optional<QZAQuizProgress> KeptQuiz();
void Use();
}  // namespace QuizEntry
