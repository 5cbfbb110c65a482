#include "play/wheel/WGGameplayMessage.h"

#include "core/time/Timer.h"
#include "engine/motion/Fades.h"
#include "play/wheel/TextPreview.h"

void WGGameplayMessage::Created() {
  canvasGroup->alpha = 0;
  group->SetActive(false);
}

void WGGameplayMessage::Update() {
  TextPreview* word = TextPreview::Instance();
  if (isMessageShowing && word) object->GetOrAdd<CanvasGroup>()->alpha = 1 - word->Alpha();
}

bool WGGameplayMessage::ShowMessage(const std::string& message) {
  if (isMessageShowing) return false;
  isMessageShowing = true;
  text->text = message;
  group->SetActive(true);
  canvasGroup->alpha = 0;
  FadeTo(canvasGroup, 1, 0.3f).OnComplete(this, [this] { Timer::Schedule(this, 3.5f, [this] { FadeAway(); }); });
  return true;
}

void WGGameplayMessage::FadeAway() { FadeTo(canvasGroup, 0, 0.3f).OnComplete(this, &WGGameplayMessage::Hide); }

void WGGameplayMessage::Hide() {
  group->SetActive(false);
  isMessageShowing = false;
}

void WGGameplayMessage::Describe(Members<WGGameplayMessage>& m) {
  m.field("group", &WGGameplayMessage::group)
      .field("canvasGroup", &WGGameplayMessage::canvasGroup)
      .field("text", &WGGameplayMessage::text);
}
REGISTER(WGGameplayMessage, Component);
