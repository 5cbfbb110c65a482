/*
 * Every Update measures the screen again, turns its shape into a share from 0 to 1 and blends the
 * two scales by it. A changed screen is therefore followed, unless onlyUpdateOnce removes the
 * component after its first run.
 */
#include "engine/interface/Camera.h"
#include "engine/log/Log.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Format.h"

// Scales its object by the screen's shape: one scale at the narrowest, another at the widest, and between them what
// lies between.
class ScaleBasedOnAspectRatio : public Component {
 public:
  float aspectRatioMin = 1, aspectRatioMax = 1.33f;  // width over height
  float scaleToAtMin = 1, scaleToAtMax = 1.2f;
  bool alsoScaleZAxis = false;
  bool onlyUpdateOnce = false;
  bool debugLog = false;

  static void Describe(Members<ScaleBasedOnAspectRatio>& m) {
    m.field("aspectRatioMin", &ScaleBasedOnAspectRatio::aspectRatioMin)
        .field("aspectRatioMax", &ScaleBasedOnAspectRatio::aspectRatioMax)
        .field("scaleToAtMin", &ScaleBasedOnAspectRatio::scaleToAtMin)
        .field("scaleToAtMax", &ScaleBasedOnAspectRatio::scaleToAtMax)
        .field("alsoScaleZAxis", &ScaleBasedOnAspectRatio::alsoScaleZAxis)
        .field("onlyUpdateOnce", &ScaleBasedOnAspectRatio::onlyUpdateOnce)
        .field("debugLog", &ScaleBasedOnAspectRatio::debugLog);
  }

 private:
  void Update() override {
    Vec2 screen = Camera::ScreenSize();
    float ratio = screen.x / screen.y;
    // With the default values a ratio of 1.165 gives 0.165 / 0.33 = 0.5, and so a scale of 1.1. If
    // both limits are equal, one of the first two cases takes the ratio and nothing is divided by
    // zero.
    float part = ratio <= aspectRatioMin   ? 0
                 : ratio >= aspectRatioMax ? 1
                                           : (ratio - aspectRatioMin) / (aspectRatioMax - aspectRatioMin);
    float scale = Lerp(scaleToAtMin, scaleToAtMax, part);
    if (debugLog)
      Log::Error(FormatText("currentAspectRatio = {0:0.000000}  (t = {1})  scale: {2}", ratio, part, scale));
    // Without alsoScaleZAxis the depth is set to 1, not kept.
    transform().SetLocalScale({scale, scale, alsoScaleZAxis ? scale : 1});
    if (onlyUpdateOnce) SceneObject::Destroy(this);
  }
};
REGISTER(ScaleBasedOnAspectRatio, Component);
