#include "ui/windows/MRFWindowManager.h"

#include "core/config/CompanyDevices.h"
#include "core/scenes/SceneDictator.h"
#include "engine/time/Time.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Format.h"
#include "ui/windows/DuePopup.h"

namespace {
constexpr const char* noOperations = "\n-= operations history =-<size=9>";

bool Usable(const Ref<Component>& window) {
  if (!window || window->IsDoomed()) return false;
  MRFWindow* base = window->object->Get<MRFWindow>();
  return !base || (base->shared && !base->IsLeaving());
}
}  // namespace

void WindowQueue::Observe() {
  ClearOps();
  NotificationCenter::AddObserver(this, "OnWGWindowClosed");
}

// A window that is leaving is not reused, since whoever closed it relies on its end, nor is one that holds somebody's
// message. A new one is made.
Component* WindowQueue::GetWindow(std::string_view windowClass) {
  const ClassInfo* info = ClassInfo::Find(windowClass);
  if (!info || !prefabsFromFolder || IsDoomed()) {
    if (!info) Log::Error("There is no window " + std::string(windowClass));
    return nullptr;
  }
  Ref<Component>& known = windows[info];
  if (Usable(known)) return known.get();
  if (known && !known->IsDoomed()) known->object->Get<MRFWindow>()->dontDestroyOnDisable = false;

  known = prefabsFromFolder->LoadStrictlyTypeNamedPrefab(info->name);
  if (known && !Usable(known)) known = prefabsFromFolder->LoadStrictlyTypeNamedPrefab(info->name, true);
  if (known && !known->object->Get<MRFWindow>()) known->object->Add(*ClassInfo::Find(MyWindowType()));
  return known.get();
}

Component* WindowQueue::ShowPaneMonolith(std::string_view windowClass, bool showNext) {
  Component* window = GetWindow(windowClass);
  if (!window) return nullptr;
  if (std::find(paneWindowQueue.begin(), paneWindowQueue.end(), window->object) == paneWindowQueue.end()) {
    if (!showNext) AddOp("enqueueing " + window->object->name, "#23D5F5");
    auto place = showNext ? paneWindowQueue.begin() + (currentWindow ? 1 : 0) : paneWindowQueue.end();
    paneWindowQueue.insert(place, window->object);
    if (MRFWindow* base = window->object->Get<MRFWindow>()) base->unasked = DuePopup::isShowing;
  }
  if (!currentWindow) {
    ShowWindow();
    if (currentWindow) WindowStateChanged(true);
  }
  return window;
}

// Windows that were destroyed or closed before their turn.
void WindowQueue::DropDead() {
  std::erase_if(paneWindowQueue, [](const Ref<SceneObject>& window) {
    if (!window || window->IsDoomed()) return true;
    MRFWindow* base = window->Get<MRFWindow>();
    return base && base->IsLeaving();
  });
}

void WindowQueue::ShowWindow() {
  DropDead();
  if (paneWindowQueue.empty()) return;
  AddOp("show window...", "#E973EE");
  currentWindow = paneWindowQueue.front();
  SceneObject& window = *currentWindow;
  window.SetSiblingIndex(window.Parent()->Children().size());  // before those that still leave
  window.SetActive(true);
  if (currentWindow != &window) return window.SetActive(false);  // it has closed itself: nobody needs to see it leave
  AddOp("activating " + window.name, "#E9991D");
  MRFWindowSetting* setting = window.Get<MRFWindowSetting>();
  using Background = MRFWindowSetting::Background;
  Background background = setting ? setting->backgroundType : Background::Darken;
  if (backgroundHandler) backgroundHandler->Show(background);
  window.Get<MRFWindow>()->Setup(setting);
  if (currentWindow != &window) return;
  onWindowOpened.Run(background == Background::Exclusive || background == Background::BlurExclusive);
}

// Every family gets this notification, and some windows post it twice. Only the first one for a window of this family
// counts.
void WindowQueue::OnWGWindowClosed(const Notification& notification) {
  SceneObject* closed = notification.sender ? notification.sender->object : nullptr;
  auto entry = std::find(paneWindowQueue.begin(), paneWindowQueue.end(), closed);
  if (!closed || entry == paneWindowQueue.end() || IsDoomed()) return;
  AddOp("window closed " + closed->name, "#D7F377");
  paneWindowQueue.erase(entry);
  if (currentWindow != closed) return;
  currentWindow = nullptr;
  onWindowClosed.Run();
  if (currentWindow) return;  // a listener has opened the next one
  ShowWindow();
  if (!currentWindow) Idle();
}

void WindowQueue::Idle() {
  WindowStateChanged(false);
  if (backgroundHandler) backgroundHandler->Show(MRFWindowSetting::Background::Unblocked);
}

void WindowQueue::CloseCurrentWindow() {
  if (currentWindow) MRFWindow::Close(*currentWindow, false);
}

void WindowQueue::CloseAllWindows() {
  paneWindowQueue.clear();
  Ref<SceneObject> window = std::exchange(currentWindow, {});
  if (window) MRFWindow::Close(*window, false);
  if (!currentWindow) Idle();
}

bool WindowQueue::ShowingWindow(std::string_view windowClass) const {
  return currentWindow && currentWindow->name == windowClass;
}

MRFWindowSetting* WindowQueue::GetCurrentWindowSetting() const {
  return currentWindow ? currentWindow->Get<MRFWindowSetting>() : nullptr;
}

int WindowQueue::GetActiveAndQueuedWindowCount() const {
  return int(std::ranges::count_if(paneWindowQueue, [](auto& window) { return window && !window->IsDoomed(); }));
}

void WindowQueue::AddOp(const std::string& info, std::string_view color) {
  if (!CompanyDevices::Instance().CompanyDevice()) return;
  debugOps += FormatText("\n<color={0}>{1}: {2}</color>", color, Time::running, info);
}

void WindowQueue::ClearOps() { debugOps = noOperations; }

std::string WindowQueue::DebugQueuedWindows() const {
  std::string text =
      "<color=#F37CBE>Current Screen Id: " + std::string(EnumNames::Of(SceneDictator::GetActiveSceneType())) +
      "</color>\n MRFWindowManager Queued Windows:<color=#B5DB11>\n";
  for (const Ref<SceneObject>& window : paneWindowQueue)
    if (window) text += window->name + "\n";
  return text + "</color>" + debugOps + "\n\n\n</size>{end of log}\n\n\n";
}

void WindowQueue::Describe(Members<WindowQueue>& m) {
  m.field("prefabsFromFolder", &WindowQueue::prefabsFromFolder)
      .field("backgroundHandler", &WindowQueue::backgroundHandler)
      .handler("OnWGWindowClosed", &WindowQueue::OnWGWindowClosed);
}
REGISTER(WindowQueue, Component);
