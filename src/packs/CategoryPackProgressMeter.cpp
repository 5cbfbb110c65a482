/*
 * Animates the progress of the pack in play. One call lays out the whole start state, with the bar
 * empty and the ticks invisible, and then builds two sequences: a wave for ticks and coins, and a
 * main run that fades the meter in, fills the bar with the wave alongside and calls back at the
 * end. Hide fades it out again.
 */
#include "packs/CategoryPackProgressMeter.h"

#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/values/Format.h"
#include "levels/packs/CategoryPacksManager.h"
#include "ui/Localization.h"

void CategoryPackProgressMeter::ShowLevelCompleteAnimation(float startDelay, bool chapterCompleted, Action onComplete) {
  constexpr float partsPerSecond = 0.8f;
  int progress = CategoryPacksManager::GetPackProgress(), size = CategoryPacksManager::GetPackSize();
  const CategoryPackInfo* pack = CategoryPackInfo::Find(CategoryPacksManager::CurrentPackId());
  // Without a pack or without levels there is nothing to show or to divide by. It leaves before
  // anything is touched, and onComplete isn't called then.
  if (!pack || size == 0) return;
  float part = static_cast<float>(progress) / static_cast<float>(size);
  // Multiplied before dividing, as whole numbers round down: 7 of 12 levels with five ticks gives
  // 35 / 12, so 2 ticks, where 7 / 12 first would give 0.
  size_t reached = static_cast<size_t>(progress) * meterTicks.size() / static_cast<size_t>(size);

  meterName->text = FormatText("{0} - {1}/{2}", pack->FullTitle(), progress, size);
  meterName->object->SetActive(!chapterCompleted);
  meterCanvasGroup->alpha = 0;
  progressMeter->target = 1;
  progressMeter->SetCurrent(0);
  // Coins before the current chapter are hidden. The one at the tick just reached stays on when a
  // chapter is completed, because the wave below still has to lift it and fade it out.
  for (size_t i = 0; i < meterCoins.size(); i++)
    meterCoins[i]->SetActive(static_cast<int>(i) >= CategoryPacksManager::GetCurrentChapter() ||
                             (chapterCompleted && i + 1 == reached));

  Sequence wave(this);
  for (size_t i = 0; i < meterTicks.size(); i++) {
    meterTicks[i]->SetActive(i < reached);
    meterTicks[i]->transform.SetLocalScale(3.f);
    auto* tick = meterTicks[i]->GetOrAdd<CanvasGroup>();
    tick->alpha = 0;
    // This also guards the division by part below: at zero progress no tick is reached, so that
    // line doesn't run.
    if (i >= reached) continue;
    float at = static_cast<float>(i + 1) / static_cast<float>(meterTicks.size()) * partsPerSecond / part;
    wave.Insert(at, FadeTo(tick, 1, 0.001f));
    wave.Insert(at, ScaleTo(tick, 1, 0.3f).Ease(Ease::BackOut));
    if (!chapterCompleted || i + 1 != reached || i >= meterCoins.size()) continue;
    auto& coin = meterCoins[i];
    wave.Insert(at, FadeTo(coin->GetOrAdd<CanvasGroup>(), 0, 0.25f).Delay(0.1f));
    wave.Insert(at, AnchoredMoveTo(coin, coin->transform.AnchoredPosition() + Vec2{0, 30}, 0.4f));
  }

  Sequence run(this);
  run.Interval(startDelay).Append(FadeTo(meterCanvasGroup, 1, 0.5f)).Interval(0.2f);
  // The bar fills at a steady pace of 0.8 of its length per second, so a pack that is half done
  // takes 0.625 seconds.
  run.Append(Tween::To(
                 progressMeter.get(), 0.f, [bar = progressMeter.get()](float to) { bar->SetCurrent(to); }, part,
                 part / partsPerSecond)
                 .Ease(Ease::Linear))
      .Join(wave);
  // Rounding down keeps reached below the number of ticks until the last level is done, so the
  // closing words and the punch wait for a full pack.
  if (reached == meterTicks.size())
    run.Call([this] { meterName->text = Localization::Localize("category_complete_e_upper", "CATEGORY COMPLETE!"); })
        .Append(PunchScale(goalImage, 0.3f, {.strength = {0.25f, 0.25f, 0}}));
  run.Call(std::move(onComplete));
}

// Only the alpha changes; the object stays active.
void CategoryPackProgressMeter::Hide(float seconds) { FadeTo(meterCanvasGroup, 0, seconds); }

void CategoryPackProgressMeter::Describe(Members<CategoryPackProgressMeter>& m) {
  using M = CategoryPackProgressMeter;
  m.field("meterCanvasGroup", &M::meterCanvasGroup)
      .field("progressMeter", &M::progressMeter)
      .field("meterName", &M::meterName)
      .field("goalImage", &M::goalImage)
      .field("meterCoins", &M::meterCoins)
      .field("meterTicks", &M::meterTicks);
}
REGISTER(CategoryPackProgressMeter, Component);
