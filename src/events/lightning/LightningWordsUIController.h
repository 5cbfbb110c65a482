#pragma once

#include "core/singletons/MonoSingleton.h"
#include "events/lightning/LightningUIController.h"
#include "play/board/LineWord.h"

// Lets a row of the board flash.
class LightningWordsUIController : public MonoSingleton<LightningWordsUIController, LightningUIController> {
 public:
  SceneObject& ApplyLightningEffects(LightningHandler& lightning, const LineWord& row);
  void Strike(LightningHandler& lightning, const LineWord& row, bool isFTUX);

  static void Describe(Members<LightningWordsUIController>& m);

 private:
  Ref<SceneObject> cellCharge;  // one to copy
};
