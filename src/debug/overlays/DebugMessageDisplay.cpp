/*
 * Shows a line of text by fading a canvas group in, waiting, and fading it out. DisplayMessage
 * creates the singleton from its prefab when none exists, then Show starts the fade and the timed
 * hiding. Each fade goes through Fade, which stops the routines still running, so a new message or
 * a tap replaces whatever was under way.
 */
#include "debug/overlays/DebugMessageDisplay.h"

#include "engine/objects/Templates.h"
#include "engine/time/Time.h"

void DebugMessageDisplay::DisplayMessage(std::string_view msgTxt, float displayTime) {
  if (!Instance()) {
    if (SceneObject* prefab = Templates::Load("prefabs/DebugMessageDisplay"))
      prefab->Instantiate();
    else
      Log::Error("Could not load UI/Prefabs/DebugMessageDisplay.prefab");
  }
  if (DebugMessageDisplay* display = Instance()) display->Show(msgTxt, displayTime);
}

void DebugMessageDisplay::Show(std::string_view text, float seconds) {
  if (!textMessage || !canvasGroup) return;
  textMessage->text = std::string(text);
  canvasGroup->object->SetActive(true);
  Fade(0, 1);
  // Comes after Fade, which would otherwise stop this wait and leave the message up.
  HideAfter(seconds);
}

Routine DebugMessageDisplay::HideAfter(float seconds) {
  co_await Seconds{seconds};
  Fade(1, 0);
}

void DebugMessageDisplay::Fade(float from, float to) {
  StopRoutines();  // earlier fades, and the wait for this one
  RunFade(from, to);
}

Routine DebugMessageDisplay::RunFade(float from, float to) {
  constexpr float duration = 0.25f;
  // With a delta of 0.1 s, t runs 0, 0.4, 0.8 and ends at 1.2, so the exact end value is set after
  // the loop.
  for (float t = 0; t < 1; t += Time::delta / duration) {
    canvasGroup->alpha = Lerp(from, to, t);
    co_await NextFrame{};
  }
  canvasGroup->alpha = to;
  if (to < 0.01f) canvasGroup->object->SetActive(false);
}

void DebugMessageDisplay::Describe(Members<DebugMessageDisplay>& m) {
  m.field("textMessage", &DebugMessageDisplay::textMessage)
      .field("canvasGroup", &DebugMessageDisplay::canvasGroup)
      .handler("OnClick", &DebugMessageDisplay::OnClick);
}
REGISTER(DebugMessageDisplay, Component);
