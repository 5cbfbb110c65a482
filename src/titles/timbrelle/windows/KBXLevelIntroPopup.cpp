#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/goals/GoalDisplayIcon.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

namespace Cubrix {
// What the level asks for, before it begins. Nobody plays without a life.
class KBXLevelIntroPopup : public WGWindow {
 public:
  static void Describe(Members<KBXLevelIntroPopup>& m) {
    m.field("levelLabel", &KBXLevelIntroPopup::levelLabel)
        .field("goalDisplayIcon", &KBXLevelIntroPopup::goalDisplayIcon)
        .handler("OnCloseClicked", &KBXLevelIntroPopup::OnCloseClicked)
        .handler("OnProceedClicked", &KBXLevelIntroPopup::OnProceedClicked);
  }

 private:
  void Start() override {
    int level = GamePlay::Instance()->CurrentLevel().levelId;
    levelLabel->text = FormatText(Localization::Localize("level_number_upper", "LEVEL {0}"), level);
    for (GoalDisplayIcon* icon : GoalDisplayIcon::MakeAll(*goalDisplayIcon))
      if (IsFirstTimeGoalShown(icon->Type())) icon->EnableNewText();
  }

  static bool IsFirstTimeGoalShown(GoalType type) {
    static const std::map<GoalType, FtuxId> lessons = {{GoalType::ClearColumns, FtuxId::GOAL_COLUMNS},
                                                       {GoalType::ClearRows, FtuxId::GOAL_ROWS},
                                                       {GoalType::RemoveBlocks, FtuxId::GOAL_REMOVEBLOCK},
                                                       {GoalType::ClearJellies, FtuxId::BLOCKS_DOT},
                                                       {GoalType::ClearStones, FtuxId::BLOCKS_STONE}};
    return !CubrixPlayer::Instance().GetFtuxStatus(lessons.at(type));
  }

  void OnCloseClicked() {
    App::Title().LoadScene(SceneType::Lobby, false);
    CloseWindow();
  }

  void OnProceedClicked() {
    CubrixPlayer& player = CubrixPlayer::Instance();
    player.RefreshPlayerLives();
    if (player.LivesBalance() > 0) return CloseWindow();
    GiveWayTo(App::Title().ShowPaneMonolith("OutOfLivesPopup", true));
  }

  Ref<Text> levelLabel;
  Ref<GoalDisplayIcon> goalDisplayIcon;
};
REGISTER(KBXLevelIntroPopup, WGWindow);
}  // namespace Cubrix
