#pragma once

#include "core/singletons/MonoSingleton.h"
#include "events/lightning/LightningUIController.h"

// Lets bolts run round the whole board.
class LightningLevelsUIController : public MonoSingleton<LightningLevelsUIController, LightningUIController> {
 public:
  void ShowLightningEffects(LightningHandler& lightning, bool isFTUX);
};
