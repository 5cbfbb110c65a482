/*
 * Takes the autopilot's three events from the TrackerManager and hands each, as a complete record,
 * to the requester on the manager's object. The constructor registers the tracker itself, so it
 * has to stay alive afterwards; InitMonoSingleton keeps it in a static. TrackEvent adds player,
 * device and build to what was reported, and Globals adds the player's summary. Without a manager,
 * a requester or a server the event is dropped.
 */
#include "debug/autopilot/AutopilotTracker.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "debug/Build.h"
#include "debug/autopilot/AutopilotRequester.h"
#include "device/DeviceIdPlugin.h"
#include "device/DeviceProperties.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"
#include "tracking/TrackerManager.h"

namespace {
// These do not wait for a full batch, while breadcrumbs do.
constexpr const char* urgent[] = {"auto_errors", "auto_stop_actions"};

// What the server lists of a player, and how product analytics call the same.
constexpr std::pair<const char*, const char*> summary[] = {
    {"Purchaser", "purchaser"},
    {"Network Purchaser", "Network Purchaser"},
    {"Level", "Level"},
    {"Coins", "coin_balance"},
    {"total_transactions", "total_transactions"},
    {"total_purchase", "total_purchase"},
    {"Golden Ticket Sub Purchases", "Golden Ticket Sub Purchases"},
    {"Silver Ticket Sub Purchases", "Silver Ticket Sub Purchases"},
    {"Goal Extra Words", "Goal Extra Words"},
    {"Goal Use Hints", "Goal Use Hints"},
    {"Goal Golden Currency", "Goal Golden Currency"},
    {"Goal Daily Challenge", "Goal Daily Challenge"},
    {"Goal Twitter Post", "Goal Twitter Post"},
    {"Goal Friend Inviter", "Goal Friend Inviter"},
    {"User IQ", "User IQ"},
    {"Lifetime Books Purchased", "Lifetime Books Purchased"},
    {"Lifetime Books Earned", "Lifetime Books Earned"},
    {"Library Score", "Library Score"},
    {"Library Collections Completed", "Library Collections Completed"},
    {"Lifetime Book Packs Purchased", "Lifetime Book Packs Purchased"},
    {"Total Categories Complete", "Total Categories Complete"},
    {"Total Categories Purchased", "Total Categories Purchased"},
};

Json Globals() {
  Json known = AmplitudePluginHelper::DescribePlayer(), globals = Json::Object();
  // What analytics do not know is left out of the record. The first name is the one sent, the
  // second the one looked up: Coins gets its value from coin_balance.
  for (auto& [name, analytics] : summary)
    if (known.Has(analytics)) globals.Set(name, known[analytics]);
  const PlayerProperties& properties = App::Player().Properties();
  // Unlike the summary above, the next three are set in every record.
  globals.Set("Hacker", App::Player().isHacker);
  globals.Set("Golden Ticket Sub Active", known["Golden Ticket Sub Active"].AsBool());  // a trial is none
  globals.Set("Silver Ticket Sub Active", properties.hasActiveSubscriptionSilver);
  return globals;
}
}  // namespace

// The plugin's id serves from the start; Identify replaces it, and later records carry the new
// one.
AutopilotTracker::AutopilotTracker() : deviceId(DeviceIdPlugin::GetDeviceId()) {
  for (const char* event : {"auto_breadcrumb", "auto_errors", "auto_stop_actions"}) AddEvent(event);
  TrackerManager::Instance().AddTracker(this);
}

void AutopilotTracker::TrackEvent(const std::string& event, Json& properties) {
  AutopilotManager* manager = AutopilotManager::Instance();
  AutopilotRequester* requester = manager ? manager->object->Get<AutopilotRequester>() : nullptr;
  // The requester gets its server in its own Start, so events from before that step are dropped
  // too.
  if (!requester || !requester->HasServer()) return;
  const ApplicationConfig& config = App::Configuration().appConfig;
  const Player& player = App::Player();
  // The additions go into an object of their own, since properties is a reference to the caller's.
  Json record = Json::Object(properties.Members());
  record.Set("player_id", player.id);
  record.Set("device_id", deviceId);
  record.Set("game", config.gameName);
  record.Set("env", config.Environment());
  record.Set("branch", Build::Branch());
  record.Set("bucket", player.playerBucket);
  record.Set("platform", DeviceProperties::Platform());
  record.Set("client_version", DeviceIdPlugin::GetClientVersion());
  record.Set("globals", Globals());
  record.Set("event_name", event);
  requester->SendEvent(std::move(record), std::ranges::count(urgent, event) > 0);
}
