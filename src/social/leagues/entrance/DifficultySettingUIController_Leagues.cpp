/*
 * Shows an icon for the current difficulty mode and opens the popup that goes with it. Created
 * decides once whether the player gets to see the group, and draws the first icon. From then on
 * the notification UpdateDifficultySettingIcon_Leagues redraws it through the handler of the same
 * name.
 */
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"
#include "play/difficulty/DifficultySettingManager.h"
#include "player/Player.h"

// Shows among the leagues how hard the player's levels are, as those bring more points.
class DifficultySettingUIController_Leagues : public Component {
 public:
  void UpdateDifficultySettingIcon_Leagues() {
    // Any mode other than Challenging gets the normal icon.
    bool challenging = DifficultySettingManager::GetMode() == DifficultyMode::Challenging;
    difficultyMeter->picture = challenging ? challengingDifficulty : normalDifficulty;
  }
  void ShowDifficultySettingPopup_Leagues() { DifficultySettingManager::ShowDifficultySettingPopup(); }

  static void Describe(Members<DifficultySettingUIController_Leagues>& m) {
    using D = DifficultySettingUIController_Leagues;
    m.field("difficultySettingGroup", &D::difficultySettingGroup)
        .field("difficultyMeter", &D::difficultyMeter)
        .field("normalDifficulty", &D::normalDifficulty)
        .field("challengingDifficulty", &D::challengingDifficulty)
        .handler("ShowDifficultySettingPopup_Leagues", &D::ShowDifficultySettingPopup_Leagues)
        .handler("UpdateDifficultySettingIcon_Leagues", &D::UpdateDifficultySettingIcon_Leagues);
  }

 private:
  void Created() override {
    NotificationCenter::AddObserver(this, "UpdateDifficultySettingIcon_Leagues");
    // Both must hold: the game has the setting, and the player has reached its prompt level, where
    // reaching it exactly is enough. This is looked at only on creation, so a level gained later
    // counts when the component is next created.
    bool unlocked = DifficultySettingManager::IsInThisGame() &&
                    App::Player().level >= App::GetGameEcon().difficultySettingPromptLevel;
    // The group is optional; without one there is just nothing to hide.
    if (difficultySettingGroup) difficultySettingGroup->SetActive(unlocked);
    if (unlocked) UpdateDifficultySettingIcon_Leagues();
  }

  Ref<SceneObject> difficultySettingGroup;
  Ref<Image> difficultyMeter;
  std::string normalDifficulty = "icons/leaf", challengingDifficulty = "icons/flame";
};

REGISTER(DifficultySettingUIController_Leagues, Component);
