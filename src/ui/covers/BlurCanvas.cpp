/*
 * Switches the BlurBehind of the same object on and off, and copies blurStrength into its radius
 * at each start. Without a BlurBehind both calls do nothing.
 */
#include "ui/covers/BlurCanvas.h"

#include "engine/objects/SceneObject.h"

void BlurCanvas::DoBlur() {
  BlurBehind* blur = object->Get<BlurBehind>();
  if (!blur) return;
  blur->radius = blurStrength;
  blur->SetEnabled(true);
}

void BlurCanvas::StopBlur() {
  if (BlurBehind* blur = object->Get<BlurBehind>()) blur->SetEnabled(false);
}

void BlurCanvas::Describe(Members<BlurCanvas>& m) {
  m.field("blurStrength", &BlurCanvas::blurStrength)
      .handler("DoBlur", &BlurCanvas::DoBlur)
      .handler("StopBlur", &BlurCanvas::StopBlur);
}
REGISTER(BlurCanvas, Component);
