#pragma once

#include <deque>

#include "core/app/AppComponent.h"
#include "engine/objects/Ref.h"
#include "services/links/DeeplinkContent.h"

class DeeplinkDelegate;

// Takes in links: those that the game was opened by, the data of reminders that were tapped, and those that other
// services hand over. They are followed one after another.
class DeeplinkComponent : public AppComponent {
 public:
  DeeplinkComponent(std::string gameName, std::string gameObjectName);
  bool RunInMainThread() const override { return true; }
  void OnApplicationPause(bool pauseStatus) override;

  void CheckForDeeplinkUrl(const std::string& url, DeeplinkSource source);  // where the address has an action

  // The next one to follow; what isn't worth it goes. It comes again until it is reported as followed.
  std::optional<DeeplinkContent> Next();
  void SetConsumed();
  bool HasMore() const { return !waiting.empty(); }

 private:
  void CheckForNormalDeeplink();
  void Enqueue(DeeplinkAction action, DeeplinkSource source);

  std::deque<DeeplinkAction> waiting;
  Ref<DeeplinkDelegate> listener;
};
