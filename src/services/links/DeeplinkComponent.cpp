#include "services/links/DeeplinkComponent.h"

#include <algorithm>
#include <stdexcept>

#include "core/app/App.h"
#include "device/Analytics.h"
#include "engine/log/Log.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "services/links/DeeplinkDelegate.h"
#include "services/links/DeeplinkPlugin.h"
#include "social/accounts/FacebookPlugin.h"

namespace {
const FacebookLinkCame follows([](const std::string& url) {
  if (auto* links = App::GetComponent<DeeplinkComponent>()) links->CheckForDeeplinkUrl(url, DeeplinkSource::Facebook);
});

constexpr const char* usedKeys = "onetimekeys";       // each behind a comma
constexpr const char* followedKey = "deeplink_done";  // the device has not been told yet

// A web address has the action as "g", a friend's quiz as "c", or else as its first folder; one of the game's own has it
// right behind the scheme.
std::string ActionIn(const std::string& url) {
  size_t colon = std::min(url.find("://"), url.size());
  bool isWeb = Strings::Lower(url.substr(0, colon)).find("http") != std::string::npos;
  std::string rest = url.substr(std::min(colon + 3, url.size()));
  rest = rest.substr(0, rest.find('#'));
  size_t end = std::min(rest.find('?'), rest.size());
  if (isWeb && end < rest.size())
    for (const std::string& value : Strings::Split(rest.substr(end + 1), "&"))
      if ((value.starts_with("g=") || value.starts_with("c=")) && value.size() > 2) return value.substr(2);
  std::vector<std::string> parts = Strings::Split(rest.substr(0, end), "/", false);
  size_t place = isWeb ? 1 : 0;
  return place < parts.size() ? parts[place] : "";
}

void UseUp(const std::string& key) {
  if (key.empty()) return;
  std::string used = Store::GetText(usedKeys);
  if ((used + ",").find("," + key + ",") != used.npos) throw std::invalid_argument("it was used before");
  Store::SetText(usedKeys, used + "," + key);
}
}  // namespace

DeeplinkComponent::DeeplinkComponent(std::string gameName, std::string gameObjectName)
    : AppComponent(std::move(gameName), std::move(gameObjectName)),
      listener(SceneObject::Create("DeeplinkDelegate")->Add<DeeplinkDelegate>()) {
  listener->links = this;
}

void DeeplinkComponent::OnApplicationPause(bool pauseStatus) {
  if (!pauseStatus && listener) listener->QueryDeeplinkComponent();
}

// By its text the device never takes it for a reminder, which has no identifier at all.
void DeeplinkComponent::CheckForDeeplinkUrl(const std::string& url, DeeplinkSource source) {
  DeeplinkAction action(ActionIn(url));
  if (action.identifier.empty()) action.identifier = action.encodedAction;
  Enqueue(std::move(action), source);
  if (listener) listener->QueryDeeplinkComponent();
}

void DeeplinkComponent::CheckForNormalDeeplink() {
  DeeplinkAction action(DeeplinkPlugin::GetAction());
  DeeplinkSource source = DeeplinkSource::PlainDeeplink;
  if (std::string data = DeeplinkPlugin::GetNotificationData(); !action.IsValidAction() && !data.empty()) {
    action.decodedAction = data;
    source = DeeplinkSource::LPNs;
  }
  // The game has died between the two steps of SetConsumed.
  std::string followed = Store::GetText(followedKey);
  if (!followed.empty()) Store::Delete(followedKey);
  if (!followed.empty() && followed == action.decodedAction)
    return DeeplinkPlugin::NotifyActionConsumed(action.identifier);
  Enqueue(std::move(action), source);
}

void DeeplinkComponent::Enqueue(DeeplinkAction action, DeeplinkSource source) {
  if (!action.IsValidAction()) return DeeplinkPlugin::NotifyActionConsumed(action.identifier);
  if (std::ranges::find(waiting, action.identifier, &DeeplinkAction::identifier) != waiting.end()) return;
  action.source = source;
  waiting.push_back(std::move(action));
}

std::optional<DeeplinkContent> DeeplinkComponent::Next() {
  CheckForNormalDeeplink();
  while (!waiting.empty()) {
    try {
      DeeplinkContent content(waiting.front());
      UseUp(content.oneTimeKey);
      return content;
    } catch (const std::invalid_argument& reason) {
      Log::Info("refused the link " + waiting.front().decodedAction + ": " + reason.what());
      SetConsumed();
    }
  }
  return {};
}

// What the link has brought is stored before the device forgets it, and with it that this has happened: a link without
// a key would pay again if the game died in between.
void DeeplinkComponent::SetConsumed() {
  Store::SetText(followedKey, waiting.front().decodedAction);
  Store::Flush();
  DeeplinkPlugin::NotifyActionConsumed(waiting.front().identifier);
  Store::Delete(followedKey);
  waiting.pop_front();
}

void DeeplinkPlugin::SendDeferredLinkToAdjust() {
  Attribution::AskForLink([](const std::string& url) {
    if (auto* links = App::GetComponent<DeeplinkComponent>()) links->CheckForDeeplinkUrl(url, DeeplinkSource::Adjust);
  });
}
