/*
 * Keeps a list of the living observers, which enter it in their constructor and leave it in their
 * destructor; it does not own them.
 */
#include "core/PluginObserverManager.h"

PluginObserver::PluginObserver() { PluginObserverManager::observers.push_back(this); }
PluginObserver::~PluginObserver() { std::erase(PluginObserverManager::observers, this); }

std::map<std::string, std::string> PluginObserverManager::Status(PluginObserver::Type type) {
  using Type = PluginObserver::Type;
  std::map<std::string, std::string> status;
  for (PluginObserver* observer : observers) {
    Type own = observer->GetType();
    // The combined type answers for both of its halves, but not for PurchaseBridge.
    if (own == type || (own == Type::TrackerAndAdNetwork && type != Type::PurchaseBridge))
      status[observer->PluginName()] = observer->ErrorMessage();
  }
  return status;
}
