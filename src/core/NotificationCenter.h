#pragma once

#include <any>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Component.h"

// What a post hands to every observer.
struct Notification {
  using Data = std::map<std::string, std::any, std::less<>>;

  Ref<Component> sender;  // may be none
  std::string name;
  Data data;

  // An entry of the data, or the fallback when it is missing or of another type.
  template <class T>
  T Get(std::string_view key, T fallback = {}) const {
    auto entry = data.find(key);
    const T* value = entry == data.end() ? nullptr : std::any_cast<T>(&entry->second);
    return value ? *value : fallback;
  }
};

// The message board through which parts that do not know each other talk. A post runs the handler of that name on every
// observer's object before it returns, in the order of registration. The handler takes the Notification or nothing.
class NotificationCenter : public Component {
 public:
  static void AddObserver(Component* observer, std::string_view name);
  static void RemoveObserver(Component* observer, std::string_view name);
  static void PostNotification(Component* sender, std::string name, Notification::Data data = {});
  // After so many seconds of game time.
  static void PostNotificationDelayed(Component* sender, std::string name, Notification::Data data, float delay);

  static CallbackList<const Notification&> posted;  // hears every post before its observers do

  // The one board, made when it is first needed. None once the program ends.
  static NotificationCenter* DefaultCenter();

 private:
  struct Observers {
    std::vector<Ref<Component>> list;
    size_t removed = 0;  // in all, so that a running post notices
  };

  void Created() override;
  void RemoveStray();
  void Post(const Notification& notification);
  Routine PostLater(Notification notification, float delay);

  std::map<std::string, std::shared_ptr<Observers>, std::less<>> notifications;
};
