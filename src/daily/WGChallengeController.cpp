/*
 * Registers the goals' popup turn, which runs the controller's scene check in levels of titles
 * with challenges.
 */
#include "daily/WGChallengeController.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "play/difficulty/DifficultySettingManagerGameplay.h"
#include "ui/windows/DuePopup.h"

static const DuePopup goals(PopupTurn::GoalChallenge, [](PopupRound& round) {
  WGChallengeController* controller = WGChallengeController::Instance();
  if (!controller || !round.inLevel || !App::Title().SupportsChallenges()) return;
  auto* difficulty = DifficultySettingManagerGameplay::Instance();
  // Without a difficulty manager the check still runs.
  if (!difficulty || !difficulty->IsFtuxLevel()) controller->CheckSceneLoading();
});
