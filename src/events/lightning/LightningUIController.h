#pragma once

#include "engine/motion/Particles.h"
#include "events/lightning/LightningCountdownButton.h"
#include "ui/Localization.h"

// Makes lightning seen: light around what it has struck, for as long as the time there runs, and a word about it.
class LightningUIController : public Component {
 public:
  void DestroyLightningEffects();
  void UpdateEventButton() { sparks->Play(); }  // it has one more to tell of

  static void Describe(Members<LightningUIController>& m);

 protected:
  SceneObject& Show(LightningHandler& lightning, SceneObject& struck);  // what shone before goes dark
  // The first one of an event is explained by the window of that class, above the darkened game; later ones by a line.
  Routine Announce(const LightningHandler& lightning, const char* tip, SceneObject* target, Phrase line);

  Ref<LightningCountdownButton> countdown;

 private:
  Ref<SceneObject> charge;  // one to copy
  Ref<SceneObject> shown;
  Ref<Particles> sparks;
};
