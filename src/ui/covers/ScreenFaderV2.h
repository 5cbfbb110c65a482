#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/interface/CanvasGroup.h"
#include "ui/covers/SceneCover.h"

// The cover through which all scenes are changed. It looks like the background of the scene that is left, so that only
// what stands before it seems to go.
class ScreenFaderV2 : public MonoSingleton<ScreenFaderV2, SceneCover> {
 public:
  static void Describe(Members<ScreenFaderV2>& m);

 private:
  void Prepare() override;
  float Opacity() const override { return canvasGroup ? *canvasGroup->alpha : 0; }
  void SetOpacity(float value) override;
  void SetBlocking(bool value) override;

  Ref<CanvasGroup> canvasGroup;
  Ref<SceneObject> plain;  // in place of a background, where the scene has none
  Ref<SceneObject> backgroundCopy;
};
