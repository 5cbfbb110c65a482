/*
 * Makes itself the shared instance when created, and turns the cover's opacity into its image's
 * alpha and blocking into the image being enabled.
 */
#include "ui/covers/ScreenFader.h"

#include "engine/objects/SceneObject.h"

namespace {
Ref<ScreenFader> instance;
}

ScreenFader* ScreenFader::Instance() { return instance.get(); }

void ScreenFader::Created() {
  instance = this;
  image = object->Get<Image>();
}

void ScreenFader::SetOpacity(float value) {
  if (image) image->color = image->color->WithAlpha(value);
}

void ScreenFader::SetBlocking(bool value) {
  if (image) image->SetEnabled(value);
}

REGISTER(ScreenFader, Component);
