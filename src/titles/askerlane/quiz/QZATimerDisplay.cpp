/*
 * Runs the dial from the question's own clock: each Update while a question is open matches the
 * clock to whether a window covers it, then handles a timeout, then draws. Listeners of OnTick
 * hear a number only when it changes.
 */
#include "titles/askerlane/quiz/QZATimerDisplay.h"

#include "audio/WGSoundController.h"
#include "engine/app/Application.h"
#include "engine/motion/Moves.h"
#include "titles/askerlane/quiz/QZAGameplayUI.h"
#include "titles/askerlane/quiz/QZAMainController.h"

namespace {
constexpr int lastSeconds = 5;
}

void QZATimerDisplay::Created() { Application::paused.Add(this, &QZATimerDisplay::OnPaused); }

// The next frame lets it go on.
void QZATimerDisplay::OnPaused(bool paused) {
  QZAMainController* quiz = QZAMainController::Instance();
  if (paused && quiz && quiz->IsAsking()) quiz->GetCurrentGame()->currentGameplayState.Stop();
}

void QZATimerDisplay::Setup() {
  // Zero makes the first number of the next question count as a change, even if it equals the last
  // one shown.
  shown = 0;
  pointsText->text = "";
  ring->amount = 1;
}

void QZATimerDisplay::Update() {
  QZAMainController* quiz = QZAMainController::Instance();
  if (!quiz || !quiz->IsAsking()) return;
  QZAGameplayState& state = quiz->GetCurrentGame()->currentGameplayState;
  if (bool covered = QZAGameplayUI::Instance()->IsCovered(); covered != state.IsStopped())
    covered ? state.Stop() : state.Continue();
  // Returns before drawing, as the question is over once the timeout has gone in as its answer.
  if (state.SecondsLeft() <= 0) return quiz->OnAnswerClicked(QZAMainController::timeOut);
  // With a quizDuration of 20, 5 seconds left fill a quarter of the ring.
  ring->amount = state.SecondsLeft() / App::GetGameSpecificEcon<QZAEcon>().quizDuration;
  if (state.PointsLeft() != shown) Show(state.PointsLeft());
}

void QZATimerDisplay::Show(int points) {
  shown = points;
  pointsText->text = std::to_string(points);
  if (points <= lastSeconds) {
    WGSoundController::Play("LastSeconds");
    PunchScale(pointsText, 0.3f, {.strength = {0.25f, 0.25f}, .vibrato = 1});
  }
  OnTick.Run(points);
}

void QZATimerDisplay::Describe(Members<QZATimerDisplay>& m) {
  m.field("pointsText", &QZATimerDisplay::pointsText).field("ring", &QZATimerDisplay::ring);
}
REGISTER(QZATimerDisplay, Component);
