/*
 * Builds the three service trackers, tells each which events to listen to and hands them to
 * App::Tracker(), which holds back events until the setup is done. After that it turns logins,
 * pauses and quits into session events. The start of the stay and the reason for leaving are
 * static, so the static methods share them with the component: TrackLogin or TrackSession(false,
 * ...) sets the start, and TrackSession(true, ...) measures from it and uses up the reason.
 */
#include "tracking/TrackingComponent.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/MetaGameBehavior.h"
#include "device/Device.h"
#include "device/DeviceIdPlugin.h"
#include "device/LaunchLinks.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "player/Player.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"
#include "tracking/services/AdjustTracking.h"
#include "tracking/services/AmplitudePlugin.h"
#include "tracking/services/FirebasePlugin.h"

namespace {
using namespace Events;

// A tracker hears only of events added to it, so an event that is missing here does not reach
// Amplitude, however often it is tracked.
constexpr const char* productEvents[] = {LOGIN,
                                         SESSION_START,
                                         SESSION_ENDS,
                                         TRANSACTION,
                                         WG_FREE_COINS,
                                         OUT_OF_CREDITS,
                                         LEVEL_UP,
                                         WG_LEVEL_COMPLETE,
                                         WG_LEVEL_END,
                                         DEEPLINK_PARSED,
                                         REVIEW_PROMPT,
                                         VIP_POINTS_COLLECTED,
                                         WG_LEVEL_START,
                                         WG_CREDITS_SPENT,
                                         WG_AD_DISPLAY,
                                         WG_AD_CLICK,
                                         WG_DAILY_CHALLENGE_STAGE_COMPLETE,
                                         WG_SPEED_CHALLENGE_STAGE_END,
                                         WG_SPEED_CHALLENGE_START,
                                         WG_GOTD_Shown,
                                         WG_GOTD_Clicked,
                                         WG_NON_COIN_AWARD,
                                         FOOD_SPENT,
                                         POTIONS_SPENT,
                                         NEW_PET_UNLOCKED,
                                         LEAGUES_FIRST_JOIN_REWARD,
                                         LEAGUES_GUILD_JOIN,
                                         LEAGUES_GUILD_LEAVE,
                                         LEAGUES_DAILY_ROLLOVER,
                                         LEAGUES_SEASON_ROLLOVER,
                                         LEAGUES_SEASON_REWARD,
                                         LEAGUES_CONTRIBUTION,
                                         WG_MINIGAME_SESSION,
                                         GOLDEN_CURRENCY_SPENT,
                                         WG_GEMS_SPENT,
                                         QZA_Level_Start,
                                         QZA_Level_Complete,
                                         Challenge_Friend_Issued,
                                         Challenge_Friend_Ended};

// The service keeps apart what it knows of a player and what comes with their events.
void TellOfPlayer(const std::string& name, const Json& value) {
  App::Tracker().SuperProperty(name, value);
  App::Tracker().PeopleProperty(name, value);
}

// The counts and memory sizes go out as text, like the names beside them.
void TellOfDevice() {
  Device::Hardware hardware = Device::GetHardware();
  TellOfPlayer(BUCKET, App::Player().playerBucket);
  TellOfPlayer(PROCESSOR_TYPE, hardware.processor);
  TellOfPlayer(PROCESSOR_COUNT, std::to_string(hardware.processors));
  TellOfPlayer(SYSTEM_MEMORY_SIZE, std::to_string(hardware.memory));
  TellOfPlayer(GRAPHICS_MEMORY_SIZE, std::to_string(hardware.graphicsMemory));
  TellOfPlayer(GRAPHICS_DEVICE_NAME, hardware.graphics);
  TellOfPlayer(GRAPHICS_DEVICE_VENDOR, hardware.graphicsVendor);
}

// The name points to a literal and needs no owner; the value is a copy, because it may be cut from
// a local string.
struct Trigger {
  const char* name;
  std::string value;
};

// The first source that applies wins: a notification, then a deep link, then the referral, and
// with none of them the start is organic. A start with both a notification and a deep link is
// therefore put down to the notification.
Trigger FindTrigger(const std::string& deeplinkSource, const std::string& notificationType) {
  if (!notificationType.empty()) return {"Push_Notification", notificationType};
  if (!deeplinkSource.empty()) return {"Deeplink", deeplinkSource};
  // Another of the studio's games may have sent the player here.
  std::string referral = LaunchLinks::Referral();
  // What follows the word is the value: in "gameoftheweekabc" the word is found at 0 and is 13
  // long, so "abc" is left. A word at the very end gives an empty value.
  auto behind = [&](size_t found, std::string_view word) { return referral.substr(found + word.size()); };
  constexpr std::string_view week = "gameoftheweek", bonus = "networkbonus";
  // The last "gameoftheweek" counts but the first "networkbonus", and a referral with both is
  // taken for the game of the week.
  if (size_t found = referral.rfind(week); found != referral.npos) return {"GameOfTheWeek", behind(found, week)};
  if (size_t found = referral.find(bonus); found != referral.npos) return {"MoreGames", behind(found, bonus)};
  return {"Organic", ""};
}
}  // namespace

// Gives the stay a start before any login, so that the first SESSION_START has a time to report.
TrackingComponent::TrackingComponent(std::string gameName, std::string gameObjectName)
    : AppComponent(std::move(gameName), std::move(gameObjectName)) {
  started = DeviceClock::UtcNow();
}

// The trackers are members and go only after this body. Events that come while they are being
// destroyed wait in the manager and are not sent to them.
TrackingComponent::~TrackingComponent() { App::Tracker().SetReady(false); }

// The order matters. Trackers get their events before they are added, and are added before
// Identify and the properties, which the manager does not keep for latecomers. The launch event is
// tracked while the services are not ready, so it waits until the player and device are known and
// the hooks of TrackingBegins have run; SetReady(true) must stay last.
void TrackingComponent::InitializeOnMainThread() {
  const AppConfigs& config = App::Configuration();
  std::string device = DeviceIdPlugin::GetDeviceId();
  amplitude = std::make_unique<AmplitudePlugin>(config.appConfig.amplitudeApiKey, device);
  adjustTracking = std::make_unique<AdjustTracking>(config.appConfig.Key("adjustAppToken").value_or(""),
                                                    config.adjustConfig.freeAndroid);
  firebase = std::make_unique<FirebasePlugin>();
  for (const char* event : productEvents) amplitude->AddEvent(event);
  // The keys of this map say which events Adjust and Firebase listen to. The tokens matter to
  // Adjust alone, which was given the whole map above.
  for (auto& [event, token] : config.adjustConfig.freeAndroid) {
    adjustTracking->AddEvent(event);
    firebase->AddEvent(event);
  }
  TrackerManager& tracker = App::Tracker();
  tracker.AddTracker(amplitude.get());
  tracker.AddTracker(adjustTracking.get());
  tracker.AddTracker(firebase.get());
  tracker.Identify(device);
  tracker.Track(APP_LAUNCHED, Json::Object({{"Count", "1"}}));
  TellOfDevice();
  TrackingBegins::Run();
  tracker.SetReady(true);
}

// The level waits for the first server update and is told here for new players only.
void TrackingComponent::OnInitialServerUpdate() {
  if (App::Player().isNew) TellOfPlayer(CURRENT_LEVEL, std::to_string(App::Title().PlayerLevel()));
}

void TrackingComponent::OnApplicationPause(bool pauseStatus) {
  // Only going to the background ends a session here; coming back does nothing in this method.
  if (pauseStatus) TrackSession(true, false);
}

// With sessionEnded false this only starts the clock anew, and quitButton has no effect.
void TrackingComponent::TrackSession(bool sessionEnded, bool quitButton) {
  DateTime now = DeviceClock::UtcNow();
  if (!sessionEnded) {
    started = now;
    return;
  }
  // Just one of the two ways out is a key of the event, with true as its value; the other is left
  // out.
  Json properties = Json::Object({{quitButton ? "Quit Button" : "Minimize App", true},
                                  {"Session Duration", FormatNumber((now - started).TotalSeconds(), "##,##0")},
                                  {"Intent", EnumNames::Of(currentIntent)}});
  // The title adds its own figures before the event is tracked, since Track copies the properties.
  App::Title().AddSessionEndProperties(properties);
  App::Tracker().Track(SESSION_ENDS, properties);
  // The reason serves one departure. After SetCurrentIntent(Ads) this end reports Ads, then the
  // current intent is None and the last one Ads; another end with no new reason makes both None.
  lastIntent = std::exchange(currentIntent, AppPauseIntent::None);
}

// Reports what set off the login, then starts the clock for the stay that begins with it.
void TrackingComponent::TrackLogin(const std::string& deeplinkSource, const std::string& notificationType) {
  Trigger trigger = FindTrigger(deeplinkSource, notificationType);
  const Culture& culture = Culture::Device();
  auto text = [&](const DateTime& time) {
    // Seconds are put into the short time of the device's culture: "HH:mm" becomes "HH:mm:ss".
    return time.ToText(culture.shortDate) + " " + time.ToText(Strings::Replace(culture.shortTime, "mm", "mm:ss"));
  };
  App::Tracker().Track(SESSION_START, Json::Object({{"local_time", text(DeviceClock::LocalNow())},
                                                    {"login_trigger", trigger.name},
                                                    {"login_trigger_value", trigger.value},
                                                    {"Time Started", text(started)}}));
  // The type becomes part of the event name, so openings are counted separately for each type of
  // notification.
  if (!notificationType.empty())
    App::Tracker().Track(NOTIFICATION_OPEN + notificationType, Json::Object({{"Count", 1}}));
  // Must come after SESSION_START, which still reports the start as it was before this login.
  started = DeviceClock::UtcNow();
}
