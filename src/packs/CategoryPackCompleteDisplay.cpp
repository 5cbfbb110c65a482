/*
 * Plays the pack's part of the window shown after a level. Enabling it starts the meter's
 * animation, and if the pack has just been completed, the meter later gives way to a message with
 * the pack's icon and a continue button. Two ways lead to that message, a tap on the window or a
 * delay after the meter has finished, and messageShown lets just the first of them through. The
 * continue button closes the window.
 */
#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/values/Format.h"
#include "levels/packs/CategoryPacksManager.h"
#include "menus/complete/LevelCompletePopup.h"
#include "packs/CategoryPackProgressMeter.h"

// On the window after a level of a pack: how far the pack is, and in the end that it is complete.
class CategoryPackCompleteDisplay : public Component {
 public:
  static void Describe(Members<CategoryPackCompleteDisplay>& m) {
    using D = CategoryPackCompleteDisplay;
    m.field("meter", &D::meter)
        .field("completeMessage", &D::completeMessage)
        .field("completeMessageBlurb", &D::completeMessageBlurb)
        .field("icon", &D::icon)
        .field("emblem", &D::emblem)
        .field("buttonContinue", &D::buttonContinue)
        .handler("OnPackCompleteClicked", &D::OnPackCompleteClicked);
  }

 private:
  void Enabled() override {
    bool completed = CategoryPacksManager::IsPackNewlyCompleted(), chapter = CategoryPacksManager::IsChapterCompleted();
    // The meter hides its name line when a chapter is completed, so the display takes a lower
    // height to match.
    if (chapter) transform().SetSizeDelta({transform().SizeDelta().x, heightWithoutName});
    if (completed) {
      // Who doesn't want to wait for the end of the meter taps.
      Window()->object->Get<Button>()->clicked.Add(this, &CategoryPackCompleteDisplay::OnPackCompleteClicked);
      buttonContinue->clicked.Add(this, &CategoryPackCompleteDisplay::OnContinueClicked);
    }
    // The delay of 3.5 seconds counts from the end of the meter's animation, not from the opening
    // of the window. The call names its method by a string, the one registered in Describe, so a
    // rename has to reach both.
    meter->ShowLevelCompleteAnimation(0.1f, chapter, Action(this, [this, completed] {
                                        if (completed) CallLater("OnPackCompleteClicked", 3.5f);
                                      }));
  }

  LevelCompletePopup* Window() const { return object->GetAbove<LevelCompletePopup>(); }

  void OnPackCompleteClicked() {
    // The exchange sets the flag and hands back its old value. After a tap has shown the message,
    // the delayed call still comes, finds true and leaves, so the motions don't start over.
    if (std::exchange(messageShown, true)) return;
    Window()->FadeLowerUI(0, 0.5f);
    ShowPackCompleteMessage();
    meter->Hide(0.5f);
  }

  void ShowPackCompleteMessage() {
    const CategoryPackInfo& pack = *CategoryPackInfo::Find(CategoryPacksManager::CurrentPackId());
    completeMessageBlurb->text =
        FormatText(Localization::Localize("pack_complete_blurb", "You found every word of\n{0}"), pack.FullTitle());
    icon->color = pack.color;
    emblem->picture = pack.emblem;
    completeMessage->SetActive(true);
    SizeTo(object, {transform().SizeDelta().x, heightOfMessage}, 0.3f);
    auto *words = completeMessageBlurb->object->GetOrAdd<CanvasGroup>(),
         *figure = icon->object->GetOrAdd<CanvasGroup>();
    // The tweens below name just where they end, so the start is set by hand: invisible, 1.6 times
    // as large and turned by 80.
    words->alpha = figure->alpha = 0;
    figure->transform().SetLocalScale(1.6f);
    figure->transform().SetLocalRotation(80);
    // The icon takes 0.18 seconds and the pause 0.15, so the words begin to fade in at 0.33. The
    // button's Reveal below is given the same 0.15 and 0.33, so these numbers belong together.
    Sequence(this)
        .Append(ScaleTo(figure, 1, 0.18f).Ease(Ease::CircIn))
        .Join(RotateTo(figure, 0, 0.18f).Ease(Ease::Linear))
        .Join(FadeTo(figure, 1, 0.1f).Delay(0.05f))
        .Interval(0.15f)
        .Append(FadeTo(words, 1, 0.15f));
    buttonContinue->object->SetActive(true);
    Reveal(buttonContinue->object->GetOrAdd<CanvasGroup>(), 0.15f, 0.33f);
  }

  void OnContinueClicked() { Window()->HandleWindowClose(false); }

  static constexpr float heightWithoutName = 190, heightOfMessage = 330;
  Ref<CategoryPackProgressMeter> meter;
  Ref<SceneObject> completeMessage;
  Ref<Text> completeMessageBlurb;
  Ref<Image> icon, emblem;
  Ref<Button> buttonContinue;
  bool messageShown = false;
};
REGISTER(CategoryPackCompleteDisplay, Component);
