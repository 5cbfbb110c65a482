#include "social/leagues/Guild.h"

#include <algorithm>
#include <array>
#include <limits>

#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/values/Strings.h"
#include "social/leagues/LeaguesEconomy.h"
#include "ui/Localization.h"

namespace {
struct Metal {
  const char* picture;
  Phrase name;
  int first;  // tier
};
const Metal& MetalOf(int tier) {
  static const std::array metals = {
      Metal{"master", Phrase{"master", "Master"}, 1},       Metal{"diamond", Phrase{"diamond", "Diamond"}, 2},
      Metal{"platinum", Phrase{"platinum", "Platinum"}, 3}, Metal{"gold", Phrase{"gold", "Gold"}, 4},
      Metal{"silver", Phrase{"silver", "Silver"}, 7},       Metal{"bronze", Phrase{"bronze", "Bronze"}, 10}};
  size_t at = metals.size() - 1;
  while (at > 0 && metals[at].first > tier) at--;
  return metals[at];
}

Decimal Coins(const std::string& text) {
  Decimal coins;
  Decimal::Parse(text, coins);
  return coins;
}
}  // namespace

int GuildTier::Turned(int tier, int by) { return (tier - best + by + last) % last + best; }

std::string GuildTier::Numeral(int tier) {
  constexpr std::array numerals = {"I", "II", "III", "IV", "V", "VI"};
  int at = std::clamp(tier, best, last) - MetalOf(tier).first;
  return numerals[static_cast<size_t>(at)];
}
std::string GuildTier::GetLocalizedTier(int tier) { return MetalOf(tier).name.Localized() + " " + Numeral(tier); }
std::string GuildTier::EnglishName(int tier) { return std::string(MetalOf(tier).name.english) + " " + Numeral(tier); }
std::string GuildTier::TrackedName(int tier) {
  return tier < best || tier > last ? "None" : Strings::Replace(EnglishName(tier), " ", "_");
}
std::string GuildTier::Medal(int tier) { return std::string("leagues/") + MetalOf(tier).picture; }

Decimal Profile::GetLeagueCoins() const { return Coins(leagueCoins); }
DateTime Profile::GetContributedAt() const {
  return DateTime(1970, 1, 1, 0, 0, 0, DateTime::Kind::Utc).AddSeconds(contributedAt);
}
float Profile::WordIQ() const {
  float points = 0;
  return Strings::Parse(wordIQ, points) && points > 0 ? points : App::GetGameEcon().wiqBaseIQ;
}

int Guild::LeaguePointsFinal() const {
  const Decimal most = std::numeric_limits<int>::max();
  return static_cast<int>(std::min(Decimal(leaguePoints) * leaguePointsMultiplier, most).Floor());
}

Decimal Guild::GetLeagueContributedCoins() const { return Coins(leagueContributedCoins); }

int Guild::GetRankInGuildById(int membershipId) const {
  auto member = std::ranges::find(members, membershipId, &Profile::guildMemberId);
  return member == members.end() ? 0 : static_cast<int>(member - members.begin()) + 1;
}

Decimal Guild::ProgressThisLevel() const {
  Decimal given = GetLeagueContributedCoins();
  for (int level = 1; level <= guildLevel; level++) given -= LeaguesEconomy::GetCurrentLevel(level).requiredCoinSupport;
  return std::max(Decimal(), given);
}
int Guild::CoinsForNextLevel() const {
  return LeaguesEconomy::IsLastLevel(guildLevel) ? 0
                                                 : LeaguesEconomy::GetCurrentLevel(guildLevel + 1).requiredCoinSupport;
}

void Profile::Describe(Members<Profile>& m) {
  m.field("guildMemberId", &Profile::guildMemberId).server("id");
  m.field("name", &Profile::name).server("name");
  m.field("level", &Profile::level).server("level");
  m.field("lifetimeLeaguePoints", &Profile::lifetimeLeaguePoints).server("llp");
  m.field("lastSeasonLeaguePoints", &Profile::lastSeasonLeaguePoints).server("last_season_lp");
  m.field("lastSeasonRankInClub", &Profile::lastSeasonRankInClub).server("last_season_rank");
  m.field("avatarId", &Profile::avatarId).server("avatar");
  m.field("facebookId", &Profile::facebookId).server("fbid");
  m.field("useFacebook", &Profile::useFacebook).server("use_fb");
  m.field("guildServerId", &Profile::guildServerId).server("guild_id");
  m.field("leaguePoints", &Profile::leaguePoints).server("points");
  m.field("guildMaster", &Profile::guildMaster).server("leader");
  m.field("officer", &Profile::officer).server("co_leader");
  m.field("isMemberActive", &Profile::isMemberActive).server("active");
  m.field("hasSubscriptionActive", &Profile::hasSubscriptionActive).server("gt_subscription");
  m.field("contributedAt", &Profile::contributedAt).server("contributed_at");
  m.field("leagueCoins", &Profile::leagueCoins).server("coins");
  m.field("coinsOwed", &Profile::coinsOwed).server("coins_owed");
  m.field("pendingGuildRequestId", &Profile::pendingGuildRequestId).server("pending");
  m.field("goldenCurrency", &Profile::goldenCurrency).server("golden_currency");
  m.field("wordIQ", &Profile::wordIQ).server("word_player_iq");
}

void Guild::Describe(Members<Guild>& m) {
  m.field("serverId", &Guild::serverId).server("id");
  m.field("name", &Guild::name).server("name");
  m.field("motto", &Guild::motto).server("motto");
  m.field("avatarId", &Guild::avatarId).server("avatar");
  m.field("tier", &Guild::tier).server("tier");
  m.field("rank", &Guild::rank).server("rank");
  m.field("maximumMembers", &Guild::maximumMembers).server("max_members");
  m.field("memberCount", &Guild::memberCount).server("member_count");
  m.field("inviteRequired", &Guild::inviteRequired).server("private");
  m.field("requiredPears", &Guild::requiredPears).server("vip_req");
  m.field("leaguePoints", &Guild::leaguePoints).server("points");
  m.field("leaguePointsMultiplier", &Guild::leaguePointsMultiplier).server("points_multiplier");
  m.field("leagueContributedCoins", &Guild::leagueContributedCoins).server("coins");
  m.field("guildLevel", &Guild::guildLevel).server("level");
}
