#pragma once

#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/board/BlockGame.h"
#include "ui/tooltips/SpeechBubble.h"
#include "ui/windows/WGWindow.h"

namespace Cubrix {
// Teaches one thing at a time: a bubble beside what is to be used, which waits until it was, or the words of a goal.
class KBXFTUXDemoWindow : public WGWindow {
 public:
  static void ShowFTUXStep(FtuxId step, SceneObject* target = nullptr);
  static FtuxId CurrentFtux() { return currentFtuxFlag; }
  static FtuxId LessonOf(GoalType type);
  static bool Teaches(PowerUpType type);  // which is free meanwhile

  static void Describe(Members<KBXFTUXDemoWindow>& m);

 private:
  void Start() override;
  void Disabled() override;
  void DisplayStep();
  void ShowBubble(const std::string& words, SceneObject* target, const std::vector<SceneObject*>& lit, Color darkness);
  void Finish();
  void OnSkipTutorialClick() { CloseWindow(); }
  void OnShapeRotated();
  void OnPowerupUsed();
  void OnPowerupMode(bool entered);
  void Hold(bool held);

  static inline FtuxId currentFtuxFlag = FtuxId::NONE;

  Ref<SpeechBubble> bubble;
  FtuxId step = FtuxId::NONE;
  Ref<SceneObject> target;
};
}  // namespace Cubrix
