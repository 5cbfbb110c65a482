#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/motion/Particles.h"
#include "events/lightning/LightningCountdownButton.h"
#include "play/board/LineWord.h"

// Lets a row of the board flash, and counts down for as long as it does.
class LightningWordsUIController : public MonoSingleton<LightningWordsUIController> {
 public:
  void ApplyLightningEffects(LightningHandler& lightning, const LineWord& row);  // the row before goes dark
  Routine Strike(const LightningHandler& lightning, bool isFTUX);                // with a word about it
  void UpdateEventButton();                                                      // it has one more to tell of

  static void Describe(Members<LightningWordsUIController>& m);

 protected:
  void InitMonoSingleton() override;

 private:
  void DestroyLightningEffects();

  Ref<LightningCountdownButton> countdown;
  Ref<SceneObject> charge, cellCharge;  // ones to copy
  Ref<SceneObject> shown;
  Ref<Particles> sparks;
};
