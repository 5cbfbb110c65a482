/*
 * Drives a glow, a turning star and rising sparks from the length of a word streak. PlayEffects
 * sets `level`, from which Move derives the speed of star and sparks; after a few seconds Rest
 * halts them, while the glow stays lit. The next swipe calls Move again through "OnDragBegin".
 * StopEffects and FadeEffects both return `level` to 0, which keeps later swipes from waking the
 * effect.
 */
#include "play/pears/GoldenPearsEffectController.h"

#include "core/NotificationCenter.h"
#include "core/scenes/SceneDictator.h"
#include "engine/motion/Fades.h"
#include "engine/time/Time.h"

namespace {
// For each level. The last one is reached with the eleventh word.
constexpr int highestLevel = 10;
constexpr float firstGlow = 0.8f, moreGlow = 0.02f, particlesASecond = 6, starDegreesASecond = 20;
constexpr float starAlpha = 0.77f;
constexpr float fadeTime = 0.5f, secondsUntilRest = 4;
}  // namespace

void GoldenPearsEffectController::InitMonoSingleton() {
  auto& scenes = *SceneDictator::Instance();
  scenes.onSceneLoaded.Add(Callback<SceneType>(this, [this](SceneType type) { OnScene(type, true); }));
  scenes.onSceneUnloaded.Add(Callback<SceneType>(this, [this](SceneType type) { OnScene(type, false); }));
  NotificationCenter::AddObserver(this, "OnDragBegin");
}

void GoldenPearsEffectController::Start() {
  borderGlow->alpha = 0;
  starTexture->alpha = 0;
  effectParent->SetActive(false);
  SizeChanged();
}

// The sparks rise over the whole height.
void GoldenPearsEffectController::SizeChanged() {
  for (auto& sparks : borderParticles) sparks->area.y = transform().Size().y;
}

void GoldenPearsEffectController::PlayEffects(int streak) {
  if (streak <= 1) return StopEffects();
  // A streak of 3 is level 2: the glow goes to 0.8 + 2 * 0.02 = 0.84, the star turns 40 degrees a
  // second and 12 sparks a second rise. Level 10 brings the glow to exactly 1.
  level = std::min(streak - 1, highestLevel);
  effectParent->SetActive(!covered);
  // A fade that still runs would go on writing the same alpha as the new one.
  Tweens::Kill(borderGlow.get());
  FadeTo(borderGlow, firstGlow + moreGlow * float(level), fadeTime);
  FadeTo(starTexture, starAlpha, fadeTime);
  Move();
}

void GoldenPearsEffectController::StopEffects() {
  level = 0;
  Rest();
  effectParent->SetActive(false);
  Tweens::Kill(borderGlow.get());
  Tweens::Kill(starTexture.get());
  borderGlow->alpha = 0;
  starTexture->alpha = 0;
}

void GoldenPearsEffectController::FadeEffects() {
  level = 0;
  // The sparks end at once, while the light takes a second to go. The parent therefore stays
  // active here.
  Rest();
  for (auto& light : {borderGlow, starTexture}) {
    Tweens::Kill(light.get());
    FadeTo(light, 0, 2 * fadeTime);
  }
}

// Also called when the player starts the next swipe.
void GoldenPearsEffectController::Move() {
  if (level == 0) return;
  starSpeed = starDegreesASecond * float(level);
  for (auto& sparks : borderParticles) {
    // The rate is for all emitters together, so each gets its share. One that already runs is only
    // given the new rate.
    sparks->rate = particlesASecond * float(level) / float(borderParticles.size());
    if (!sparks->IsEmitting()) sparks->Play();
  }
  // Each swipe starts the countdown afresh; an older call would halt the motion too early.
  CancelCalls("Rest");
  CallLater("Rest", secondsUntilRest);
}

void GoldenPearsEffectController::Rest() {
  CancelCalls("Rest");
  starSpeed = 0;
  for (auto& sparks : borderParticles) sparks->Stop();
}

void GoldenPearsEffectController::Update() {
  if (starSpeed == 0) return;
  Transform& star = starTexture->transform();
  star.SetLocalRotation(star.LocalRotation() - starSpeed * Time::delta);
}

void GoldenPearsEffectController::OnScene(SceneType type, bool here) {
  if (type != SceneType::Leagues && type != SceneType::Store) return;
  covered = here;
  // `level` is kept while covered, so a streak's light returns when the covering scene is
  // unloaded.
  effectParent->SetActive(level > 0 && !covered);
}

void GoldenPearsEffectController::Describe(Members<GoldenPearsEffectController>& m) {
  using C = GoldenPearsEffectController;
  m.field("effectParent", &C::effectParent)
      .field("borderGlow", &C::borderGlow)
      .field("starTexture", &C::starTexture)
      .field("borderParticles", &C::borderParticles)
      .handler("OnDragBegin", &C::Move)
      .handler("Rest", &C::Rest);
}
REGISTER(GoldenPearsEffectController, Component);
