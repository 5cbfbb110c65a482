/*
 * Reports club events to analytics and keeps the sums that go with them. Contributions are added
 * up as they happen; the day's sums leave with the daily event, while the lifetime sums go out
 * with the user properties. The time of the next daily event is stored as text, so it outlasts a
 * restart. Joining a club and sending the daily event both begin a new day through BeginDay.
 * Several methods use the manager's instance without a check, so it has to exist when they are
 * called.
 */
#include "social/leagues/LeaguesTracker.h"

#include <deque>

#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "economy/GameEcon.h"
#include "engine/storage/Store.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "tracking/AmplitudePluginHelper.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"
#include "tracking/figures/AggregateEventCalculator.h"

namespace {
// BeginDay flushes the first two; the lifetime sums are never flushed here.
AggregateEventCalculator pointsToday("my_lp_ctrb_wins"), coinsToday("my_credit_ctrb"),
    coinsEver("my_credit_ctrb_lifetime"), linesEver("Total Club Wall Posts Made");
// The rollover time lies in Store, the two dates of change in EncryptedStore. Reader and writer of
// a key have to use the same one.
const char *const rolloverKey = "lg_daily_event_rollover", *const nameKey = "lastNameChange",
                  *const avatarKey = "lastAvatarChange";

constexpr size_t mostLines = 50;
std::deque<std::string> debugLines;  // what the player has given, for developers

// The join, leave, contribution and daily events share these fields. Where the club is unknown,
// the callers fill in the same keys by hand, so a new key belongs there too.
Json Describe(const Guild& club) {
  return Json::Object({{"Club Name", club.name},
                       {"Club ID", club.serverId},
                       {"Club Level", club.guildLevel},
                       {"League Tier", GuildTier::TrackedName(club.tier)},
                       {"Num Members", club.memberCount}});
}

// The next midnight in UTC, not in local time: 17:20 on the 5th gives 0:00 on the 6th.
DateTime Tomorrow() { return DateTimeCheat::UtcNow().Date().AddDays(1); }
// Both sums have to be read before this, because it flushes them.
void BeginDay() {
  pointsToday.Flush();
  coinsToday.Flush();
  Store::SetText(rolloverKey, Tomorrow().ToText());
}
// Compares calendar days in UTC, not spans of 24 hours: at 0:10 a change made at 23:50 counts, and
// one made at 0:05 does not. A date that is missing or unreadable gives false.
bool WasYesterday(const char* key) {
  DateTime changed;
  return DateTime::Parse(EncryptedStore::GetText(key), changed) &&
         changed.Date() == DateTimeCheat::UtcNow().Date().AddDays(-1);
}

void Note(const Decimal& amount, const char* color, const char* what, const char* source) {
  debugLines.push_back(
      FormatText("<color=#{0}>+{1} {2}</color> : {3}", color, FormatNumber(amount, "#,##0"), what, source));
  // One line is added at a time, so dropping one is enough: the 51st pushes out the oldest.
  if (debugLines.size() > mostLines) debugLines.pop_front();
}

const UserProperties figures([](Json& player) {
  // With no manager none of these properties is set, not even the ones that come from the player.
  if (!LeaguesManager::Instance()) return;
  // Asks the data directly, without the check in LeaguesManager::MyGuild that the server has
  // answered.
  const Guild* club = LeaguesManager::Instance()->data.MyGuild();
  const Profile& me = LeaguesManager::MyProfile();
  player.Set("League Member", club != nullptr);
  player.Set("Leagues Leader", club && me.guildMaster);
  player.Set("Leagues Co-Leader", club && me.officer);
  // Without a club the properties are still sent, with "", -1 or "None", so that values of a
  // former club do not linger.
  player.Set("Club Name", club ? club->name : "");
  player.Set("Club Level", club ? club->guildLevel : -1);
  player.Set("Club ID", club ? club->serverId : -1);
  player.Set("League Points", me.leaguePoints + me.lifetimeLeaguePoints);
  player.Set("Golden Currency", me.goldenCurrency);
  player.Set("League Contributions", coinsEver.Aggregate());
  player.Set("Club Chats Sent", linesEver.Aggregate());
  player.Set("League Inactive Member", !me.isMemberActive);
  const PlayerProperties& properties = App::Player().Properties();
  player.Set("Golden Currency Extra Words", properties.lifetimePearsEarnedFromExtraWords);
  player.Set("Lifetime Profile Avatar Changes", properties.lifetimeProfileAvatarChanges);
  player.Set("Lifetime Profile Name Changes", properties.lifetimeProfileNameChanges);
  player.Set("Leagues Tier Previous", GuildTier::TrackedName(LeaguesDataController::LastTier()));
  player.Set("Leagues Tier Current", club ? GuildTier::TrackedName(club->tier) : "None");
});

const DebugPage trace("UIs", [](DebugEntries& entries) {
  entries.Group("Debug HUDs", 52).Watch("Leagues Trace HUD", [] { return debugLines; });
});
// The manager is checked twice: here when the page is built, and again in the lambda, which may
// run after the window manager has gone.
const DebugPage windows("Leagues", [](DebugEntries& entries) {
  if (LeaguesWindowManager* shown = LeaguesWindowManager::Instance())
    entries.Group("UI", 100).Watch(
        "Queued Windows HUD", [shown = Ref(shown)] { return shown ? shown->DebugQueuedWindows() : ""; },
        "Queued Windows");
});
}  // namespace

void LeaguesTracker::TrackGuildJoined(bool createdGuild) {
  // Starts the daily sums afresh, so what was given to an earlier club is not counted for the new
  // one.
  BeginDay();
  // Right after joining, the club's data may not have come yet. The event then goes out with the
  // id from the profile and placeholders for the rest.
  const Guild* club = LeaguesManager::Instance()->data.MyGuild();
  const Profile& me = LeaguesManager::MyProfile();
  Json event = club ? Describe(*club)
                    : Json::Object({{"Club Name", "Guild Not Yet Known"},
                                    {"Club ID", me.guildServerId},
                                    {"Club Level", -1},
                                    {"League Tier", "Guild Not Yet Known"},
                                    {"Num Members", -1}});
  event.Set("Club Requirement", club ? club->requiredPears : -1);
  event.Set("Existing Club", !createdGuild);
  event.Set("Leader", me.guildMaster);
  App::Tracker().Track(Events::LEAGUES_GUILD_JOIN, event);
}

void LeaguesTracker::TrackGuildLeft(int guildId, bool wasKicked) {
  // Looked up by id, as the player's own club may already be another or none. A club the data does
  // not hold is reported as "n/a", with its id still given.
  const Guild* club = LeaguesManager::Instance()->data.GetGuild(guildId);
  Json event = club ? Describe(*club)
                    : Json::Object({{"Club Name", "n/a"},
                                    {"Club ID", guildId},
                                    {"Club Level", "n/a"},
                                    {"Num Members", "n/a"},
                                    {"League Tier", "n/a"}});
  event.Set("Was Kicked", wasKicked);
  // Only a removal carries this field; for a player who left by choice it is absent.
  if (wasKicked) event.Set("Inactive Member", !LeaguesManager::MyProfile().isMemberActive);
  App::Tracker().Track(Events::LEAGUES_GUILD_LEAVE, event);
}

void LeaguesTracker::AddDirectCreditContribution(const Decimal& coins, const std::string& source) {
  const Guild* club = LeaguesManager::MyGuild();
  // Without a club the coins enter neither the sums nor the debug lines.
  if (!club) return;
  coinsToday.Calculate(coins, false);
  coinsEver.Calculate(coins, false);
  Json event = Describe(*club);
  event.Set("Source", source);
  event.Set("Amount Contributed", coins);
  // Comes from the club data at hand, which this method does not change.
  event.Set("Total Coin Contribution of Club", club->GetLeagueContributedCoins());
  App::Tracker().Track(Events::LEAGUES_CONTRIBUTION, event);
  Note(coins, "D3FB57", "COINS", "Leagues Contribution");
}

// Sends no event of its own; the sum goes out with the next daily rollover.
void LeaguesTracker::AddLeaguePointsContributionFromWinnings(int points) {
  pointsToday.Calculate(points, false);
  Note(points, "24DDEA", "POINTS", "From Winnings");
}

void LeaguesTracker::AddToChatMessageCount() { linesEver.Calculate(1, false); }

void LeaguesTracker::CheckDailyRollover() {
  DateTime due;
  // On the first run, or when the text cannot be read, there is no finished day to report, so only
  // the deadline is set.
  if (!DateTime::Parse(Store::GetText(rolloverKey), due)) return Store::SetText(rolloverKey, Tomorrow().ToText());
  const Guild* club = LeaguesManager::Instance()->data.MyGuild();
  // Without a club the deadline stays as it is; joining one sets a new one. However many days have
  // gone by since it passed, a single event is sent.
  if (!club || DateTimeCheat::UtcNow() <= due) return;
  Json event = Describe(*club);
  event.Set("Club Requirement", club->requiredPears);
  event.Set("My Point Contribution", pointsToday.Aggregate());
  event.Set("My Coin Contribution", coinsToday.Aggregate());
  event.Set("Total Coin Contribution of Club", club->GetLeagueContributedCoins());
  // The event tells of the day that is over, so a change made today is left for the next one.
  event.Set("Profile Avatar Changed", WasYesterday(avatarKey));
  event.Set("Profile Name Changed", WasYesterday(nameKey));
  App::Tracker().Track(Events::LEAGUES_DAILY_ROLLOVER, event);
  // Must follow the event: the sums are read above, and the new deadline keeps the next call from
  // sending it again.
  BeginDay();
}

// `result` describes the season that has ended, while the current tier is read from the club as it
// stands now. Without a club that tier is "None".
void LeaguesTracker::TrackSeasonRollover(const SeasonResult& result) {
  const Guild* club = LeaguesManager::MyGuild();
  const Profile& me = LeaguesManager::MyProfile();
  App::Tracker().Track(Events::LEAGUES_SEASON_ROLLOVER,
                       Json::Object({{"Previous Tier", GuildTier::TrackedName(result.tier)},
                                     {"Current Tier", club ? GuildTier::TrackedName(club->tier) : "None"},
                                     {"Multiplier Level", result.multiplier},
                                     {"Club Promoted", result.promoted},
                                     {"Club Demoted", result.demoted},
                                     {"Amount Earned", result.reward},
                                     {"Rank", result.rank},
                                     {"Member Rank", me.lastSeasonRankInClub},
                                     {"Player League Points", me.lastSeasonLeaguePoints}}));
}

// Raises a lifetime count, saved with the player's properties, and stores the moment of the
// change, which WasYesterday reads for the daily event.
void LeaguesTracker::NameChanged() {
  App::Player().Properties().lifetimeProfileNameChanges++;
  App::Player().Properties().Save();
  EncryptedStore::SetText(nameKey, DateTimeCheat::UtcNow().ToText());
}
void LeaguesTracker::AvatarChanged() {
  App::Player().Properties().lifetimeProfileAvatarChanges++;
  App::Player().Properties().Save();
  // Each change overwrites the date, so only the latest one can count as yesterday's.
  EncryptedStore::SetText(avatarKey, DateTimeCheat::UtcNow().ToText());
}
