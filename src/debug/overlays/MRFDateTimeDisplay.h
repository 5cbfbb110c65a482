#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/interface/Text.h"

// Reminds developers that they have moved the game's clock.
class MRFDateTimeDisplay : public MonoSingleton<MRFDateTimeDisplay> {
 public:
  static void Describe(Members<MRFDateTimeDisplay>& m);

 private:
  void InitMonoSingleton() override;
  void Enabled() override { Refresh(); }
  void Refresh();

  Ref<SceneObject> uiobject;
  Ref<Text> label;
};
