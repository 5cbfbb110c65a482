/*
 * Sends each step of a level to a statistics server as a request of its own. Start makes the
 * requester only if the configuration asks for statistics, and without it every step is silently
 * ignored. LevelStarted sets the words, mode, language and start time that later steps carry with
 * them. The start is also kept on the device, so that a later run can report a level that was left
 * behind.
 */
#include "tracking/WGTimelineTracker.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/time/MRFDateTime.h"
#include "device/DeviceIdPlugin.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "net/ServerHandler.h"
#include "player/Player.h"

namespace {
constexpr const char *startKey = "level_gen_start_stamp", *versionKey = "level_gen_version";
// Goes out with every step and is stored beside the start time; a start kept under another number
// is thrown away.
constexpr int version = 2;

// The value of the mode is the index, so the names must stay in the order of the enum. The modes
// begin at 1, and index 0 holds the same "0" that a tracker has before its first level.
const char* Name(GameModeForTracking mode) {
  static constexpr const char* names[] = {
      "0", "NormalProgression", "DailyChallenge", "SpeedChallenge", "PuzzleChallenge", "LevelChallenge"};
  return names[static_cast<size_t>(mode)];
}
}  // namespace

void WGTimelineTracker::Start() {
  const ApplicationConfig& config = App::Configuration().appConfig;
  if (!config.uploadLevelGenerationStatistics) return;
  const std::string& own = config.levelStatisticsURL;
  // Without an address of its own the statistics go to the game server, under /levels.
  std::string url = own.empty() ? App::ApiRequester().ServerURL() + "/levels" : own;
  requester = std::make_unique<JsonApiRequester>(url, "", false);
  // The requester exists by now, so only the old start is lost and new steps are still sent.
  if (Store::GetInt(versionKey) != version) return Store::Delete(startKey);
  // Whoever has left a level a day ago does not come back to it.
  started = MRFDateTime::Parse(Store::GetText(startKey), DateTime());
  // An unset start means that no level was kept. One begun 25 hours ago is reported, one begun 23
  // hours ago is not.
  if (started != DateTime() && (DeviceClock::UtcNow() - started).TotalDays() > 1) Add("Dropoff");
}

void WGTimelineTracker::LevelStarted(const std::string& word, const std::string& answers, GameModeForTracking mode,
                                     const std::string& language) {
  WGTimelineTracker* tracker = Instance();
  if (!tracker || !tracker->requester) return;
  // The fields are filled before Add, because Send reads them for the LevelStart step too.
  tracker->levelWord = word;
  tracker->levelWords = answers;
  tracker->mode = Name(mode);
  tracker->language = language;
  tracker->started = DeviceClock::UtcNow();
  Store::SetText(startKey, tracker->started.ToText());
  Store::SetInt(versionKey, version);
  Add("LevelStart");
}

void WGTimelineTracker::Add(const char* type, const std::string& word) {
  WGTimelineTracker* tracker = Instance();
  if (tracker && tracker->requester) tracker->Send(type, word);
}

void WGTimelineTracker::Send(const char* type, const std::string& word) {
  DateTime now = DeviceClock::UtcNow();
  // Multiplying before dividing keeps the part of a second: one and a half seconds give 1500,
  // while the other order would give 1000.
  auto milliseconds = [&](const DateTime& since) { return (now - since).Ticks() * 1000 / TimeSpan::ticksPerSecond; };
  Json event = Json::Object({{"l_index", App::Player().level},
                             {"l_word", levelWord},
                             {"l_words", levelWords},
                             {"t_seconds", milliseconds(started)},
                             {"is_level_word", !word.empty() && word == levelWord}});
  // The time since the last step is left out for the first step, and also when it is less than a
  // millisecond.
  if (int64_t pause = previous == DateTime() ? 0 : milliseconds(previous)) event.Set("seconds", pause);
  if (!word.empty()) event.Set("word", word);
  // Moved on only after the pause has been worked out from the old value.
  previous = now;
  requester->DoPut("", Json::Object({{"version", version},
                                     {"game", App::Configuration().appConfig.gamePathName},
                                     {"date", ServerHandler::UnixServerTime()},
                                     {"user", DeviceIdPlugin::GetDeviceId()},
                                     {"game_mode", mode},
                                     {"type", type},
                                     {"lang", language},
                                     {"event_data", event}}));
}
REGISTER(WGTimelineTracker, Component);
