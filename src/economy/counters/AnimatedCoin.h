#pragma once

#include "economy/counters/GridCoinCollectAnimation.h"
#include "engine/interface/Image.h"
#include "engine/motion/Particles.h"

// One coin on its way to the balance. It sparkles once before it sets out and bursts where it arrives.
class AnimatedCoin : public Component {
 public:
  void Reset(GridCoinCollectAnimation* grid);  // for another run
  void PlaySparkle(float delay);
  void HideCoin();  // it has arrived

  static void Describe(Members<AnimatedCoin>& m);

 private:
  void Created() override;
  Routine Sparkle(float delay);

  Ref<Particles> particles;
  Vec2 lifetime;  // as the template has them
  Color color;
  Ref<Image> image;
  Ref<GridCoinCollectAnimation> grid;
};
