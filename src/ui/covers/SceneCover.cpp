#include "ui/covers/SceneCover.h"

#include "engine/objects/Scene.h"

void SceneCover::Enabled() { Scenes::loaded.Add(this, &SceneCover::OnLevelFinishedLoading); }
void SceneCover::Disabled() { Scenes::loaded.Remove(this, &SceneCover::OnLevelFinishedLoading); }

void SceneCover::GotoScene(const std::string& sceneName) {
  if (IsBusy()) return;
  Prepare();
  FadeOut(Action(this, [=, this] { LoadScene(sceneName); }));
}

void SceneCover::Guard(bool changing) {
  isGuarding = changing;
  if (changing) Prepare();
  SetBlocking(changing);
}

// A scene that cannot be loaded leaves the present one, which then comes back into view.
Routine SceneCover::LoadScene(std::string sceneName) {
  isLoadingScene = true;
  auto load = Scenes::Load(std::move(sceneName));
  co_await Until{[=] { return load->done; }};
  co_await NextFrame{};  // making the scene takes a moment, which would be missing from the fade
  isLoadingScene = false;
  FadeIn();
}

// Scenes can also change without this cover. It then fades out only if it is visible.
void SceneCover::OnLevelFinishedLoading() {
  if (!isLoadingScene && Opacity() > 0) FadeIn();
}

void SceneCover::FadeOut(Action onComplete) {
  if (isFading) return;
  SetBlocking(true);
  Fade(1, std::move(onComplete));
}

void SceneCover::FadeIn(Action onComplete) {
  if (isFading) return;
  Fade(0, Action(this, [=, this] {
         SetBlocking(false);
         onComplete();
       }));
}

void SceneCover::Fade(float opacity, Action onComplete) {
  isFading = true;
  Tween::To(
      this, Opacity(), [this](float value) { SetOpacity(value); }, opacity, 0.2f)
      .OnComplete(this, [=, this] {
        isFading = false;
        onComplete();
      });
}
