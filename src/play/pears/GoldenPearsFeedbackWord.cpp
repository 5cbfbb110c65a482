/*
 * Shows praise for each step of a word streak and lets its pears fly to the counter; it grants no
 * pears itself. OnStreak queues text and amount, and ShowSoon calls FadeIn, which takes one entry
 * from the queue or, when that is empty, gives the place to a PraiseGuest. The end of the fade-in
 * starts the particles, and a later call fades the group out. The start of a word or drag hides
 * the group through Hide.
 */
#include "play/pears/GoldenPearsFeedbackWord.h"

#include "core/NotificationCenter.h"
#include "core/themes/UIThemes.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "play/pears/GoldenPearsStatView.h"
#include "play/pears/WGGoldenPearsInfoPopup.h"
#include "play/pears/WordStreak.h"
#include "play/wheel/LineDrawer.h"
#include "ui/Localization.h"

namespace {
constexpr float fadeInDelay = 0.12f, fadeInTime = 0.25f, fadeOutDelay = 0.7f, fadeOutTime = 0.3f;
}

void GoldenPearsFeedbackWord::Start() {
  canvasGroup->alpha = 0;
  for (const char* begin : {"OnWordBegin", "OnDragBegin"}) NotificationCenter::AddObserver(this, begin);
  if (WordStreak* streak = WordStreak::Instance()) streak->onStreak.Add(this, &GoldenPearsFeedbackWord::OnStreak);
  if (auto* counter = Objects::First<GoldenPearsStatView>()) destination = counter->Icon();
  if (SceneObject* particles = UITheme::GoldCurrencyParticleSystem())
    pearParticles = particles->Instantiate(object)->GetBelow<CurrencyParticles>(true);
}

// From the seventh word on the last three take turns.
std::string GoldenPearsFeedbackWord::PraiseFor(int streak) {
  static constexpr Phrase praises[] = {
      Phrase{"awesome_upper", "AWESOME"},       Phrase{"fantastic_upper", "FANTASTIC"},
      Phrase{"amazing_upper", "AMAZING"},       Phrase{"spectacular_upper", "SPECTACULAR"},
      Phrase{"incredible_upper", "INCREDIBLE"},
  };
  // Streaks of 2 to 6 take the entries 0 to 4 in order. After that 7 gives 6 % 3 + 2 = 2, AMAZING,
  // 8 gives 3, 9 gives 4 and 10 gives 2 again. The streak must be at least 2, since 1 would lead
  // to the index -1.
  return praises[streak <= 6 ? streak - 2 : (streak - 1) % 3 + 2].Localized();
}

void GoldenPearsFeedbackWord::OnStreak(int streak) {
  int pears = WordStreak::PearsFor(streak);
  // The same rule as in AwardPear: the title's extra pears count at once only where no golden
  // multiplier pays at the level's end.
  if (!GoldenMultiplierManager::IsAvailable()) pears += App::Title().ExtraPears(pears);
  queue.push_back({PraiseFor(streak), pears});
  ShowSoon();
}

void GoldenPearsFeedbackWord::ShowSoon() { CallLater("FadeIn", fadeInDelay); }

void GoldenPearsFeedbackWord::FadeIn() {
  auto* guest = object->Get<PraiseGuest>();
  bool isPraise = !queue.empty();
  if (isPraise)
    UpdateText();
  else if (guest && guest->WantsToShow())
    guest->UpdateDisplay();
  else
    return;
  // A quick player already spells the next word in this place. The pears still start from theirs, beside it.
  if (LineDrawer* line = LineDrawer::Instance(); line && !line->currentIndexes.empty()) {
    // UpdateText has already taken the entry from the queue and set `pearsToEarn`, so only the
    // flight remains to be done. It is called directly because there is no fade here whose end
    // could start it.
    if (isPraise) CallLater("PlayParticles", 0.05f);
    return;
  }
  pearFeedbackGroup->SetActive(isPraise);
  if (guest) guest->displayGroup->SetActive(!isPraise);
  // The call left from an earlier display would otherwise fade this one out too soon.
  CancelCalls("FadeOut");
  Tweens::Kill(canvasGroup.get());
  SceneObject* group = canvasGroup->object;
  group->transform.SetLocalScale({0.8f, 0.8f, 1});
  ScaleTo(group, 1, fadeInTime).Ease(Ease::BackOut);
  Tween fade = FadeTo(canvasGroup, 1, fadeInTime);
  if (isPraise) fade.OnComplete(this, &GoldenPearsFeedbackWord::PlayParticles);
  // Counted from the start of the fade-in: 0.25 + 0.7 = 0.95 seconds, of which the last 0.7 show
  // the text in full.
  CallLater("FadeOut", fadeInTime + fadeOutDelay);
}

void GoldenPearsFeedbackWord::FadeOut() { FadeTo(canvasGroup, 0, fadeOutTime); }

// Pears still fly when their praise is cut short.
void GoldenPearsFeedbackWord::Hide() {
  // Completing the fade, unlike killing it, runs its end callback, which sends the pears off. It
  // also leaves a fade-in at full alpha, so the 0 has to be set afterwards.
  Tweens::Complete(canvasGroup.get());
  canvasGroup->alpha = 0;
}

void GoldenPearsFeedbackWord::UpdateText() {
  auto [text, pears] = queue.front();
  queue.pop_front();
  feedbackWord->text = text;
  plusPearsText->text = "+" + std::to_string(pears);
  pearsToEarn = pears;
}

void GoldenPearsFeedbackWord::PlayParticles() {
  // Their explanation lies over the level.
  if (auto* explanation = Objects::First<WGGoldenPearsInfoPopup>()) return explanation->Fly(pearsToEarn);
  // Without a counter or particles in the theme nothing flies, but the praise still shows.
  if (!pearParticles || !destination) return;
  pearParticles->transform().SetPosition(particleSpawnTransform->transform.Position());
  pearParticles->PlayParticles(destination->transform.Position(), pearsToEarn);
}

void GoldenPearsFeedbackWord::Describe(Members<GoldenPearsFeedbackWord>& m) {
  using C = GoldenPearsFeedbackWord;
  // CallLater and the observers find their methods by these handler names, so a name must change
  // in both places.
  m.field("canvasGroup", &C::canvasGroup)
      .field("pearFeedbackGroup", &C::pearFeedbackGroup)
      .field("feedbackWord", &C::feedbackWord)
      .field("plusPearsText", &C::plusPearsText)
      .field("particleSpawnTransform", &C::particleSpawnTransform)
      .handler("FadeIn", &C::FadeIn)
      .handler("FadeOut", &C::FadeOut)
      .handler("PlayParticles", &C::PlayParticles)
      .handler("OnWordBegin", &C::Hide)
      .handler("OnDragBegin", &C::Hide);
}
REGISTER(PraiseGuest, Component);
REGISTER(GoldenPearsFeedbackWord, Component);
