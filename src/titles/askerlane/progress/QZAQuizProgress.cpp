/*
 * Leads a quiz from question to question and works out how it stands. AdvanceQuiz moves the step
 * on, chooses a question and has Ask replace the state of the one before, so an answer has to be
 * put into previousQuestions first. Counts, points and time are not stored but summed from that
 * list whenever they are asked for.
 */
#include "titles/askerlane/progress/QZAQuizProgress.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "core/time/DateTimeCheat.h"
#include "engine/log/Log.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "titles/askerlane/progress/QZAPlayerPersistenceManager.h"

// The end is the moment of construction, so this belongs right where the answer falls. The start
// is the one that Continue has shifted, which keeps pauses out of the time taken.
QZAQuestionHistory::QZAQuestionHistory(const QZAGameplayState& state, const QuestionData& question)
    : questionID(question.questionID),
      questionDifficulty(question.difficulty),
      hintsUsed(state.hintsUsed),
      pointsGained(state.pointsEarned),
      questionMaxDuration(state.quizDuration),
      questionStartTime(state.StartTime()),
      questionEndTime(DateTimeCheat::UtcNow()) {}

float QZAQuestionHistory::QuestionTimeTaken() const {
  double seconds = (questionEndTime - questionStartTime).TotalSeconds();
  // A span of zero or less, as after the clock was set back, counts as the full duration and not
  // as an instant answer.
  return seconds > 0 ? static_cast<float>(seconds) : questionMaxDuration;
}

Json QZAQuestionHistory::GetTrackingData() const {
  return Json::Object({{"Question ID", questionID},
                       {"Difficulty", questionDifficulty},
                       {"Correct", AnsweredCorrectly()},
                       {"Hint Used", hintsUsed > 0},
                       {"Extra Life Used", ExtraLifeUsed()},
                       {"Stars Earned", pointsGained},
                       {"Extra Life Purchased", extraLifePurchased}});
}

std::string QZAQuestionHistory::ToText() const {
  return FormatText(
      "Extra life used? {0}\nhints used? {1}\npoints gained? {2}\nanswered correctly? {3}\nq max duration? {4}\n"
      "q start time? {5}\nq end time? {6}\nq time taken? {7}",
      Json(ExtraLifeUsed()).ToText(), hintsUsed, pointsGained, Json(AnsweredCorrectly()).ToText(), questionMaxDuration,
      questionStartTime, questionEndTime, QuestionTimeTaken());
}

QZAQuizProgress::QZAQuizProgress(const QZASubCategoryData& subject)
    : quizCategory(subject.subCategory),
      myData(subject),
      quizLength(QZADataParser::GetQuizLength()),
      quizLevel(App::Player().level),
      myChest(QZADataParser::GetChestType()) {}

// Whoever used an extra life is asked once more in the same place.
void QZAQuizProgress::StepUnlessRevived() {
  // At -1 it steps even after an extra life, because -1 is no place in a plan.
  if (!LastWasRevived() || quizProgressIndex < 0) quizProgressIndex++;
}

void QZAQuizProgress::AdvanceQuiz() {
  StepUnlessRevived();
  auto& econ = App::GetGameSpecificEcon<QZAEcon>();
  auto& plans = QZADataParser::GetQuizDifficultyOrders();
  // With plans for 5 to 10 questions, a length of 3 takes the plan for 5 and 12 the one for 10. A
  // length in between needs a plan of its own.
  auto& plan = plans.at(std::clamp(quizLength, plans.begin()->first, plans.rbegin()->first));
  // A reroll asks more than was planned.
  quizProgressIndex = std::min(quizProgressIndex, static_cast<int>(plan.size()) - 1);
  // Up to and including the level limit the plan is passed over for difficulty 0: with a limit of
  // 3, level 4 is the first to follow it.
  int difficulty = App::Player().level > econ.veryEasyLevelLimit ? plan[static_cast<size_t>(quizProgressIndex)] : 0;

  auto& progress = QZADataParser::Instance()->PlayerPersistance();
  // The question is marked as seen and saved here, before it is answered.
  Ask(progress.GetQuestion(myData, difficulty));
}

// Neither looks at the plan nor marks the question as seen, which suits one that was drawn before.
void QZAQuizProgress::AdvanceQuiz(QuestionData question) {
  StepUnlessRevived();
  Ask(std::move(question));
}

void QZAQuizProgress::Ask(QuestionData question) {
  currentQuestionData = std::move(question);
  // Clears the selection, hints, points and clock of the last question. The new one shows its full
  // duration until Start is called.
  currentGameplayState = {};
  currentGameplayState.activeButtons = currentQuestionData.incorrectAnswers;
  // The right answer goes last, and nothing here mixes the order.
  currentGameplayState.activeButtons.push_back(currentQuestionData.answer);
  currentGameplayState.quizDuration = App::GetGameSpecificEcon<QZAEcon>().quizDuration;
}

namespace {
template <class Value>
int Sum(const std::vector<QZAQuestionHistory>& questions, Value value) {
  // With std::invoke the value may be a member or a function, and a true counts as 1.
  return std::accumulate(questions.begin(), questions.end(), 0,
                         [&](int sum, auto& question) { return sum + std::invoke(value, question); });
}
}  // namespace

// The pointers lead into previousQuestions and are void once another answer is added.
std::vector<const QZAQuestionHistory*> QZAQuizProgress::CountedAnswerData() const {
  std::vector<const QZAQuestionHistory*> counted;
  for (auto& question : previousQuestions)
    if (!question.ExtraLifeUsed()) counted.push_back(&question);
  return counted;
}

int QZAQuizProgress::CountedAnswers() const {
  return Sum(previousQuestions,
             [](auto& question) { return question.AnsweredCorrectly() && !question.ExtraLifeUsed(); });
}
// Counts wrong answers even where an extra life was used, unlike IsLost.
int QZAQuizProgress::IncorrectAnswers() const {
  return Sum(previousQuestions, [](auto& question) { return !question.AnsweredCorrectly(); });
}
int QZAQuizProgress::TotalPointsGained() const { return Sum(previousQuestions, &QZAQuestionHistory::pointsGained); }
int QZAQuizProgress::HintsUsedThisQuiz() const { return Sum(previousQuestions, &QZAQuestionHistory::hintsUsed); }
int QZAQuizProgress::ExtraLivesUsedThisQuiz() const {
  return Sum(previousQuestions, &QZAQuestionHistory::extraLivesUsed);
}

TimeSpan QZAQuizProgress::TimeTaken() const {
  double seconds = 0;
  for (auto& question : previousQuestions) seconds += question.QuestionTimeTaken();
  return TimeSpan::FromMilliseconds(std::round(seconds * 1000));
}

bool QZAQuizProgress::IsLost() const {
  // With three right and one wrong answer, 3 < 4 means lost. An extra life takes the wrong one out
  // of the count, and 3 < 3 lets the quiz go on.
  return !quizCompleted && CountedAnswers() < static_cast<int>(CountedAnswerData().size());
}

int QZAQuizProgress::GetQuizBaseReward(int quizLength) {
  auto& econ = App::GetGameSpecificEcon<QZAEcon>();
  // Ten questions at a cost of 100 and a constant of 0.5 bring 500 coins; a fraction is cut off.
  return static_cast<int>(econ.quizRewardConstant * static_cast<float>(quizLength * econ.quizEntryCost));
}
