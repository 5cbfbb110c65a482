/*
 * Describes the difficulty item of the feature menu, or gives no item where the title or the
 * language lacks the setting. A tap opens the difficulty window and closes the menu.
 */
#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "play/difficulty/DifficultySettingManager.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/featuremenu/WGFeatureMenu.h"

static const FeatureMenuEntry difficulty(MenuPlace::Difficulty, []() -> std::optional<FeatureMenuItemConfig> {
  if (!DifficultySettingManager::IsInThisGame()) return {};
  int unlockLevel = App::GetGameEcon().difficultySettingPromptLevel;
  // With a prompt level of 30, a player at 29 gets the item disabled and one at 30 gets it
  // enabled.
  return FeatureMenuItemConfig{.itemSprite = "icons/flame",
                               .featureNameText = Localization::Localize("difficulty_upper", "Difficulty"),
                               .enabled = App::Player().level >= unlockLevel,
                               .featureUnlockLevel = unlockLevel,
                               .onClickAction = [](WGFeatureMenu& menu) {
                                 DifficultySettingManager::ShowDifficultySettingPopup();
                                 menu.CloseWindow();
                               }};
});
