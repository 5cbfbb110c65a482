/*
 * Draws and sells the helps offered during a question, with the shared behaviour in a base class
 * and two concrete helps below it. UpdateButton reads the player's level and the state of the
 * question to set price, look and lesson. A tap goes through the checks in OnButtonClick and ends
 * in the subclass's OnPowerupSuccess, which hands the price to the controller; no gems are taken
 * here. The dial's ticks drive the reminder, so the gameplay UI has to exist before Start runs.
 */
#include "titles/askerlane/quiz/QZAPowerupButton.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Store.h"
#include "player/Player.h"
#include "titles/askerlane/quiz/QZAGameplayUI.h"
#include "titles/askerlane/quiz/QZAMainController.h"
#include "titles/askerlane/quiz/QZAPowerupFtuxWindow.h"
#include "titles/askerlane/quiz/QZAStageWindow.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/tooltips/PaneDynamicPlacementManager.h"

const QZAEcon::PowerupEcon& QZAPowerupButton::Econ() const {
  return App::GetGameSpecificEcon<QZAEcon>().PowerupData.at(Type());
}

// The limit itself already costs gems: with freeLevelLimit 5, level 4 pays 0 and level 5 pays the
// full cost.
int QZAPowerupButton::Cost() const { return App::Player().level < Econ().freeLevelLimit ? 0 : Econ().cost; }

// Due at exactly one level. The flag is written only when the help is used during its lesson, so a
// lesson closed otherwise is due again while the level stays the same.
bool QZAPowerupButton::IsLessonDue() const {
  return App::Player().level == Econ().ftuxLevel && Store::GetInt(LessonKey()) != 1;
}

void QZAPowerupButton::Start() {
  MyButton::Start();
  QZAGameplayUI::Instance()->Timer().OnTick.Add(this, &QZAPowerupButton::PlayReminderAnim);
}

void QZAPowerupButton::Hide() {
  auto* group = object->GetOrAdd<CanvasGroup>();
  // A fade still running would bring the alpha back up after it was set to 0.
  Tweens::Kill(group);
  group->alpha = 0;
  group->interactable = false;
}

void QZAPowerupButton::UpdateButton() {
  // Below the unlock level the button stays as Hide left it, invisible and without taps.
  if (App::Player().level < Econ().unlockLevel) return;
  SetUsed(!IsPowerupAvailable());
  costText->text = Cost() == 0 ? "FREE" : std::to_string(Cost());
  auto* group = object->GetOrAdd<CanvasGroup>();
  group->interactable = true;
  FadeTo(group, 1, 0.2f);
  if (IsLessonDue() && IsPowerupAvailable())
    if (auto* lesson = App::Title().ShowPaneMonolith<QZAPowerupFtuxWindow>(false)) lesson->button = this;
}

void QZAPowerupButton::FadeOut() {
  auto* group = object->GetOrAdd<CanvasGroup>();
  group->interactable = false;
  // A button that was never shown, such as a locked one, has nothing to fade.
  if (*group->alpha > 0) FadeTo(group, 0, 0.2f);
}

// Each help is there once for a question.
void QZAPowerupButton::SetUsed(bool used) {
  button->interactable = !used;
  offer->SetActive(!used);
  usedUp->SetActive(used);
}

void QZAPowerupButton::PlayReminderAnim(int secondsLeft) {
  // The dial ticks when its number changes, so this equality holds for one tick and not for a
  // whole second of frames.
  if (secondsLeft != Econ().reminderTimeRemaining || !button->IsInteractable()) return;
  glow->Play();
  PunchScale(this, 0.5f, {.strength = {0.08f, 0.08f}, .vibrato = 4});
}

void QZAPowerupButton::OnButtonClick() {
  MyButton::OnButtonClick();
  if (!QZAMainController::Instance()->IsAsking()) return;
  if (App::Player().Gems() < Cost()) {
    if (auto* tip = PaneDynamicPlacementManager::Instance()->PlaceGameObject<DynamicToolTip>())
      tip->ShowToolTip(object, "NOT ENOUGH GEMS!", {.above = true, .displayDuration = 3.5f});
    return CallLater("OpenStore", 0.9f);  // once that was read
  }
  // Marked as used before the help takes effect, so a second tap finds the button disabled.
  SetUsed(true);
  if (auto* lesson = QZAPowerupFtuxWindow::Showing()) {
    Store::SetInt(LessonKey(), 1);
    lesson->CloseWindow();
    QZAMainController::Instance()->StartQuiz();  // with all its time
  }
  OnPowerupSuccess(Cost());
}

void QZAPowerupButton::OpenStore() {
  // The question may have been answered or timed out during the 0.9 seconds since the tap.
  if (QZAMainController::Instance()->IsAsking()) QZAStageWindow::OpenGemStore(TrackerPurchasePoints::Category_Select_store);
}

void QZAPowerupButton::Describe(Members<QZAPowerupButton>& m) {
  m.field("costText", &QZAPowerupButton::costText)
      .field("offer", &QZAPowerupButton::offer)
      .field("usedUp", &QZAPowerupButton::usedUp)
      .field("glow", &QZAPowerupButton::glow)
      .handler("OpenStore", &QZAPowerupButton::OpenStore);
}
REGISTER(QZAPowerupButton, MyButton);

// Leaves the right answer and one other.
class QZAHintButton : public QZAPowerupButton {
  const char* LessonKey() const override { return "ftux_remove_incorrect_hint_shown"; }
  std::string GetFtuxText() const override { return "50/50\nRemove 2 wrong answers.\nTry it now!"; }
  QZAEcon::PowerupType Type() const override { return QZAEcon::PowerupType::REMOVE_WRONG_ANSWERS; }
  bool IsPowerupAvailable() const override {
    // Needs a quiz in play, since GetCurrentGame gives null at the choice of subjects.
    return QZAMainController::Instance()->GetCurrentGame()->currentGameplayState.hintsUsed == 0;
  }
  void OnPowerupSuccess(int cost) override { QZAMainController::Instance()->RemoveTwo(cost); }
};
REGISTER(QZAHintButton, QZAPowerupButton);

// Asks something else.
class QZARerollQuestionButton : public QZAPowerupButton {
  const char* LessonKey() const override { return "ftux_reroll_question_shown"; }
  std::string GetFtuxText() const override { return "Reroll Question\nGet a new question.\nTry it now!"; }
  QZAEcon::PowerupType Type() const override { return QZAEcon::PowerupType::REROLL_QUESTION; }
  bool IsPowerupAvailable() const override {
    return !QZAMainController::Instance()->GetCurrentGame()->currentGameplayState.rerollQuestionPowerupUsed;
  }
  void OnPowerupSuccess(int cost) override { QZAMainController::Instance()->RerollQuestion(cost); }
};
REGISTER(QZARerollQuestionButton, QZAPowerupButton);
