/*
 * Keeps the player's club data fresh and turns events of the game into requests to the leagues'
 * server. Poll is the clock: once a second it compares the running time with two deadlines, and
 * other methods speed things up merely by moving those deadlines. Until an initial reply has set
 * `answered`, the slow refresh repeats the initial request; afterwards it renews the profile and
 * the clubs. `asking` keeps a second initial request from starting while one is under way. Refused
 * requests come back through HandleError, which may ask for fresh data itself.
 */
#include "social/leagues/LeaguesManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/time/Time.h"
#include "engine/values/Strings.h"
#include "net/NetworkConnectivityPinger.h"
#include "play/MainController.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"
#include "social/accounts/FacebookPlugin.h"
#include "social/leagues/LeaguesEconomy.h"
#include "social/leagues/LeaguesTracker.h"
#include "social/leagues/LeaguesUIManager.h"

namespace {
constexpr double fewestSeconds = 30;  // between two sendings of pears

// A value that does not parse, or lies below `least`, gives `least`: with a least of 20, 10
// becomes 20 and 45 stays 45. So no reply can make Poll ask more often than that.
float Interval(const Json& seconds, float least) {
  int read = 0;
  return Strings::Parse(seconds.ToText(), read) ? std::max(least, static_cast<float>(read)) : least;
}
}  // namespace

void LeaguesManager::InitMonoSingleton() {
  NotificationCenter::AddObserver(this, "OnServerResponded");
  NotificationCenter::AddObserver(this, "OnServerImportResponded");
  NotificationCenter::AddObserver(this, FacebookPlugin::OnFacebookPluginUpdate);
  GoldenPearsManager::onPearAwarded.Add(this, &LeaguesManager::OnPearAwarded);
  // Without a scene dictator the hook is left out, and only Poll's own deadlines drive the
  // refreshes.
  if (SceneDictator* scenes = SceneDictator::Instance())
    scenes->onSceneLoaded.Add(this, &LeaguesManager::OnSceneLoaded);
}

bool LeaguesManager::IsAvailable() {
  return Instance() &&
         GameEcon::IsEnabledAndLevelMet(App::Title().PlayerLevel(), App::GetGameEcon().leaguesUnlockLevel);
}

const Profile& LeaguesManager::MyProfile() {
  // It is static because a reference is returned, which has to outlive the call.
  static const Profile nobody;
  return Instance() ? Instance()->data.MyProfile() : nobody;
}

void LeaguesManager::OnServerResponded() {
  if (!answered) RequestInitialData();
}

void LeaguesManager::OnServerImportResponded() {
  data.Forget();
  // A request from before the import may still be under way; with `asking` left true,
  // RequestInitialData would return at once.
  asking = false;
  RequestInitialData();
}

void LeaguesManager::OnFacebookPluginUpdate(const Notification& news) {
  using Request = FacebookPlugin::FBRequest;
  if (news.Get<bool>("success") && news.Get<Request>("request") == Request::USER_INFO) data.OnAccountConnected();
}

void LeaguesManager::RequestInitialData() {
  // The id goes into the request as "user_id". Without one nothing is sent, and as `answered`
  // stays false, Poll tries again at the next slow refresh.
  if (asking || Strings::Trim(App::Player().id).empty()) return;
  asking = true;
  // Failure has to release `asking` too, or no later initial request could ever start.
  server.InitialRequest({this, &LeaguesManager::OnInitialData}, {this, [this] { asking = false; }});
}

void LeaguesManager::OnInitialData(const Json& reply) {
  asking = false;
  // Once true it stays true. A reply without "myself" does not set it, so FullUpdate goes on
  // asking for the initial data.
  answered = answered || reply["myself"].IsObject();
  LeaguesEconomy::Update(reply["economy"]);
  // The server sends seconds left, not a date: 3600 received at 12:00 UTC gives 13:00. Without a
  // number the earlier end stays.
  if (const Json& left = reply["season_remaining"]; left.IsNumber())
    seasonEnd = DateTimeCheat::UtcNow().AddSeconds(left.AsDouble());
  refreshInterval = Interval(reply["refresh_intervals"]["normal"], 20);
  slowRefreshInterval = Interval(reply["refresh_intervals"]["slow"], 35);
  LeaguesDataController::UpdateMyProfileInfo(false);
  data.SendPoints();
  UpdateClubs();
}

// Others play, too, so what is here grows old. The chat is asked for only where it can be read.
Routine LeaguesManager::Poll() {
  while (true) {
    co_await Seconds(1);
    // Deadlines are not moved while this skips, so an overdue refresh starts on the first pass
    // after a minigame.
    if (!IsAvailable() || App::Title().GetActiveSceneType() == SceneType::Minigame) continue;
    if (Time::running >= nextSlowRefresh) {
      // Counted from now and not from the missed deadline, so a long pause is followed by one
      // update and not by several.
      nextSlowRefresh = Time::running + slowRefreshInterval;
      FullUpdate();
    }
    // The deadline moves on even when no chat is asked for; ResetRefreshTime spares a page just
    // opened the rest of the interval.
    if (answered && Time::running >= nextRefresh) {
      nextRefresh = Time::running + refreshInterval;
      if (LeaguesUIManager::Instance()) data.GetGuildChat();
    }
  }
}

void LeaguesManager::FullUpdate() {
  // Zero ticks mean that no end is known, which must not pass for a season long over. After a real
  // end, each slow refresh repeats the initial request until a reply brings a later one.
  if (!answered || (seasonEnd.Ticks() > 0 && seasonEnd < DateTimeCheat::UtcNow())) return RequestInitialData();
  LeaguesDataController::UpdateMyProfileInfo(false);
  UpdateClubs();
}

// Of members and rivals the first answer tells nothing, nor does the one after a season's end.
void LeaguesManager::UpdateClubs() {
  if (data.MyGuild()) {
    data.GetGuildAndMembers(data.MyProfile().guildServerId);
    data.GetGuildsInMyTier();
  } else {
    data.UpdateMyGuildInvites();
    data.UpdateEligibleGuildsToJoin();
  }
  // Posted as soon as the requests are handed over, without waiting for their replies.
  NotificationCenter::PostNotification(this, "OnLeaguesRefresh");
}

// Sends nothing itself: both deadlines become due, and Poll acts on them at its next pass.
void LeaguesManager::ResetRefreshTime() { nextRefresh = nextSlowRefresh = Time::running; }

// Pears that came within half a minute of others go now, and a season that has ended meanwhile is noticed.
void LeaguesManager::OnSceneLoaded() {
  ResetRefreshTime();
  if (answered) data.SendPoints();
}

// Each award is added to the data at once, but sending is held back. After a sending at 100
// seconds, pears won at 110 wait, and an award at 131 sends them along with its own. Held awards
// leave `lastContributed` alone, so a steady stream of them cannot put off the sending.
void LeaguesManager::OnPearAwarded(int pears) {
  if (!IsAvailable()) return;
  data.AddPoints(pears);
  if (!MyGuild() || Time::running - lastContributed < fewestSeconds) return;
  lastContributed = Time::running;
  data.SendPoints();
}

void LeaguesManager::OnGuildStatusChanged(GuildStateChange change, int clubBefore) {
  using Change = GuildStateChange;
  if (change == Change::joinGuild || change == Change::createGuild)
    LeaguesTracker::TrackGuildJoined(change == Change::createGuild);
  // By now the player may belong to no club, so the tracker is given the id of the one that was
  // left.
  if (change == Change::leaveGuild || change == Change::removed)
    LeaguesTracker::TrackGuildLeft(clubBefore, change == Change::removed);
  // A player's own leaving is not kept for showing. Any other change replaces one that has not
  // been taken yet.
  if (change != Change::leaveGuild) statusToShow = change;
  ResetRefreshTime();
}

// What the game asks by itself may fail in silence; pages and windows that wait hear of it.
void LeaguesManager::HandleError(const std::string& path, const Json& reply) {
  const std::string reason = LeaguesServerController::Reason(reply);
  // No reason means no usable answer. The next slow refresh is only ever brought forward: at 100
  // seconds, one due at 130 moves to 105, while one due at 102 stays. Without a connection it
  // keeps its time.
  if (reason.empty()) {
    // What is missing on the open page comes soon.
    if (LeaguesUIManager::Instance() && NetworkConnectivityPinger::Connected())
      nextSlowRefresh = std::min(nextSlowRefresh, Time::running + 5);
    return NotificationCenter::PostNotification(this, "OnError_Null_Response");
  }
  // Asks for what a player without a club needs, and shows no popup.
  if (reason == "Forbidden") {
    data.UpdateMyGuildInvites();
    return data.UpdateEligibleGuildsToJoin();
  }
  if (reason == "Nothing to collect") return NotificationCenter::PostNotification(this, "NothingToCollectError");
  // The refusal may name a club; its data is then fetched anew, and the popup still follows.
  if (int club = reply["guild"].AsInt(-1); club > 0) data.GetGuildAndMembers(club);
  std::string told;
  for (const Json& each : reply["errors"].Items()) told += each.ToText() + "\n";
  Log::Info("The leagues refuse " + path + ": " + told);
  NotificationCenter::PostNotification(this, "DisplayLeaguesErrorPopup",
                                       {{"reason", std::string(Strings::Trim(told))}});
}

// These names have to match those given to AddObserver in InitMonoSingleton.
void LeaguesManager::Describe(Members<LeaguesManager>& m) {
  m.handler("OnServerResponded", &LeaguesManager::OnServerResponded)
      .handler("OnServerImportResponded", &LeaguesManager::OnServerImportResponded)
      .handler(FacebookPlugin::OnFacebookPluginUpdate, &LeaguesManager::OnFacebookPluginUpdate);
}
REGISTER(LeaguesManager, Component);

static const StarsSpent spent([] { LeaguesDataController::UpdateMyProfileInfo(true); });
static const LevelLeft level([](bool chapterEnded) {
  if (!chapterEnded) LeaguesDataController::UpdateMyProfileInfo(false);
});
// The hook is made at static initialisation and can be called while no manager exists, hence the
// check.
static const StarsChanged stars([](int amount) {
  if (LeaguesManager* leagues = LeaguesManager::Instance()) leagues->data.OnStarsChanged(amount);
});
