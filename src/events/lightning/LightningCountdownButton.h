#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "events/lightning/LightningHandler.h"

// How long the lightning lasts, in the place of the level's event button. The time runs only while the player can play:
// not behind a window or on another page, not while the game is away, nor once the level is won.
class LightningCountdownButton : public Component {
 public:
  void Show(LightningHandler& lightning, Action onOver);

  static void Describe(Members<LightningCountdownButton>& m);

 private:
  void Created() override;
  void Update() override;
  void Disabled() override;
  void OnPaused(bool paused);
  bool CanPlay() const;
  void Hold(bool nowHeld);
  void UpdateText();

  Ref<LightningHandler> handler;
  Ref<Text> countdown;
  Ref<Image> emblem, ring;
  Action over;
  bool held = false;
};
