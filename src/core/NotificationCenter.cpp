/*
 * Delivers named posts to the components registered under that name, through one board object that
 * outlives the scenes. The static calls fetch the board, which is made on first use, and do
 * nothing when there is none. Each name has a shared list of observers with a count of removals,
 * by which a running post corrects its position when handlers change the list.
 */
#include "core/NotificationCenter.h"

#include <unordered_set>

#include "engine/app/Application.h"
#include "engine/objects/Scene.h"

CallbackList<const Notification&> NotificationCenter::posted;

namespace {
Ref<NotificationCenter> defaultCenter;
Ref<SceneObject> objectContainer;
}  // namespace

NotificationCenter* NotificationCenter::DefaultCenter() {
  if (!defaultCenter && !Application::IsQuitting()) {
    objectContainer = SceneObject::Create("Default Notification Center");
    defaultCenter = objectContainer->Add<NotificationCenter>();
    objectContainer->Survive();
  }
  return defaultCenter.get();
}

void NotificationCenter::AddObserver(Component* observer, std::string_view name) {
  NotificationCenter* center = DefaultCenter();
  if (!center || name.empty()) return;
  auto& observers = center->notifications[std::string(name)];
  if (!observers) observers = std::make_shared<Observers>();
  // Registering twice keeps the first place in the order.
  if (std::find(observers->list.begin(), observers->list.end(), observer) == observers->list.end())
    observers->list.push_back(observer);
}

void NotificationCenter::RemoveObserver(Component* observer, std::string_view name) {
  NotificationCenter* center = DefaultCenter();
  if (!center) return;
  auto entry = center->notifications.find(name);
  if (entry == center->notifications.end()) return;
  Observers& observers = *entry->second;
  observers.removed += std::erase(observers.list, observer);
  if (observers.list.empty()) center->notifications.erase(entry);
}

void NotificationCenter::PostNotification(Component* sender, std::string name, Notification::Data data) {
  if (NotificationCenter* center = DefaultCenter()) center->Post({sender, std::move(name), std::move(data)});
}

void NotificationCenter::PostNotificationDelayed(Component* sender, std::string name, Notification::Data data,
                                                 float delay) {
  if (NotificationCenter* center = DefaultCenter())
    center->PostLater({sender, std::move(name), std::move(data)}, delay);
}

// Handlers may add and remove observers. Whoever comes meanwhile still hears this post; nobody hears it twice, and
// nobody misses it because an earlier one left.
void NotificationCenter::Post(const Notification& notification) {
  posted.Run(notification);
  auto entry = notifications.find(notification.name);
  if (entry == notifications.end()) return;
  // A handler may remove the last observer, which erases the map entry; this pointer keeps the
  // list alive until the loop is done.
  std::shared_ptr<Observers> observers = entry->second;
  std::unordered_set<const Component*> told;
  for (size_t i = 0; i < observers->list.size();) {
    Component* observer = observers->list[i].get();
    size_t removedBefore = observers->removed;
    if (observer && told.insert(observer).second && !observer->object->Send(notification.name, notification))
      Log::Error(observer->object->Path() + " observes " + notification.name + " but has no handler of that name");
    // One step on, less the entries removed meanwhile: at i = 1 with one gone, 2 - 1 = 1, where
    // the next entry may have slid. If the removed one stood further back, an entry comes up again
    // and "told" skips it. The minimum keeps the index from falling below 0.
    i = i + 1 - std::min(i + 1, observers->removed - removedBefore);
  }
  // Dead references are counted as removals too, since an outer post may still be walking this
  // list.
  observers->removed += std::erase_if(observers->list, [](auto& observer) { return !observer; });
}

// Taken by value, so that the notification lives on in the coroutine while it waits.
Routine NotificationCenter::PostLater(Notification notification, float delay) {
  co_await Seconds{delay};
  Post(notification);
}

void NotificationCenter::Created() {
  RemoveStray();
  // Checked again after each load, as a stray may have come before the board was made.
  if (!object->IsDoomed()) Scenes::loaded.Add(this, &NotificationCenter::RemoveStray);
}

// One that a scene brings along never becomes the board.
void NotificationCenter::RemoveStray() {
  if (objectContainer && objectContainer != object) object->Destroy();
}

REGISTER(NotificationCenter, Component);
