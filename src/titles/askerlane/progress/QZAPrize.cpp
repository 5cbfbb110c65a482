/*
 * Keeps two things in encrypted storage so that they outlast a run of the app: the prize of a won
 * quiz, and the paid entry with the quiz under way. Keep writes a prize closed, Last reads it
 * back, and Open pays it and stores it as open. For the entry, Pay sets a flag, Keep writes the
 * quiz as it stands, KeptQuiz rebuilds it while the flag is set, and Use clears both.
 */
#include "titles/askerlane/progress/QZAPrize.h"

#include <algorithm>

#include "economy/CurrencyController.h"
#include "engine/storage/Stored.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"

namespace {
constexpr const char* prizeKey = "qza_prize";
constexpr const char* keptQuizKey = "qza_entry_quiz";
constexpr Stored<bool, EncryptedStore> entryPaid{"qza_entry_paid"};

ChestType ReadChest(const Json& chest) {
  // The limits come before the cast, so a stored -1 becomes 0 and a number above Golden becomes
  // Golden.
  return static_cast<ChestType>(std::clamp(chest.AsInt(), 0, static_cast<int>(ChestType::Golden)));
}

// The time is kept as a length in seconds, without its start and end; ReadAnswered makes up
// moments that fit it.
Json Write(const QZAQuestionHistory& answered) {
  return Json::Object({{"question", answered.questionID},
                       {"points", answered.pointsGained},
                       {"hints", answered.hintsUsed},
                       {"seconds", answered.QuestionTimeTaken()},
                       {"lives", answered.extraLivesUsed},
                       {"bought", answered.extraLifePurchased}});
}

QZAQuestionHistory ReadAnswered(const Json& kept, const QuestionData& question) {
  // The constructor of the history takes points and hints from a state, so one is filled for it
  // here.
  QZAGameplayState state;
  state.pointsEarned = kept["points"].AsInt();
  state.hintsUsed = kept["hints"].AsInt();
  QZAQuestionHistory answered(state, question);
  // The constructor has set the end to now. For 8.5 stored seconds the start goes 8.5 seconds
  // before that, and QuestionTimeTaken gives the same length again.
  answered.questionStartTime = answered.questionEndTime.AddSeconds(-kept["seconds"].AsDouble());
  answered.extraLivesUsed = kept["lives"].AsInt();
  answered.extraLifePurchased = kept["bought"].AsBool();
  return answered;
}
}  // namespace

std::optional<QZAPrize> QZAPrize::Last() {
  Json stored;
  if (!Json::Parse(EncryptedStore::GetText(prizeKey), stored) || !stored.IsObject()) return {};
  return QZAPrize{.points = stored["points"].AsInt(),
                  .correctAnswers = stored["right"].AsInt(),
                  .quizLength = stored["length"].AsInt(),
                  .chest = ReadChest(stored["chest"]),
                  .multiplier = stored["times"].AsInt(),
                  .stars = stored["stars"].AsInt(),
                  .coins = stored["coins"].AsInt()};
}

bool QZAPrize::IsWaiting() {
  auto last = Last();
  return last && !last->IsOpen();
}

// The multiplier stays 0, which is what marks the chest as closed, and stars and coins are not
// known until it is opened.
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
  // IsOpen looks at this copy and IsWaiting at the store, so a second copy that was read before
  // the opening pays nothing either. The multiplier must be at least 1, since with 0 the prize
  // would still count as closed.
  if (IsOpen() || !IsWaiting()) return;
  Player& player = App::Player();
  int before = player.Stars();
  multiplier = times;
  coins = times * BaseCoins();
  // A golden ticket may add some.
  GoldenPearsManager::AwardPear(times * points, "QZA Quiz Complete", {.skipTrack = true});
  // Measured rather than calculated, because the award may exceed what was asked for: with 90 due
  // and a rise from 200 to 299, 99 are noted.
  stars = player.Stars() - before;
  CurrencyController::CreditBalance(coins, "QZAQuizComplete");
  // Comes after the award, as the stars are not known before it. From here on the store holds an
  // open prize.
  Save();
  Player::TrackNonCoinReward("QZA Quiz Complete", "", "Stars", std::to_string(stars),
                             Json::Object({{"total points gained ", points}, {"correct answers ", correctAnswers}}));
}

int QuizEntry::Cost() { return App::GetGameSpecificEcon<QZAEcon>().quizEntryCost; }
bool QuizEntry::IsPaid() { return entryPaid; }
bool QuizEntry::Pay() {
  // A paid entry skips the debit, and a failed debit leaves the flag as it was.
  if (!entryPaid && !CurrencyController::DebitBalance(Cost(), "QZAQuizEntry")) return false;
  return entryPaid = true, true;
}
// Both go together: a quiz left behind would be taken up again as soon as the next entry is paid.
void QuizEntry::Use() {
  entryPaid = false;
  EncryptedStore::Delete(keptQuizKey);
}

// The seconds left are stored instead of the start time, so the time away doesn't run against the
// player. The buttons still shown are stored too, so that answers already taken away don't return.
void QuizEntry::Keep(const QZAQuizProgress& quiz) {
  const QZAGameplayState& state = quiz.currentGameplayState;
  std::vector<Json> answered, shown(state.activeButtons.begin(), state.activeButtons.end());
  for (const QZAQuestionHistory& question : quiz.previousQuestions) answered.push_back(Write(question));
  EncryptedStore::SetText(keptQuizKey, Json::Object({{"subject", quiz.quizCategory},
                                                     {"question", quiz.currentQuestionData.questionID},
                                                     {"rerolled", state.rerollQuestionPowerupUsed},
                                                     {"chest", static_cast<int>(quiz.myChest)},
                                                     {"step", quiz.quizProgressIndex},
                                                     {"shown", Json::Array(shown)},
                                                     {"selected", state.selectedAnswer},
                                                     {"hints", state.hintsUsed},
                                                     {"left", state.SecondsLeft()},
                                                     {"answered", Json::Array(answered)}})
                                           .Write());
}

std::optional<QZAQuizProgress> QuizEntry::KeptQuiz() {
  Json kept;
  // Without a paid entry, readable text, or a subject and question that still exist, there is no
  // quiz to go on with.
  if (!IsPaid() || !Json::Parse(EncryptedStore::GetText(keptQuizKey), kept)) return {};
  const QZASubCategoryData* subject = QZADataParser::Instance()->LoadSubCategoryData(kept["subject"].AsText());
  const QuestionData* question = subject ? subject->Find(kept["question"].AsText()) : nullptr;
  if (!question) return {};
  QZAQuizProgress quiz(*subject);
  quiz.myChest = ReadChest(kept["chest"]);
  // Builds a fresh state, so the stored values have to be set after it. It also moves the step
  // from -1 to 0, which is where a quiz without "shown" goes on.
  quiz.AdvanceQuiz(*question);
  QZAGameplayState& state = quiz.currentGameplayState;
  state.rerollQuestionPowerupUsed = kept["rerolled"].AsBool();
  if (!kept.Has("shown")) return quiz;  // an earlier version kept only the first question
  quiz.quizProgressIndex = kept["step"].AsInt();
  state.selectedAnswer = kept["selected"].AsText();
  state.hintsUsed = kept["hints"].AsInt();
  // What was left becomes the whole duration, and the countdown starts anew from there. With a
  // duration of 30, a stored 12 stays 12, 0 becomes 1 and 45 becomes 30.
  state.quizDuration = std::clamp(kept["left"].AsFloat(), 1.f, state.quizDuration);
  // The answers come from the question itself and the stored ones merely thin them out. The right
  // one stays in any case, so the question can still be answered.
  std::erase_if(state.activeButtons, [&](auto& answer) {
    return answer != question->answer &&
           std::ranges::none_of(kept["shown"].Items(), [&](const Json& shown) { return shown.AsText() == answer; });
  });
  // An answered question that the subject no longer has is left out, and its points and time with
  // it.
  for (const Json& answered : kept["answered"].Items())
    if (const QuestionData* asked = subject->Find(answered["question"].AsText()))
      quiz.previousQuestions.push_back(ReadAnswered(answered, *asked));
  return quiz;
}
