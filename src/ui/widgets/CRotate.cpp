/*
 * Adds to the object's local rotation in every update, scaled by the frame's time so that the
 * frame rate does not change the pace.
 */
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"

// Turns for ever.
class CRotate : public Component {
 public:
  static void Describe(Members<CRotate>& m) {
    m.field("speed", &CRotate::speed).field("counterClockwise", &CRotate::counterClockwise);
  }

 private:
  void Update() override {
    // The sign of speed is dropped: counterClockwise alone chooses the direction.
    float degrees = std::abs(speed) * Time::delta;
    transform().SetLocalRotation(transform().LocalRotation() + (counterClockwise ? degrees : -degrees));
  }

  float speed = 0;  // degrees a second
  bool counterClockwise = false;
};
REGISTER(CRotate, Component);
