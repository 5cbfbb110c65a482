/*
 * Follows the board's events to explain the first harder level, offer the difficulty window and
 * pay the extra pears. Loading a level stores it and resets what belongs to the previous one.
 * Completion then judges by that stored level, not by the player's present setting.
 */
#include "play/difficulty/DifficultySettingManagerGameplay.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "play/board/WordRegion.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/tooltips/PaneDynamicPlacementManager.h"

void DifficultySettingManagerGameplay::Start() {
  WordRegion* board = WordRegion::Instance();
  // Without a board nothing is subscribed and the level stays null, so the questions in the header
  // answer false and 0.
  if (!board) return;
  board->onLevelLoaded.Add(this, &DifficultySettingManagerGameplay::OnLevelLoaded);
  board->onLevelComplete.Add(this, &DifficultySettingManagerGameplay::OnLevelComplete);
}

void DifficultySettingManagerGameplay::OnLevelLoaded(GameLevel&) {
  level = WordRegion::Instance()->GetLevel();
  award = 0;
  DifficultySetting setting = DifficultySetting::Load();
  // Taken before the flag is saved: the answer stays true for the whole of this level, while the
  // next load finds the flag set.
  ftuxLevel = level->isChallengingLevel && !setting.ftuxSeen;
  if (ftuxLevel) {
    setting.ftuxSeen = true;
    // Must come before the prompt below, which loads the record afresh and writes all of it back.
    setting.Save();
    ShowTooltip();
  }
  // Tests for the exact level, so loading one at a higher player level does not prompt.
  if (App::Player().level == App::GetGameEcon().difficultySettingPromptLevel)
    DifficultySettingManager::ShowOnPromptLevel();
}

void DifficultySettingManagerGameplay::ShowTooltip() {
  auto* tooltips = PaneDynamicPlacementManager::Instance();
  auto* tooltip = tooltips && hintButton ? tooltips->PlaceGameObject<DynamicToolTip>() : nullptr;
  if (!tooltip) return;
  std::string text = Localization::Localize("first_challenging_level", "Challenging level: cheaper hints, more pears!");
  tooltip->ShowToolTip(hintButton.get(), text, {.above = true, .displayDuration = 5});
}

// The golden multiplier includes the difficulty. A player who has meanwhile chosen easier levels still gets these
// pears.
void DifficultySettingManagerGameplay::OnLevelComplete(GameLevel&) {
  if (GoldenMultiplierManager::IsAvailable() || !IsPlayingDifficultLevel() || PearsFromDifficulty() == 0) return;
  // Stays 0 after the early return above, so GoldenPearsAward reports what was paid here and not
  // what the multiplier brings.
  award = PearsFromDifficulty();
  GoldenPearsManager::AwardPear(award, "", {.ignoreSubscriptionBonus = true});
  NotificationCenter::PostNotification(nullptr, "OnStarsUpdated");
}

void DifficultySettingManagerGameplay::Describe(Members<DifficultySettingManagerGameplay>& m) {
  m.field("hintButton", &DifficultySettingManagerGameplay::hintButton);
}
REGISTER(DifficultySettingManagerGameplay, Component);
