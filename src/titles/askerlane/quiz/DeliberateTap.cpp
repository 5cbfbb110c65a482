#include "engine/controls/Button.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"

// Beside a button that costs gems: one of the quick touches that hurry the show along buys nothing.
class DeliberateTap : public Component, public PressHandler {
  void Start() override {
    object->Get<Button>()->guard = [this] { return isDeliberate; };
  }
  void Update() override {
    if (Pointer::IsHeld() || Pointer::WasPressed()) touched = Time::game;
  }
  void OnPointerDown(const PointerEvent&) override { isDeliberate = Time::game >= touched + 0.45; }

  double touched = Time::game + 0.2;  // nor does a touch that was meant for what stood there before
  bool isDeliberate = true;
};
REGISTER(DeliberateTap, Component);
