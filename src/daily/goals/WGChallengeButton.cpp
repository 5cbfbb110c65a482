#include "daily/goals/WGChallengeButton.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Moves.h"
#include "levels/LevelScene.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"

void WGChallengeButton::Created() {
  WGChallengeController* goals = WGChallengeController::Instance();  // from here on it counts
  if (!goals || !goals->FeatureEnabled() || App::Player().level < goals->UnlockLevel()) return object->SetActive(false);
  goals->onAnyChallengeProgress.Add(this, &WGChallengeButton::OnProgress);
  NotificationCenter::AddObserver(this, "OnWGWindowClosed");
  ShowNews();
}

void WGChallengeButton::ShowNews() {
  news->SetActive(std::ranges::any_of(WGChallengeController::Instance()->GetAllTasks(), &ChallengeTask::IsComplete));
}

void WGChallengeButton::OnProgress(bool reached, ChallengeType) {
  ShowNews();
  if (!reached) return challengeProgressParticle->Play();
  if (std::exchange(hasShownCompletedThisScene, true)) return;
  ShakeRotation(object, 0.7f, {.strength = {50, 50}, .vibrato = 20});
}

void WGChallengeButton::OnButtonClick() {
  MyButton::OnButtonClick();
  AmplitudePluginHelper::lastFeatureAccessPoint =
      LevelScene::isDaily ? "goals_dc_goal_button" : "goals_gameplay_goal_button";
  App::Title().ShowPaneMonolith("WGChallengeWindow", false);
}

void WGChallengeButton::Describe(Members<WGChallengeButton>& m) {
  m.field("challengeProgressParticle", &WGChallengeButton::challengeProgressParticle)
      .field("news", &WGChallengeButton::news)
      .handler("OnWGWindowClosed", &WGChallengeButton::ShowNews);
}
REGISTER(WGChallengeButton, MyButton);
