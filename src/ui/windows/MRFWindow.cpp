#include "ui/windows/MRFWindow.h"

#include "core/NotificationCenter.h"
#include "engine/controls/Button.h"
#include "engine/input/Pointer.h"
#include "engine/interface/Image.h"
#include "ui/backkey/DeviceKeypressManager.h"
#include "ui/windows/WindowTransitionTween.h"

// Takes swipes, so that they are no taps.
class SwipeTaker : public Component, public DragHandler {};
REGISTER(SwipeTaker, Component);

void MRFWindow::Created() {
  if (tapToCloseOnAwake) SetupTapToClose();
}

void MRFWindow::Setup(const MRFWindowSetting* settings) {
  if (settings) backButtonCanClose = settings->backButtonCanClose;
  if (backButtonCanClose) DeviceKeypressManager::AddBackAction({this, &MRFWindow::CloseWindow});
  onShown();
}

void MRFWindow::IgnoreBack() {
  backButtonCanClose = false;
  DeviceKeypressManager::RemoveBackAction({this, &MRFWindow::CloseWindow});
}

void MRFWindow::Close(SceneObject& window) {
  MRFWindow* base = window.Get<MRFWindow>();
  if (!base) Log::Warning(window.name + " does not have an MRFWindow (or derived) component!");
  if (base && std::exchange(base->leaving, true)) return;
  auto* transition = window.Get<WindowTransitionTween>();
  bool active = window.IsActiveInHierarchy();
  if (transition && active) return transition->TweenOffScreenAndDisable();
  window.SetActive(false);
  if (active && base && !base->IsActiveAndEnabled()) base->Disabled();  // it closes in the step that creates it
}

void MRFWindow::Close(SceneObject& window, bool keep) {
  if (MRFWindow* base = window.Get<MRFWindow>()) base->dontDestroyOnDisable = keep;
  Close(window);
}

void MRFWindow::SetupTapToClose() {
  Image* image = object->GetOrAdd<Image>();
  image->color = Color{1, 1, 1, 0};
  image->takesTaps = true;
  object->GetOrAdd<Button>()->clicked.Add(this, &MRFWindow::CloseWindow);
  object->Add<SwipeTaker>();  // who was still spelling a word hasn't read it
}

// The close action may open further windows, of this class too, and set a new action on them.
void MRFWindow::DoOnCloseAction() { std::exchange(Action_OnClose, {})(); }

void MRFWindow::PostClosed() { NotificationCenter::PostNotification(this, "OnWGWindowClosed"); }

void MRFWindow::Disabled() {
  bool closed = std::exchange(leaving, true);
  DeviceKeypressManager::RemoveBackAction({this, &MRFWindow::CloseWindow});
  DoOnCloseAction();
  if (postOnCloseNotification || !closed) PostClosed();  // a transition has told before that it closes
  if (dontDestroyOnDisable)
    leaving = false;
  else
    object->Destroy();
}

void MRFWindow::Describe(Members<MRFWindow>& m) {
  m.field("postOnCloseNotification", &MRFWindow::postOnCloseNotification)
      .field("dontDestroyOnDisable", &MRFWindow::dontDestroyOnDisable)
      .field("tapToCloseOnAwake", &MRFWindow::tapToCloseOnAwake)
      .field("backButtonCanClose", &MRFWindow::backButtonCanClose)
      .handler("CloseWindow", &MRFWindow::CloseWindow);
}

void MRFWindowSetting::Describe(Members<MRFWindowSetting>& m) {
  m.field("backgroundType", &MRFWindowSetting::backgroundType)
      .field("backButtonCanClose", &MRFWindowSetting::backButtonCanClose);
}

REGISTER(MRFWindow, Component);
REGISTER(MRFWindowSetting, Component);
