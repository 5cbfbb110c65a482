/*
 * Enabling, a loaded scene and the event for deferred data all lead to Execute, each if its switch
 * is on. Execute puts the group at fadeFrom and, after the delay, TweenIt fades it to fadeTo.
 * OnCompletedTween may then open the group to input.
 */
#include "ui/widgets/PaneFadeCanvasGroup.h"

#include "core/app/WordApp.h"
#include "core/scenes/SceneDictator.h"
#include "engine/motion/Fades.h"
#include "engine/objects/SceneObject.h"

void PaneFadeCanvasGroup::Created() {
  // Execute uses the group without a check, so it has to exist before the first trigger.
  group = object->GetOrAdd<CanvasGroup>();
  if (doOnDeferredDataReady) WordApp::deferredGameUIReadyEvent.Add(this, &PaneFadeCanvasGroup::Execute);
  if (SceneDictator* scenes = SceneDictator::Instance())
    scenes->onSceneLoaded.Add(this, &PaneFadeCanvasGroup::SceneLoaded);
}

void PaneFadeCanvasGroup::Enabled() {
  if (runOnEnable) Execute();
}

void PaneFadeCanvasGroup::SceneLoaded(SceneType) {
  // With doOnDeferredDataReady, scenes loaded before the event start nothing; the event itself
  // brings the first fade.
  if (alwaysRunOnSceneLoad || (doOnDeferredDataReady && WordApp::DeferredEventHasFired())) Execute();
}

void PaneFadeCanvasGroup::Execute() {
  // Every call sets the mark, so with runOnce only the first one counts, whichever trigger it came
  // from.
  if (std::exchange(ranAlready, true) && runOnce) return;
  fading.Kill();
  group->alpha = fadeFrom;
  // Drops a delayed start from an earlier call, which would otherwise begin a second fade.
  CancelCalls();
  if (delay != 0)
    CallLater("TweenIt", delay);
  else
    TweenIt();
}

void PaneFadeCanvasGroup::TweenIt() {
  fading = FadeTo(group, fadeTo, duration).Ease(Ease::Linear).OnComplete(this, &PaneFadeCanvasGroup::OnCompletedTween);
}

void PaneFadeCanvasGroup::OnCompletedTween() {
  // These switches only turn input on; when they are off, the group keeps what it had.
  if (setInteractiveOnComplete) group->interactable = true;
  if (setBlocksTapsOnComplete) group->blocksTaps = true;
}

void PaneFadeCanvasGroup::Describe(Members<PaneFadeCanvasGroup>& m) {
  m.field("fadeFrom", &PaneFadeCanvasGroup::fadeFrom)
      .field("fadeTo", &PaneFadeCanvasGroup::fadeTo)
      .field("duration", &PaneFadeCanvasGroup::duration)
      .field("delay", &PaneFadeCanvasGroup::delay)
      .field("runOnce", &PaneFadeCanvasGroup::runOnce)
      .field("runOnEnable", &PaneFadeCanvasGroup::runOnEnable)
      .field("doOnDeferredDataReady", &PaneFadeCanvasGroup::doOnDeferredDataReady)
      .field("alwaysRunOnSceneLoad", &PaneFadeCanvasGroup::alwaysRunOnSceneLoad)
      .field("setInteractiveOnComplete", &PaneFadeCanvasGroup::setInteractiveOnComplete)
      .field("setBlocksTapsOnComplete", &PaneFadeCanvasGroup::setBlocksTapsOnComplete)
      .handler("TweenIt", &PaneFadeCanvasGroup::TweenIt)
      .handler("Execute", &PaneFadeCanvasGroup::Execute);
}
REGISTER(PaneFadeCanvasGroup, Component);
