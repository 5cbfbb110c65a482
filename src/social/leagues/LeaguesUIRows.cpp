#include "social/leagues/LeaguesUIRows.h"

#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/ClubInfo_Window.h"
#include "social/leagues/LeaguesManager.h"
#include "ui/Localization.h"

std::string LeaguesNumber(const Decimal& number) { return FormatNumber(number, App::GetGameEcon().numberFormatInt); }

void LeaguesUIGuildGridItem::UpdateUIFromGuild(const Guild& guild, bool ranking) {
  guildDisplaying = guild.serverId;
  guildImage->picture = AvatarConfig::GetGuildSpriteByID(guild.avatarId);
  guildNameText->text = guild.name;
  std::string members = FormatText(Localization::Localize("league_members_of", "{0} of {1} members"), guild.memberCount,
                                   guild.maximumMembers);
  note->text = ranking ? members : GuildTier::GetLocalizedTier(guild.tier) + " · " + members;
  pointsSection->SetActive(ranking);
  rankObject->SetActive(ranking);
  points->text = LeaguesNumber(guild.LeaguePointsFinal());
  rank->text = std::to_string(guild.rank);
  up->SetActive(ranking && guild.rank <= GuildTier::rising && guild.tier != GuildTier::best);
  down->SetActive(ranking && guild.rank > GuildTier::staying && guild.tier != GuildTier::last);
  const Guild* own = LeaguesManager::MyGuild();
  yourClubObject->SetActive(own && own->serverId == guild.serverId);
}

void LeaguesUIGuildGridItem::OnClickGuildItem() { ClubInfo_Window::ShowGuild(guildDisplaying); }

void LeaguesUIMemberGridItem::UpdateUIFromMember(const Profile& member, int place) {
  rank->text = std::to_string(place);
  face->picture = AvatarConfig::GetAvatarSpriteByID(member.avatarId);
  profileName->text = member.name;
  points->text = LeaguesNumber(member.leaguePoints);
  mine->SetActive(member.guildMemberId == LeaguesManager::MyProfile().guildMemberId);
  roleObject->SetActive(member.guildMaster || member.officer || !member.isMemberActive);
  role->text = !member.isMemberActive ? Localization::Localize("league_inactive", "Away")
               : member.guildMaster   ? Localization::Localize("league_leader", "Leader")
                                      : Localization::Localize("league_co_leader", "Co-leader");
}

void LeaguesUIGuildGridItem::Describe(Members<LeaguesUIGuildGridItem>& m) {
  using L = LeaguesUIGuildGridItem;
  m.field("GuildImage", &L::guildImage)
      .field("GuildNameText", &L::guildNameText)
      .field("note", &L::note)
      .field("Rank", &L::rank)
      .field("LeaguePointsAmount", &L::points)
      .field("league_points_section", &L::pointsSection)
      .field("RankObject", &L::rankObject)
      .field("YourClubObject", &L::yourClubObject)
      .field("up_arrow_promotion", &L::up)
      .field("down_arrow_demotion", &L::down)
      .handler("OnClickGuildItem", &L::OnClickGuildItem);
}
REGISTER(LeaguesUIGuildGridItem, Component);

void LeaguesUIMemberGridItem::Describe(Members<LeaguesUIMemberGridItem>& m) {
  using L = LeaguesUIMemberGridItem;
  m.field("face", &L::face)
      .field("rank", &L::rank)
      .field("profileName", &L::profileName)
      .field("points", &L::points)
      .field("role", &L::role)
      .field("roleObject", &L::roleObject)
      .field("mine", &L::mine);
}
REGISTER(LeaguesUIMemberGridItem, Component);
