/*
 * Plays one coin's effects and reports them to its grid, which counts and makes the sounds.
 * Created keeps the particles' own lifetime and colour, because HideCoin halves them for a weaker
 * burst and Sparkle has to restore them on the next run.
 */
#include "economy/counters/AnimatedCoin.h"

#include "engine/objects/SceneObject.h"

void AnimatedCoin::Created() {
  image = object->Get<Image>();
  if (!particles) return;
  lifetime = particles->lifetime;
  color = particles->color;
}

void AnimatedCoin::Reset(GridCoinCollectAnimation* owner) {
  transform().SetLocalPosition({});
  grid = owner;
  if (image) image->SetEnabled(true);
}

void AnimatedCoin::PlaySparkle(float delay) { Sparkle(delay); }

Routine AnimatedCoin::Sparkle(float delay) {
  co_await Seconds{delay};
  if (particles) {
    particles->lifetime = lifetime;
    particles->color = color;
    particles->Play();
  }
  // The grid is told even when there are no particles.
  if (grid) grid->OnSparkle();
}

void AnimatedCoin::HideCoin() {
  // Only the image is hidden; the object stays active so that the burst can play.
  if (image) image->SetEnabled(false);
  if (particles) {
    particles->lifetime = lifetime * 0.5f;
    particles->color = color.WithAlpha(color.a / 2);
    particles->Play();
  }
  if (grid) grid->OnCoinDeposited();
}

void AnimatedCoin::Describe(Members<AnimatedCoin>& m) { m.field("particles", &AnimatedCoin::particles); }

REGISTER(AnimatedCoin, Component);
