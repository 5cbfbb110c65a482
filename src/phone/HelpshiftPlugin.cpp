/*
 * Connects the game to the help desk. Init starts it with the configured keys, and its result is
 * kept in initialized, which the other public methods check first, so calls before a successful
 * start do nothing. What is known of the player is sent at the start and again before each screen
 * opens, so that the staff see the present state.
 */
#include "phone/HelpshiftPlugin.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "device/DeviceIdPlugin.h"
#include "device/DeviceProperties.h"
#include "device/HelpDesk.h"
#include "engine/storage/Store.h"
#include "player/Player.h"
#include "tracking/TrackingComponent.h"

// By these the staff sort what comes in.
static Json Tags() {
  // Each tag is either there or not: a reward_watcher of 1 and one of 50 both give just "watcher".
  Json tags = Json::Array();
  if (App::Player().totalPurchased > 0) tags.Add("purchaser");
  if (Store::GetInt("reward_watcher") >= 1) tags.Add("watcher");
  if (Store::GetInt("engine_crashed") >= 1) tags.Add("engine_crashed");
  return tags;
}

// Registers Init at program start, so no other code here has to call it.
static const TrackingBegins begins(&HelpshiftPlugin::Init);

void HelpshiftPlugin::Init() {
  const ApplicationConfig& config = App::Configuration().appConfig;
  // A key that isn't configured is passed on as an empty string, and the answer from Start decides
  // whether the rest of Init runs.
  auto key = [&](const char* name) { return config.Key(name).value_or(""); };
  initialized = HelpDesk::Start(key("helpshiftApiKey"), key("helpshiftDomainName"), key("helpshiftAppId"));
  if (!initialized) return;
  UpdateMetadata();
  HelpDesk::LogIn(App::Player().uuid);
}

// Sends a snapshot, which doesn't follow the player's level or tags by itself.
void HelpshiftPlugin::UpdateMetadata() {
  if (!initialized) return;
  const Player& player = App::Player();
  HelpDesk::SetMetadata(Json::Object({{"supportId", player.support},
                                      {"deviceId", player.uuid},
                                      {"gameVersion", DeviceIdPlugin::GetClientVersion()},
                                      {"osVersion", DeviceProperties::Platform()},
                                      {"deviceType", DeviceProperties::DeviceModel()},
                                      {"currencies", ""},
                                      {"level", std::to_string(App::Title().PlayerLevel())},
                                      {"hs-tags", Tags()}}));
}

// Opening it pauses the game, and the end of this stay tells why.
void HelpshiftPlugin::ShowSupport() {
  if (!initialized) return;
  UpdateMetadata();
  TrackingComponent::SetCurrentIntent(TrackingComponent::AppPauseIntent::HelpShift);
  HelpDesk::ShowConversation();
}

void HelpshiftPlugin::ShowFAQs() {
  if (!initialized) return;
  UpdateMetadata();
  // Set before the answers open, so that the reason is already there when the game pauses.
  TrackingComponent::SetCurrentIntent(TrackingComponent::AppPauseIntent::HelpShift);
  HelpDesk::ShowAnswers();
}

// True means the token was handed on. False means the help desk isn't started or the phone has no
// token yet, so the caller can try again later.
bool HelpshiftPlugin::UpdateDeviceToken() {
  std::string token = DeviceProperties::NotificationToken();
  if (!initialized || token.empty()) return false;
  HelpDesk::RegisterToken(token);
  return true;
}

void HelpshiftPlugin::HandleRemoteNotification(const std::string& payload) {
  // A message that comes before the start is dropped, not kept for later.
  if (initialized) HelpDesk::TakeReply(payload);
}
