// What the daily challenge and the game server tell each other.

#include "core/DebugPage.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "daily/WGDailyChallengeManager.h"
#include "daily/challenge/ZooTilePool.h"
#include "device/DeviceIdPlugin.h"
#include "economy/Knob.h"
#include "engine/storage/Store.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "net/JsonApiRequester.h"
#include "net/NetworkConnectivityPinger.h"
#include "player/Player.h"

namespace {
constexpr const char* path = "/api/word/daily_challenges/1";
constexpr const char* resultsKey = "dc_results";  // of finished levels that the server has not confirmed yet
// Report writes days in this form, and IsOfMonth has to be able to parse them again.
constexpr const char* dayFormat = "yyyy-MM-dd";

// Reads the store anew each time and hands out a copy, so a change counts only once it is passed
// to Keep.
std::vector<Json> Results() {
  Json results;
  Json::Parse(Store::GetText(resultsKey), results);
  return results.Items();
}
// Replaces the whole list, so the caller has to start from what Results gives now and not from an
// older copy.
void Keep(std::vector<Json> results) { Store::SetText(resultsKey, Json::Array(std::move(results)).Write()); }

// The year is compared too, or a result of the same month a year ago would pass. The caller may
// use day once this has returned true.
bool IsOfMonth(const Json& result, const DateTime& today, DateTime& day) {
  return DateTime::Parse(result["day"].AsText(), day) && day.Year() == today.Year() && day.Month() == today.Month();
}

// The fields that each request carries. The period is that of the present stage when asking, but
// that of the level when a result is sent.
Json Envelope(const std::string& period) {
  return Json::Object(
      {{"version", 6}, {"user_id", App::Player().id}, {"timezone", DeviceIdPlugin::GetTimeZone()}, {"period", period}});
}

bool ReadStars(const Json& told, int& stars) {
  // Without a number stars stays untouched and the answer is false. A 0 counts as told, and
  // numbers outside the range are brought to its nearest end.
  int number = 0;
  if (!KnobValue::Parse(told, number)) return false;
  stars = std::clamp(number, 0, WGDailyChallengeManager::requiredStars);
  return true;
}
}  // namespace

// Before it has answered for the first time there is no session, and a new player has no id.
void WGDailyChallengeManager::OnServerResponded() {
  // Comes first, since neither of the two calls below sends anything without a session.
  hasSession = true;
  SendResults();
  RequestChallengeData();
}

// Another player's progress has come in place of this one's.
void WGDailyChallengeManager::OnServerImportResponded(const Notification& notification) {
  if (notification.Get<Json>("response").IsNull()) return;
  // The waiting results belong to the replaced progress. Left in the store, they would be added to
  // the new player's stars and animals and sent under the new id.
  Keep({});
  monthHistory = {};
  monthZooTileCollection.clear();
  HandleDayRollover();
  RequestChallengeData();
}

void WGDailyChallengeManager::RequestServerUpdate(Callback<bool> callback) {
  // There is room for one callback: a new one takes the place of the one before. If a request is
  // already on its way, it gets that answer.
  currentRequestCallback = std::move(callback);
  DoRequest();
}

void WGDailyChallengeManager::UnregisterRequestCallback(const Callback<bool>& callback) {
  // Compares first, so that someone who leaves does not take away the callback that another has
  // set since.
  if (currentRequestCallback == callback) currentRequestCallback = {};
}

// Once for each visit of the lobby, unless that failed.
void WGDailyChallengeManager::RequestChallengeData() {
  // RequestServerUpdate calls DoRequest directly, so these conditions do not hold back a player
  // who taps.
  if (FeatureAvailable() && !LevelScene::isDaily && !hasAsked) DoRequest();
}

void WGDailyChallengeManager::DoRequest() {
  if (isRequesting) return;  // whoever waits hears of that answer
  // Answers at once, so the callback can run before RequestServerUpdate has returned. hasAsked
  // stays as it was, which leaves a later visit free to ask.
  if (!hasSession || !NetworkConnectivityPinger::Connected()) return AnswerCallback(false);
  isRequesting = hasAsked = true;
  App::ApiRequester().DoGet(path, {this, &WGDailyChallengeManager::OnDailyChallengeRequest},
                            {.parameters = Envelope(GetStageForTracking())});
}

void WGDailyChallengeManager::OnDailyChallengeRequest(const Json& reply) {
  // Cleared before the callback runs, so that the callback can start another request.
  isRequesting = false;
  bool success = reply["success"].AsBool();
  if (success) {
    // Comes before the update, which drops the reply while status.today differs from the present
    // date.
    CheckAndHandleRollover();
    UpdateDataFromServer(reply);
  } else {
    Log::Info("The daily challenge has not come: " + reply.Write());
    hasAsked = false;
  }
  AnswerCallback(success);
}

// The callback is taken out before it is called, so it runs once and may set a new one meanwhile.
// This also runs when nobody waits, so an empty Callback has to bear being called.
void WGDailyChallengeManager::AnswerCallback(bool success) { std::exchange(currentRequestCallback, {})(success); }

// An answer may belong to another day than a level that is still being played; the lobby asks again.
void WGDailyChallengeManager::UpdateDataFromServer(const Json& reply) {
  if (status.today != DateTimeCheat::Today()) return;
  DailyChallengeEconomy told = econ;
  // Read into a copy, so that a reply from which no levels can be made leaves the economy in use
  // as it was.
  told.Read(reply["economy"]);
  if (told.CanMakeLevels()) econ = std::move(told);
  if (!HasEconomy()) return Log::Warning("The server has sent nothing to make daily challenges of");
  // The collection goes first: ParseMonthProgress asks GetMonthTileName for the month's animal,
  // and that depends on which ones the player has.
  ParseMonthZooTileCollection(reply["zoo_tile_data"]["collection"]);
  ParseMonthProgress(reply["month_data"]);
  // Sent last, when stars, collection and economy belong together, because observers such as the
  // lobby card read them on hearing it.
  NotificationCenter::PostNotification(this, "OnDailyChallengeDataReady");
}

// The server's stars, and on top of them what it has not heard of yet.
void WGDailyChallengeManager::ParseMonthProgress(const Json& days) {
  // Built anew from the reply. Stars known only here come back through the waiting results and
  // todaysProgress below.
  monthHistory = {};
  monthHistory.tile = GetMonthTileName();
  int today = status.today.Day();
  for (auto& [key, told] : days.Members()) {
    int day = 0;
    // Skips keys that are no number and days that have not come yet.
    if (!Strings::Parse(key, day) || day < 1 || day > today) continue;
    DailyChallenge_DayProgress& progress = monthHistory.progress[day];
    // ReadStars stands first in the condition, so it fills in the stars of each day, while only
    // today's set done. Even 0 stars mean that today's level was finished.
    for (bool morning : {true, false})
      if (ReadStars(told[morning ? "m" : "e"], progress.Stars(morning)) && day == today)
        todaysProgress.Of(morning).done = true;
  }
  // Stars only go up: if the server says 1 and a waiting result says 3, the day gets 3; if it says
  // 3 and the result says 2, it stays at 3.
  auto raise = [&](int day, bool morning, int stars) {
    if (stars > monthHistory.Stars(day, morning)) monthHistory.progress[day].Stars(morning) = stars;
  };
  DateTime day;
  // Results of another month are left out, or those of its 5th would count for the 5th of this
  // one.
  for (const Json& result : Results())
    if (IsOfMonth(result, status.today, day)) raise(day.Day(), result["period"] == "m", result["stars"].AsInt());
  for (bool morning : {true, false}) {
    DailyChallengeSimplifiedLevel& result = todaysProgress.Of(morning);
    // The two are levelled both ways: the history takes today's stars if they are higher, then the
    // stored result takes what the history has.
    raise(today, morning, result.stars);
    result.stars = monthHistory.Stars(today, morning);
    result.Save();
  }
  // Finished on another device, today's level can only be played again.
  if (CurrentChallengeComplete() && !todaysProgress.currentLevel.hasStartedPreviously) {
    // Makes GetLevel begin with an empty record next time. A level already started here is exempt
    // and can be finished.
    status.lastPlayedLevel.done = true;
    status.Save();
  }
}

void WGDailyChallengeManager::ParseMonthZooTileCollection(const Json& names) {
  // Without a list the present collection stays; an empty list does clear it, except for animals
  // in waiting results.
  if (!names.IsArray()) return;
  std::vector<const ZooTile*> tiles;
  auto add = [&](const std::string& name) {
    const ZooTile* tile = ZooTilePool::FindMonthly(name);
    // Unknown names are dropped. Duplicates must not get in, because GetMonthTileName compares the
    // size of the collection with that of the pool to see whether it is complete.
    if (tile && !std::ranges::count(tiles, tile)) tiles.push_back(tile);
  };
  for (const Json& name : names.Items()) add(name.AsText());
  // Here the month does not matter: an animal won in an earlier one still counts while its result
  // waits.
  for (const Json& result : Results()) add(result["tile"].AsText());
  monthZooTileCollection = std::move(tiles);
}

// Kept until the server has confirmed it. It keeps the best, so a result that arrives twice does no harm.
void WGDailyChallengeManager::Report(const DailyChallengeGameLevel& level, const ZooTile* tile) {
  std::vector<Json> results = Results();
  results.push_back(Json::Object({{"day", level.date.ToText(dayFormat)},
                                  {"period", level.morning ? "m" : "e"},
                                  {"stars", level.stars},
                                  {"tile", tile ? Json(tile->name) : Json()}}));
  // Stored before anything is sent, so the result outlasts a restart or a failed request.
  // SendResults begins at the front, which may be an older one.
  Keep(std::move(results));
  SendResults();
}

void WGDailyChallengeManager::SendResults() {
  std::vector<Json> results = Results();
  // One result is on its way at a time; OnPutResponse sends the next.
  if (results.empty() || !hasSession || isSending) return;
  Json result = results.front(), body = Envelope(result["period"].AsText());
  // By now another month may have begun, in which there is no such day.
  if (DateTime day; IsOfMonth(result, DateTimeCheat::Today(), day)) {
    // A result of another month goes out without stars and day, and only for its animal: one from
    // 31 May that won an animal carries just current_month_tile on 1 June.
    body.Set("stars", result["stars"]);
    body.Set("day", day.Day());
  } else if (result["tile"].IsNull()) {
    // Nothing in it is left to tell, so it is dropped and the next one tried. Each call shortens
    // the list, so this comes to an end.
    results.erase(results.begin());
    Keep(std::move(results));
    return SendResults();
  }
  if (!result["tile"].IsNull()) body.Set("current_month_tile", result["tile"]);
  isSending = true;
  // The result itself is captured, not its place in the list, which may change before the answer
  // comes.
  App::ApiRequester().DoPut(path, body, {this, [this, result](const Json& reply) { OnPutResponse(result, reply); }});
}

void WGDailyChallengeManager::OnPutResponse(const Json& result, const Json& reply) {
  isSending = false;
  // Read again, because Report may have added results since the request went out.
  std::vector<Json> results = Results();
  auto sent = std::ranges::find(results, result);
  // It is gone when other progress was imported meanwhile. The reply then belongs to the old
  // progress and is not used.
  if (sent == results.end()) return;
  results.erase(sent);
  bool success = reply["success"].AsBool();
  if (!success) {
    Log::Info("The server has not taken the stars: " + reply.Write());
    results.push_back(result);  // behind the others, so that one that it never takes holds up none
  }
  // Has to be stored before SendResults reads the list again, or the confirmed result would be
  // sent once more.
  Keep(std::move(results));
  // After a refusal nothing is sent straight away, which would go round in circles with a single
  // result. The next finished level or OnServerResponded tries again.
  if (!success) return;
  UpdateDataFromServer(reply);
  SendResults();
}

// Has the server make a change for testing, named by the key in the body. The new state comes back
// in the reply and is taken over like any other.
void WGDailyChallengeManager::Hack(const char* change, const Json& value) {
  Json body = Envelope(GetStageForTracking());
  body.Set(change, value);
  App::ApiRequester().DoPut(path, body, {this, &WGDailyChallengeManager::OnHacked});
}
void WGDailyChallengeManager::OnHacked(const Json& reply) {
  if (reply["success"].AsBool()) UpdateDataFromServer(reply);
}

const DebugPage WGDailyChallengeManager::page("DailyChallenge", [](DebugEntries& entries) {
  static int days = 7;  // that are filled with stars at once
  auto ask = [&](const char* label, const char* change) {
    // The inner function outlives this call, so it captures the pointer by value; the labels and
    // changes passed in are literals and stay valid.
    entries.Press(label, [change] {
      if (Instance()) Instance()->Hack(change);
    });
    entries.Hide();
  };
  entries.Group("Daily Challenge", 7)
      .Watch(
          "Check Level Info",
          []() -> std::string {
            if (!Instance()) return "";
            const GameLevel& level = *Instance()->CurrentLevel().gameLevel;
            int letters = static_cast<int>(level.MainWord().size());
            // A copy, because operator[] adds an entry for a length that is not listed, and the
            // economy in use must not gain one.
            auto counts = Instance()->econ.challengeDefinition.lettersWordCount;
            std::string text = FormatText(
                "Word: <color=#F2240D>{0}</color>\nAnswers: <color=#D5CF01>{1}</color>\nExtra: "
                "<color=#77BB66>{2}</color>\n\n",
                level.word, level.answers, level.extraWords);
            if (!Instance()->econ.starTiers.empty())
              text +=
                  "Star tier: <color=#F2240D>" + Instance()->econ.Tier(App::Player().dcStars).ToString() + "</color>\n";
            return text + FormatText(
                              "Word length: <color=#D5CF01>{0}</color>\nMin words: <color=#77BB66>{1}</color>\n"
                              "Max words: <color=#77FF66>{2}</color>\n",
                              letters, counts[letters].first, counts[letters].second);
          },
          "Daily Challenge Info HUD");
  entries.Watch(
      "Tiles Info",
      []() -> std::string {
        if (!Instance()) return "";
        Json pool = Json::Array(), all = Json::Array();
        for (const ZooTile& tile : ZooTilePool::MonthlyZooTiles())
          if (!std::ranges::count(Instance()->monthZooTileCollection, &tile)) pool.Add(tile.name);
        for (const ZooTile* tile : Instance()->ZooTileCollection()) all.Add(tile->name);
        return FormatText(
            "Current month tile: <color=#F2240D>{0}</color>\n\n"
            "Available month tiles (pool): <color=#D5CF01>{1}</color>\n\n"
            "All Tile Collection: <color=#77BB66>{2}</color>\n\n",
            Instance()->GetMonthTileName(), pool.Write(), all.Write());
      },
      "Daily Challenge Tiles Info");

  entries.Group("Progress Hacks", 109);
  // The comma throws away the result of Parse, so the answer is an empty text whether or not a
  // number was typed.
  entries.Type(
      "Days", [] { return std::to_string(days); },
      [](const std::string& typed) { return Strings::Parse(typed, days), ""; });
  entries.Press("Complete Days w/ Full Stars", [] {
    if (Instance()) Instance()->Hack("fill_stars", days);
  });
  entries.Hide();
  ask("Reset Month Tile", "reset_month_tile");
  ask("Hack Month Tile Collection", "hack_collection");

  entries.Group("Daily Challenge", 12).Press("Grant all stars for this month", [] {
    if (!Instance()) return;
    DateTime today = DateTimeCheat::UtcNow();
    // Two levels of three stars make 6 a day, so a month of 30 days adds 180, and again with each
    // press. The month's own stars come with the reply to the change below.
    App::Player().dcStars += 6 * DateTime::DaysInMonth(today.Year(), today.Month());
    App::Player().SaveState();
    Instance()->Hack("hack_month_stars");
  });
  entries.Hide();
});
