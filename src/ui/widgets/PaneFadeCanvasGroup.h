#pragma once

#include "core/scenes/SceneType.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/motion/Tween.h"

// Fades the group beside it: when it appears, with a scene, or as soon as the game's interface is ready.
class PaneFadeCanvasGroup : public Component {
 public:
  void Execute();
  static void Describe(Members<PaneFadeCanvasGroup>& m);

 protected:
  void Created() override;
  void Enabled() override;
  void Destroyed() override { fading.Complete(); }
  virtual void SceneLoaded(SceneType type);
  virtual void OnCompletedTween();

 private:
  void TweenIt();

  float fadeFrom = 0, fadeTo = 1;
  float duration = 1, delay = 0;
  bool runOnce = false;
  bool runOnEnable = true;
  bool doOnDeferredDataReady = false;  // and with every scene after that
  bool alwaysRunOnSceneLoad = false;
  bool setInteractiveOnComplete = false, setBlocksTapsOnComplete = false;

  bool ranAlready = false;
  Ref<CanvasGroup> group;
  Tween fading;
};
