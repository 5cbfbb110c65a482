/*
 * Drives the colour of one image. ToggleDarkener and ToggleWhiteout only choose the end colour;
 * Toggle then either sets it through SetColor or tweens to it from the present colour. Start makes
 * the image clear before it activates its object.
 */
#include "ui/covers/ScreenOverlay.h"

void ScreenOverlay::Start() {
  if (!screenBlocker) return;
  Toggle(false, {0, 0, 0, 0}, false, 0);
  screenBlocker->object->SetActive(true);
}

void ScreenOverlay::ToggleDarkener(bool state, bool animated, float duration) {
  Toggle(state, {0, 0, 0, state ? 0.78f : 0}, animated, duration);
}

void ScreenOverlay::ToggleWhiteout(bool state, bool animated, float duration) {
  Toggle(state, {1, 1, 1, state ? 1.f : 0}, animated, duration);
}

// The running change is stopped, or it would overwrite the new colour.
void ScreenOverlay::Toggle(bool state, Color endColor, bool animated, float duration) {
  if (!screenBlocker) return;
  // Switched at once, so during a fade to clear the taps already pass through.
  screenBlocker->takesTaps = state;
  if (!animated) return SetColor(endColor);
  change.Kill();
  change = Tween::To(
      screenBlocker.get(), *screenBlocker->color, [image = screenBlocker](Color color) { image->color = color; },
      endColor, duration);
}

void ScreenOverlay::SetColor(Color endColor) {
  change.Kill();
  if (screenBlocker) screenBlocker->color = endColor;
}

void ScreenOverlay::Describe(Members<ScreenOverlay>& m) { m.field("screenBlocker", &ScreenOverlay::screenBlocker); }
REGISTER(ScreenOverlay, Component);
