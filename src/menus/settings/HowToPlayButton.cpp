#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "daily/goals/WGChallengeController.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"

// A level's way to the rules. It comes with the goals, once the first levels have taught them.
class HowToPlayButton : public WGConnectionlessPopupButton {
 public:
  static void Describe(Members<HowToPlayButton>&) {}

 private:
  static constexpr int levelWithoutGoals = 25;

  void Created() override {
    WGConnectionlessPopupButton::Created();
    int from = WGChallengeController::UnlockLevel();
    object->SetActive(App::Title().PlayerLevel() >= (from < 0 ? levelWithoutGoals : from));
  }
};
REGISTER(HowToPlayButton, WGConnectionlessPopupButton);
