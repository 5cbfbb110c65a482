#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "titles/timbrelle/CubrixGameEcon.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/goals/GoalDisplayIcon.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "ui/windows/WGWindow.h"

namespace Cubrix {
// A lost level: what was left to do. Whoever begins it again pays with a life.
class KBXGameOverScreen : public WGWindow {
 public:
  static void Describe(Members<KBXGameOverScreen>& m) {
    using W = KBXGameOverScreen;
    m.field("goalDisplayIcon", &W::goalDisplayIcon)
        .field("labelLifeDeductionAmt", &W::labelLifeDeductionAmt)
        .field("groupLabelLifeDeduction", &W::groupLabelLifeDeduction)
        .field("contentGroup", &W::contentGroup)
        .handler("OnClickKeepPlaying", &W::OnClickKeepPlaying)
        .handler("OnClickRestartLevel", &W::OnClickRestartLevel);
  }

 private:
  void Start() override {
    GoalDisplayIcon::MakeAll(*goalDisplayIcon);
    labelLifeDeductionAmt->text = "-" + std::to_string(CubrixGameEcon::lifePenaltyGameOver);
  }

  void OnClickKeepPlaying() {
    contentGroup->blocksTaps = false;
    CloseWindow();
  }

  // Life and new level are stored with the tap; only the eye has to wait.
  void OnClickRestartLevel() {
    contentGroup->blocksTaps = false;
    GamePlay::currentLevelFailCount++;
    CubrixPlayer::Instance().DebitLife(CubrixGameEcon::lifePenaltyGameOver);
    GamePlay::Instance()->Restart();
    Sequence(this)
        .Append(AnchoredMoveTo(groupLabelLifeDeduction,
                               groupLabelLifeDeduction->transform().AnchoredPosition() + Vec2{0, 130}, 1))
        .Insert(0.5f, FadeTo(groupLabelLifeDeduction, 0, 0.5f))
        .Call([this] { CloseWindow(); });
  }

  Ref<GoalDisplayIcon> goalDisplayIcon;
  Ref<Text> labelLifeDeductionAmt;
  Ref<CanvasGroup> groupLabelLifeDeduction, contentGroup;
};
REGISTER(KBXGameOverScreen, WGWindow);
}  // namespace Cubrix
