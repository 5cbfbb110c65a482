#include "social/leagues/Guild.h"

#include <algorithm>
#include <array>

#include "ui/Localization.h"

namespace {
struct Metal {
  const char* picture;
  Phrase name;
  int first;  // tier
};
const Metal& MetalOf(int tier) {
  static const std::array metals = {Metal{"master", {"master", "Master"}, 1},       Metal{"diamond", {"diamond", "Diamond"}, 2},
                                    Metal{"platinum", {"platinum", "Platinum"}, 3}, Metal{"gold", {"gold", "Gold"}, 4},
                                    Metal{"silver", {"silver", "Silver"}, 7},       Metal{"bronze", {"bronze", "Bronze"}, 10}};
  size_t at = metals.size() - 1;
  while (at > 0 && metals[at].first > tier) at--;
  return metals[at];
}
}  // namespace

std::string GuildTier::Numeral(int tier) {
  constexpr std::array numerals = {"I", "II", "III", "IV", "V", "VI"};
  int at = std::clamp(tier, best, last) - MetalOf(tier).first;
  return numerals[static_cast<size_t>(at)];
}
std::string GuildTier::GetLocalizedTier(int tier) {
  return MetalOf(tier).name.Localized() + " " + Numeral(tier);
}
std::string GuildTier::EnglishName(int tier) { return std::string(MetalOf(tier).name.english) + " " + Numeral(tier); }
std::string GuildTier::Medal(int tier) { return std::string("leagues/") + MetalOf(tier).picture; }

int Guild::LeaguePointsFinal() const {
  return static_cast<int>((Decimal(leaguePoints) * leaguePointsMultiplier).Floor());
}

int Guild::GetRankInGuildById(int membershipId) const {
  auto member = std::ranges::find(members, membershipId, &Profile::guildMemberId);
  return member == members.end() ? 0 : static_cast<int>(member - members.begin()) + 1;
}

void Profile::Describe(Members<Profile>& m) {
  m.field("guildMemberId", &Profile::guildMemberId).server("id");
  m.field("name", &Profile::name).server("name");
  m.field("level", &Profile::level).server("level");
  m.field("lifetimeLeaguePoints", &Profile::lifetimeLeaguePoints).server("llp");
  m.field("avatarId", &Profile::avatarId).server("avatar");
  m.field("guildServerId", &Profile::guildServerId).server("guild_id");
  m.field("leaguePoints", &Profile::leaguePoints).server("points");
  m.field("guildMaster", &Profile::guildMaster).server("leader");
  m.field("officer", &Profile::officer).server("co_leader");
  m.field("isMemberActive", &Profile::isMemberActive).server("active");
  m.field("goldenCurrency", &Profile::goldenCurrency).server("golden_currency");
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
}
