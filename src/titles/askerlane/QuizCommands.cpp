#include "core/Command.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "engine/time/Time.h"
#include "titles/askerlane/complete/QZAPickerGameButton.h"
#include "titles/askerlane/quiz/QZAMainController.h"
#include "titles/askerlane/quiz/QZAQuestionButton.h"

using namespace Script;

// "answer right", "answer wrong 10.5": taps one of the answers, wherever it stands, at the earliest so many seconds after
// the clock began.
static const Command answer("answer", [](const Words& words) -> Work {
  const bool right = Word(words, 1, "right or wrong") == "right";
  const double after = words.size() > 2 ? Number(words, 2, "seconds") : 0;
  return [=, until = Time::game + 60] {
    if (Time::game > until) throw Failure("nothing is asked");
    QZAMainController* quiz = QZAMainController::Instance();
    if (!quiz || !quiz->IsAsking()) return false;
    const QZAGameplayState& state = quiz->GetCurrentGame()->currentGameplayState;
    if (state.quizDuration - state.SecondsLeft() < after) return false;
    for (QZAQuestionButton* button : Objects::All<QZAQuestionButton>()) {
      if ((button->MyAnswer() == quiz->GetCurrentGame()->currentQuestionData.answer) != right) continue;
      if (auto point = Eyes::TapPoint(button->object)) return Hands::Tap(*point), true;
    }
    return false;
  };
});

// "card 3": turns the card that pays the prize so many times.
static const Command card("card", [](const Words& words) {
  const int times = static_cast<int>(Number(words, 1, "how many times"));
  return Patiently(
      [times] {
        for (QZAPickerGameButton* each : Objects::All<QZAPickerGameButton>())
          if (auto point = each->Multiplier() == times ? Eyes::TapPoint(each->object) : std::nullopt)
            return Hands::Tap(*point), true;
        return false;
      },
      [] { return "there is no such card"; });
});
