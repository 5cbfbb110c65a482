#include "audio/WGSoundController.h"
#include "engine/controls/Button.h"

// Plays the default sound when the button beside it is clicked.
class WGButtonSound : public Component {
  void Start() override {
    if (Button* button = object->Get<Button>()) button->clicked.Add(this, &WGButtonSound::Play);
  }
  void Play() { WGSoundController::Play(ButtonClip::Default); }
};
REGISTER(WGButtonSound, Component);
