#include "engine/values/Format.h"
#include "menus/lives/LevelIntroPopup.h"
#include "titles/timbrelle/goals/GoalDisplayIcon.h"
#include "titles/timbrelle/lessons/KBXFTUXDemoWindow.h"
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
      if (!CubrixPlayer::Instance().GetFtuxStatus(KBXFTUXDemoWindow::LessonOf(icon->Type()))) icon->EnableNewText();
  }

  Ref<Text> levelLabel;
  Ref<GoalDisplayIcon> goalDisplayIcon;
};
REGISTER(KBXLevelIntroPopup, LevelIntroPopup);
}  // namespace Cubrix
