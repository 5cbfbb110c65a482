#include "audio/WGSoundController.h"
#include "engine/controls/Button.h"

// Lets the button beside it be heard.
class WGButtonSound : public Component {
  void Start() override {
    if (Button* button = object->Get<Button>()) button->clicked.Add(this, &WGButtonSound::Play);
  }
  void Play() { WGSoundController::Play(ButtonClip::Default); }
};
REGISTER(WGButtonSound, Component);
