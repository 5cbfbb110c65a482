#pragma once

#include "core/scenes/SceneType.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/motion/Particles.h"

// The warm light around the screen that grows with a word streak. While the player thinks it stands still, so that it
// costs nothing.
class GoldenPearsEffectController : public MonoSingleton<GoldenPearsEffectController> {
 public:
  void PlayEffects(int streak);
  void StopEffects();
  void FadeEffects();  // the streak ends well, with its level

  static void Describe(Members<GoldenPearsEffectController>& m);

 private:
  void InitMonoSingleton() override;
  void Start() override;
  void Update() override;
  void SizeChanged() override;
  void Move();
  void Rest();
  void OnScene(SceneType type, bool here);

  Ref<SceneObject> effectParent;
  Ref<CanvasGroup> borderGlow, starTexture;
  std::vector<Ref<Particles>> borderParticles;

  int level = 0;         // 0 at rest, 10 at most
  float starSpeed = 0;   // degrees a second
  bool covered = false;  // by another scene
};
