#pragma once

#include <string>

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"

// Hides how one scene takes the place of another: a cover comes over the old one and leaves the new one. While it is
// there it takes all taps.
class SceneCover : public Component {
 public:
  // Dropped while another change is under way.
  void GotoScene(const std::string& sceneName);
  bool IsBusy() const { return isFading || isLoadingScene || isGuarding; }

  // While scenes change without it, it isn't to be seen, but takes all taps and drops other changes all the same.
  void Guard(bool changing);

  // Neither does anything while a fade runs; its callback is then never called.
  void FadeOut(Action onComplete = {});  // the scene vanishes behind the cover
  void FadeIn(Action onComplete = {});

 protected:
  void Enabled() override;
  void Disabled() override;

  virtual void Prepare() {}
  virtual float Opacity() const = 0;
  virtual void SetOpacity(float value) = 0;
  virtual void SetBlocking(bool value) = 0;

 private:
  void Fade(float opacity, Action onComplete);
  Routine LoadScene(std::string sceneName);
  void OnLevelFinishedLoading();

  bool isFading = false;
  bool isLoadingScene = false;
  bool isGuarding = false;
};
