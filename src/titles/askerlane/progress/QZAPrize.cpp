#include "titles/askerlane/progress/QZAPrize.h"

#include <algorithm>

#include "economy/CurrencyController.h"
#include "engine/storage/Stored.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "titles/askerlane/progress/QZAQuizProgress.h"

namespace {
constexpr const char* prizeKey = "qza_prize";
constexpr Stored<bool, EncryptedStore> entryPaid{"qza_entry_paid"};
}  // namespace

std::optional<QZAPrize> QZAPrize::Last() {
  Json stored;
  if (!Json::Parse(EncryptedStore::GetText(prizeKey), stored) || !stored.IsObject()) return {};
  int chest = std::clamp(stored["chest"].AsInt(), 0, static_cast<int>(ChestType::Golden));
  return QZAPrize{.points = stored["points"].AsInt(),
                  .correctAnswers = stored["right"].AsInt(),
                  .quizLength = stored["length"].AsInt(),
                  .chest = static_cast<ChestType>(chest),
                  .multiplier = stored["times"].AsInt(),
                  .stars = stored["stars"].AsInt(),
                  .coins = stored["coins"].AsInt()};
}

bool QZAPrize::IsWaiting() {
  auto last = Last();
  return last && !last->IsOpen();
}

void QZAPrize::Keep(const QZAQuizProgress& quiz) {
  QZAPrize{.points = quiz.TotalPointsGained(),
           .correctAnswers = quiz.CountedAnswers(),
           .quizLength = quiz.quizLength,
           .chest = quiz.myChest}
      .Save();
}

void QZAPrize::Forget() { EncryptedStore::Delete(prizeKey); }

void QZAPrize::Save() const {
  EncryptedStore::SetText(prizeKey, Json::Object({{"points", points},
                                                  {"right", correctAnswers},
                                                  {"length", quizLength},
                                                  {"chest", static_cast<int>(chest)},
                                                  {"times", multiplier},
                                                  {"stars", stars},
                                                  {"coins", coins}})
                                        .Write());
}

int QZAPrize::BaseCoins() const { return QZAQuizProgress::GetQuizBaseReward(quizLength); }

void QZAPrize::Open(int times) {
  if (IsOpen() || !IsWaiting()) return;
  Player& player = App::Player();
  int before = player.Stars();
  multiplier = times;
  coins = times * BaseCoins();
  // A golden ticket may add some.
  GoldenPearsManager::AwardPear(times * points, "QZA Quiz Complete", {.skipTrack = true});
  stars = player.Stars() - before;
  CurrencyController::CreditBalance(coins, "QZAQuizComplete");
  Save();
  Player::TrackNonCoinReward(
      "QZA Quiz Complete", "", "Stars", std::to_string(stars),
      Json::Object({{"total points gained ", points}, {"correct answers ", correctAnswers}}));
}

int QuizEntry::Cost() { return App::GetGameSpecificEcon<QZAEcon>().quizEntryCost; }
bool QuizEntry::IsPaid() { return entryPaid; }
bool QuizEntry::Pay() {
  if (!entryPaid && !CurrencyController::DebitBalance(Cost(), "QZAQuizEntry")) return false;
  return entryPaid = true, true;
}
void QuizEntry::Use() { entryPaid = false; }
