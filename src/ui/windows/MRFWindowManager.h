#pragma once

#include <deque>
#include <map>

#include "core/NotificationCenter.h"
#include "core/resources/PrefabsFromFolder.h"
#include "core/singletons/MonoSingleton.h"
#include "ui/windows/MRFWindow.h"
#include "ui/windows/WGWindowBackgroundHandler.h"
#include "ui/windows/WindowManager.h"

// The windows of one family: one is on the screen, the others wait until it closes. There is one window of each class,
// made from the template that is called like it.
class WindowQueue : public Component, public WindowManager {
 public:
  // The window, so that the caller can fill it; none when there is no template for it. One that waits already keeps its
  // place, unless it is not shared.
  template <class Window>
  Window* ShowPaneMonolith(bool showNext = false) {
    return dynamic_cast<Window*>(ShowPaneMonolith(ClassDetail::Of<Window>().name, showNext));
  }
  Component* ShowPaneMonolith(std::string_view windowClass, bool showNext) override;

  // Neither queued nor shown by this.
  template <class Window>
  Window* GetWindow() {
    return dynamic_cast<Window*>(GetWindow(ClassDetail::Of<Window>().name));
  }
  Component* GetWindow(std::string_view windowClass);

  template <class Window>
  bool ShowingWindow() const {
    return ShowingWindow(ClassDetail::Of<Window>().name);
  }
  bool ShowingWindow(std::string_view windowClass) const;
  SceneObject* CurrentWindow() const { return currentWindow.get(); }
  MRFWindowSetting* GetCurrentWindowSetting() const;
  bool HasQueuedWindows() const override { return GetActiveAndQueuedWindowCount() > 0; }
  int GetActiveAndQueuedWindowCount() const;

  void CloseCurrentWindow();
  void CloseAllWindows();

  CallbackList<> onWindowClosed;      // before the next one is shown
  CallbackList<bool> onWindowOpened;  // true when it hides what lies behind it
  void OnWGWindowClosed(const Notification& notification);

  // What happened, for the debug pages.
  std::string DebugQueuedWindows() const;
  const std::string& DebugOperations() const { return debugOps; }
  void ClearOps();

  static void Describe(Members<WindowQueue>& m);

 protected:
  void Observe();
  void ShowWindow();
  void AddOp(const std::string& info, std::string_view color);
  virtual std::string_view MyWindowType() const = 0;  // the family's base; a window without any gets it
  virtual void WindowStateChanged(bool /*anyActiveOrQueuedWindows*/) {}

 private:
  void DropDead();
  void Idle();

  Ref<PrefabsFromFolder> prefabsFromFolder;
  Ref<WGWindowBackgroundHandler> backgroundHandler;
  std::deque<Ref<SceneObject>> paneWindowQueue;  // the shown one comes first
  std::map<const ClassInfo*, Ref<Component>> windows;
  Ref<SceneObject> currentWindow;
  std::string debugOps;
};

// The manager of a family: class WGFlyoutManager : public MRFWindowManager<WGFlyoutManager>. Scenes bring it.
template <class T>
class MRFWindowManager : public MonoSingleton<T, WindowQueue> {
 protected:
  void InitMonoSingleton() override { this->Observe(); }
};
