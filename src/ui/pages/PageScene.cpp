/*
 * Loads a page's scene on top of the others and takes it away again. Created fades the page in and
 * then switches off the cameras below; Leave brings them back, fades out and ends in Unload. The
 * flags leaving and unloaded let each of these two steps happen once, however many taps, back keys
 * or fades ask for it.
 */
#include "ui/pages/PageScene.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/input/Pointer.h"
#include "engine/motion/Fades.h"
#include "engine/objects/Scene.h"
#include "ui/backkey/DeviceKeypressManager.h"
#include "ui/fitting/CameraManagerPane.h"

void PageScene::Open(SceneType type) {
  static std::shared_ptr<SceneOperation> opening;
  std::string name = App::Title().GetThemedSceneName(type);
  // Shared by all types: while one page is loading, a request for another is dropped, not queued.
  if (opening && !opening->done) return;
  for (PageScene* page : Objects::All<PageScene>())
    if (page->type == type) {
      if (!page->leaving) return;
      page->Unload();  // a new one takes its place
    }
  opening = Scenes::Load(name, Scenes::Mode::Additive);
}

bool PageScene::IsAnyOpen() { return !Objects::All<PageScene>().empty(); }

void PageScene::Created() {
  PageOpened::Run(object);
  CameraManagerPane::Instance()->TakeCameraStateSnapshot();
  auto* group = object->GetOrAdd<CanvasGroup>();
  group->alpha = 0;
  // The cameras below stay on during the fade, as they are still seen through the page. If Leave
  // came first, it has restored them already, and this must not switch them off again.
  FadeTo(group, 1, 0.2f).OnComplete(this, [this] {
    if (!leaving) CameraManagerPane::Instance()->DisableSnapshottedCameras();
  });
}

void PageScene::Enabled() {
  DeviceKeypressManager::AddBackAction({this, &PageScene::Leave});
  Answer();
}
void PageScene::Disabled() { DeviceKeypressManager::RemoveBackAction({this, &PageScene::Leave}); }

// The second tap of a quick finger was meant for the button that led here.
Routine PageScene::Answer() {
  auto* group = object->Get<CanvasGroup>();
  group->interactable = false;
  co_await Seconds{0.4f};
  co_await Until{[] { return !Pointer::IsHeld(); }};
  // Leave may have been called during the waits, for instance by the back key; the page then stays
  // locked.
  group->interactable = !leaving;
}

void PageScene::Leave() {
  if (std::exchange(leaving, true)) return;
  CameraManagerPane::Instance()->RestoreCameraStateSnapshot();
  auto* group = object->Get<CanvasGroup>();
  group->interactable = false;
  FadeTo(group, 0, 0.15f).OnComplete(this, &PageScene::Unload);
}

void PageScene::Unload() {
  if (!std::exchange(unloaded, true)) Scenes::Unload(App::Title().GetThemedSceneName(type));
}

// Where another scene has taken the place of all.
void PageScene::Destroyed() {
  if (!leaving && CameraManagerPane::InstanceExists()) CameraManagerPane::Instance()->RestoreCameraStateSnapshot();
}

void PageScene::Describe(Members<PageScene>& m) {
  m.field("type", &PageScene::type).handler("Leave", &PageScene::Leave);
}
REGISTER(PageScene, Component);
