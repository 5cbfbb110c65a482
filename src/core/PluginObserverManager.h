#pragma once

#include <map>
#include <string>
#include <vector>

// What wraps an outside service derives from it, and so tells the debug panel how that is doing.
class PluginObserver {
 public:
  enum class Type { Tracker, AdNetwork, TrackerAndAdNetwork, PurchaseBridge };

  PluginObserver();
  virtual ~PluginObserver();
  PluginObserver(const PluginObserver&) = delete;

  virtual Type GetType() const = 0;
  virtual std::string PluginName() const = 0;
  virtual std::string ErrorMessage() const = 0;
  virtual bool IsWorking() const = 0;
  virtual bool IsInitialized() const = 0;
};

class PluginObserverManager {
 public:
  static const std::vector<PluginObserver*>& Observers() { return observers; }
  static std::map<std::string, std::string> Status(PluginObserver::Type type);  // what those of that type say, by name

 private:
  friend PluginObserver;
  static inline std::vector<PluginObserver*> observers;
};
