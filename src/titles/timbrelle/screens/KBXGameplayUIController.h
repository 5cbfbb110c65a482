#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/helpers/KBXTrashShapeButton.h"

namespace Cubrix {
// The screen of a level: what it is called, when it has ended, and when there is something to learn.
class KBXGameplayUIController : public MonoSingleton<KBXGameplayUIController> {
 public:
  KBXPowerupShapeButton* Helper(PowerUpType type) const;
  void RefreshHelpers();
  void LeaveLessons();  // whoever has left one gets none until the next level

  static void Describe(Members<KBXGameplayUIController>& m);

 private:
  void Start() override;
  void Destroyed() override;
  void OnLevelInitialized();
  void OnShapesChecked(bool canFit);
  void OnGameOver(bool won);
  void OnWindowClosed();
  void OnButtonTapToEndClicked();
  void UpdateTapToEndButtonText();
  Routine ShowWon(int finishedLevel);

  FtuxId DueAtRest() const;
  bool CheckShowFTUX();
  bool CheckShowFTUXOnInputResolved();
  Routine Teach(FtuxId step, Ref<SceneObject> target, float delay);

  Ref<Button> buttonTapEnd;
  Ref<Text> buttonEndText, levelLabel;
  Ref<KBXPowerupShapeButton> buttonPowerupBomb, buttonPowerupFill;
  Ref<KBXTrashShapeButton> buttonPowerupTrash;
  Ref<SceneObject> freeCoinsButton, howToPlayButton;
  bool isIntroAnimQueued = false;
  bool suppressFtuxWindows = false;  // until the next level begins
};
}  // namespace Cubrix
