#include "engine/values/Format.h"
#include "menus/lives/LevelIntroPopup.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/goals/GoalDisplayIcon.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "ui/Localization.h"

namespace Cubrix {
class KBXLevelIntroPopup : public LevelIntroPopup {
 public:
  static void Describe(Members<KBXLevelIntroPopup>& m) {
    m.field("levelLabel", &KBXLevelIntroPopup::levelLabel)
        .field("goalDisplayIcon", &KBXLevelIntroPopup::goalDisplayIcon);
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

  Ref<Text> levelLabel;
  Ref<GoalDisplayIcon> goalDisplayIcon;
};
REGISTER(KBXLevelIntroPopup, LevelIntroPopup);
}  // namespace Cubrix
