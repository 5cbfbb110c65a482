#include "ui/windows/WGWindowBackgroundHandler.h"

#include "engine/motion/Fades.h"

namespace {
using Background = MRFWindowSetting::Background;
bool IsClear(Background type) { return type == Background::Unblocked || type == Background::Invisible; }
}  // namespace

void WGWindowBackgroundHandler::Show(Background next) {
  if (next == currentState || !alphaCanvas) return;
  // The game can be touched again as soon as the background starts to fade out.
  alphaCanvas->blocksTaps = next != Background::Unblocked;
  if (!FadeOut(next)) FadeIn(next, fadeDuration);
  currentState = next;
}

bool WGWindowBackgroundHandler::FadeOut(Background next) {
  fading.Kill();
  if (currentState == Background::Exclusive) {
    alphaCanvas->alpha = 0;
    alphaCanvas->object->SetActive(false);
  }
  if (IsClear(currentState) || currentState == Background::Exclusive) return false;
  float duration = IsClear(next) ? fadeDuration : fadeDuration / 2;
  fading = FadeTo(alphaCanvas, 0, duration).OnComplete(this, [=, this] { FadeIn(next, duration); });
  return true;
}

void WGWindowBackgroundHandler::FadeIn(Background next, float duration) {
  fading.Kill();
  SetObjects(next);
  if (IsClear(next)) return;
  // One that is still fading out comes back from its present opacity.
  if (!alphaCanvas->object->IsActive() || next == Background::Exclusive) alphaCanvas->alpha = 0;
  alphaCanvas->object->SetActive(true);
  if (next != Background::Exclusive) fading = FadeTo(alphaCanvas, 1, duration);
}

void WGWindowBackgroundHandler::SetObjects(Background next) {
  if (next == Background::Exclusive) return;
  auto show = [&](const Ref<SceneObject>& image, std::initializer_list<Background> types) {
    if (image) image->SetActive(std::ranges::count(types, next) > 0);
  };
  show(darken, {Background::Darken});
  show(vignette, {Background::Vignette});
  show(vignetteDark, {Background::VignetteDark});
  show(blurred, {Background::BlurTranslucent, Background::BlurExclusive});
  if (IsClear(next)) alphaCanvas->object->SetActive(next == Background::Invisible);
}

void WGWindowBackgroundHandler::SetDarkenedBackgroundAlpha(float alpha) {
  Image* image = darken ? darken->Get<Image>() : nullptr;
  if (!image) return;
  image->SetEnabled(alpha > 0.0001f);
  image->color = image->color->WithAlpha(alpha);
}

void WGWindowBackgroundHandler::Describe(Members<WGWindowBackgroundHandler>& m) {
  m.field("alphaCanvas", &WGWindowBackgroundHandler::alphaCanvas)
      .field("bg_darken", &WGWindowBackgroundHandler::darken)
      .field("bg_vignette", &WGWindowBackgroundHandler::vignette)
      .field("bg_vignette_dark", &WGWindowBackgroundHandler::vignetteDark)
      .field("bg_blurred", &WGWindowBackgroundHandler::blurred)
      .field("fadeDuration", &WGWindowBackgroundHandler::fadeDuration);
}
REGISTER(WGWindowBackgroundHandler, Component);
