#include "play/wheel/TextPreview.h"

#include "core/NotificationCenter.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Strings.h"
#include "play/MainController.h"
#include "play/pears/WordStreak.h"

namespace {
Ref<TextPreview> latestPreview;
}

TextPreview* TextPreview::Instance() { return latestPreview.get(); }

void TextPreview::Created() { latestPreview = this; }

void TextPreview::Start() {
  ClearText();
  canvasGroup->alpha = 0;
  canvasGroup->blocksTaps = false;
  if (MainController* controller = MainController::Instance())
    controller->onLevelComplete.Add(this, &TextPreview::OnLevelComplete);
}

void TextPreview::SetIndexes(const std::vector<int>& slots) {
  std::string word;
  for (int slot : slots) word += Strings::Upper(tileStrings[static_cast<size_t>(slot)]);
  SetText(word);
  Vec2 size = background->transform().Size();
  background->transform().SetSize({text->PreferredWidth() + extraBackgroundWidth, size.y});
}

void TextPreview::SetText(const std::string& value) { text->text = value; }

void TextPreview::SetActive(bool isActive) { content->SetActive(isActive && !text->text->empty()); }

void TextPreview::Show(const Look& look) {
  if (useColors) background->color = look.color;
  if (useSprites) background->picture = look.sprite;
  text->color = look.letters;
  mark->picture = look.mark;
  mark->object->SetActive(!look.mark.empty());
}

void TextPreview::SetWrongColor() {
  Show(wrong);
  Shake({80, 0});
}

void TextPreview::SetExistColor() {
  Show(exist);
  Shake({0, 24});
}

// A punch looks calmer than a shake.
void TextPreview::Shake(Vec2 strength) {
  Tweens::Complete(content.get());
  Vec3 place = content->transform.LocalPosition();
  Tween::Along(
      content.get(), place, [pill = content.get()](Vec3 at) { pill->transform.SetLocalPosition(at); },
      PunchWay{.strength = Vec3(strength), .vibrato = 12}, 0.35f);
}

void TextPreview::FadeIn() {
  isFading = false;
  Tweens::Kill(canvasGroup.get());
  SetDefaultColor();
  canvasGroup->alpha = 1;
  canvasGroup->blocksTaps = true;
}

void TextPreview::FadeOut() {
  if (canvasGroup->alpha == 0.f) return;
  isFading = true;
  canvasGroup->blocksTaps = false;
  NotificationCenter::PostNotification(nullptr, "OnFadeOutBegin");
  Tweens::Kill(canvasGroup.get());
  // During a streak the next word comes soon.
  FadeTo(canvasGroup, 0, WordStreak::CurrentStreak() >= 2 ? 0.1f : 0.4f)
      .Ease(Ease::QuadIn)
      .Delay(0.1f)
      .OnComplete(this, &TextPreview::OnFadedOut);
}

void TextPreview::OnFadedOut() {
  isFading = false;
  NotificationCenter::PostNotification(nullptr, "OnFadeOutComplete");
  ClearText();
}

void TextPreview::OnLevelComplete() { content->SetActive(false); }

void TextPreview::Describe(Members<TextPreview>& m) {
  m.field("text", &TextPreview::text)
      .field("content", &TextPreview::content)
      .field("canvasGroup", &TextPreview::canvasGroup)
      .field("background", &TextPreview::background)
      .field("mark", &TextPreview::mark)
      .field("extraBackgroundWidth", &TextPreview::extraBackgroundWidth)
      .field("useColors", &TextPreview::useColors)
      .field("useSprites", &TextPreview::useSprites)
      .field("answer", &TextPreview::answer)
      .field("valid", &TextPreview::valid)
      .field("wrong", &TextPreview::wrong)
      .field("exist", &TextPreview::exist)
      .field("normal", &TextPreview::normal);
}
REGISTER(TextPreview, Component);
