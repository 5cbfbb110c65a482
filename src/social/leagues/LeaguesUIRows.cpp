/*
 * Fills the single rows of the leagues lists, for clubs and for members, and holds the small
 * helpers that write amounts, medals and club levels in the same way wherever they are used. A
 * page hands each row its guild or profile through an Update method; the row keeps only the id and
 * uses it later when a button is tapped. Parts that a template lacks decide which kind of row it
 * is, so one class serves several templates. Answers to invitations and requests go straight to
 * the data of LeaguesManager.
 */
#include "social/leagues/LeaguesUIRows.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "social/accounts/AvatarConfig.h"
#include "social/accounts/SocialPicture.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "social/leagues/Profile_Window.h"
#include "social/leagues/club/ClubInfo_Window.h"
#include "ui/Localization.h"

// The format comes from the economy of the current title, while a factor keeps its own: up to two
// decimals, without zeros at the end.
std::string LeaguesNumber(const Decimal& number) { return FormatNumber(number, App::GetGameEcon().numberFormatInt); }
std::string LeaguesFactor(const Decimal& factor) { return FormatNumber(factor, "0.##"); }

// In lower case, because the name also stands in the middle of a sentence, as in the question
// before leaving a club.
std::string LeaguesCurrency() { return Strings::Lower(App::Title().GetGoldenPearNameForGame()); }
std::string LeaguesPrizePicture() { return App::Title().LeaguesRewardsCoins() ? "rewards/coin" : "rewards/gem"; }

void ShowMedal(Image& medal, Text& numeral, int tier) {
  medal.picture = GuildTier::Medal(tier);
  numeral.text = GuildTier::Numeral(tier);
}
void ShowClubLevel(Text& level, ExtraProgress& bar, const Guild& club) {
  level.text = FormatText(Localization::Localize("league_club_level", "Level {0}"), club.guildLevel);
  // With 200 of 500 coins the bar stands at 200 of a target of 500. If there is no next level,
  // next is 0 or less, and the bar shows 1 of 1: full, and never with a target of zero.
  const int next = club.CoinsForNextLevel();
  bar.target = next > 0 ? static_cast<float>(next) : 1;
  bar.SetCurrent(next > 0 ? static_cast<float>(club.ProgressThisLevel()) : 1);
}

// ranking tells a row of the race from a club that is on offer. The id is stored first, since the
// buttons later act on guildDisplaying and not on the guild, which is not kept.
void LeaguesUIGuildGridItem::UpdateUIFromGuild(const Guild& guild, bool ranking) {
  guildDisplaying = guild.serverId;
  guildImage->picture = AvatarConfig::GetGuildSpriteByID(guild.avatarId);
  guildNameText->text = guild.name;
  std::string members = FormatText(Localization::Localize("league_members_of", "{0} of {1} members"), guild.memberCount,
                                   guild.maximumMembers);
  // In the race all clubs share a league, so its name would only repeat itself. Elsewhere it
  // stands in front of the number of members.
  note->text = ranking ? members : GuildTier::GetLocalizedTier(guild.tier) + " · " + members;
  if (inviteOnly) inviteOnly->SetActive(!ranking && guild.inviteRequired);
  // A template without a points section ends here. One that has it must also have the rank, both
  // arrows and the mark for the player's own club, as these are used without a test.
  if (!pointsSection) return;
  pointsSection->SetActive(ranking);
  rankObject->SetActive(ranking);
  points->text = LeaguesNumber(guild.LeaguePointsFinal());
  rank->text = std::to_string(guild.rank);
  // Ranks up to rising point up and ranks beyond staying point down; those after rising up to
  // staying show no arrow. The best league has no way up and the last none down, whatever the
  // rank.
  up->SetActive(ranking && guild.rank <= GuildTier::rising && guild.tier != GuildTier::best);
  down->SetActive(ranking && guild.rank > GuildTier::staying && guild.tier != GuildTier::last);
  const Guild* own = LeaguesManager::MyGuild();
  yourClubObject->SetActive(own && own->serverId == guild.serverId);
}

void LeaguesUIGuildGridItem::OnClickGuildItem() {
  if (LeaguesUIManager* page = LeaguesUIManager::Instance()) page->ShowGuildInfoPopup(guildDisplaying);
}
// The row goes at once, without waiting for the server. FillRows sets the visibility anew at the
// next update, so an invitation that is still in the list then comes back.
void LeaguesUIGuildGridItem::OnClick_JoinButton() {
  object->SetActive(false);
  LeaguesManager::Instance()->data.RespondToClubInvite(guildDisplaying, true);
}
void LeaguesUIGuildGridItem::OnClick_IgnoreButton() {
  object->SetActive(false);
  LeaguesManager::Instance()->data.RespondToClubInvite(guildDisplaying, false);
}

void LeaguesUIMemberGridItem::UpdateUIFromMember(const Profile& shown, int place) {
  member = shown.guildMemberId;
  face->picture = AvatarConfig::GetAvatarSpriteByID(shown.avatarId);
  SocialPicture::LayOver(*face, shown.SocialPicture());
  profileName->text = shown.name;
  // A button to accept marks the row of a request. Such a row returns early and never touches
  // rank, points, coins or role, so its template can do without them. A full club turns the button
  // off and labels it "FULL".
  if (acceptButton) {
    const Guild* own = LeaguesManager::MyGuild();
    const bool full = own && own->IsFull();
    acceptButton->interactable = own && !full;
    acceptButton->object->GetBelow<Text>(true)->text =
        full ? Localization::Localize("full_upper", "FULL") : Localization::Localize("league_let_in", "Let in");
    return;
  }
  rank->text = std::to_string(place);
  points->text = LeaguesNumber(shown.leaguePoints);
  coins->text = LeaguesNumber(shown.GetLeagueCoins());
  mine->SetActive(shown.guildMemberId == LeaguesManager::MyProfile().guildMemberId);
  goldenTicket->SetActive(shown.hasSubscriptionActive);
  // The role shows for leaders, co-leaders and members who are away. Being away comes first, so an
  // inactive leader reads "Away". For an ordinary active member the text still ends up as
  // "Co-leader", but its object is hidden.
  roleObject->SetActive(shown.guildMaster || shown.officer || !shown.isMemberActive);
  role->text = !shown.isMemberActive ? Localization::Localize("league_inactive", "Away")
               : shown.guildMaster   ? Localization::Localize("league_leader", "Leader")
                                     : Localization::Localize("league_co_leader", "Co-leader");
}

// The same row is used inside the club window and on the page. Within that window the member is
// shown there; elsewhere the profile window opens.
void LeaguesUIMemberGridItem::OnClick() {
  if (ClubInfo_Window* club = object->GetAbove<ClubInfo_Window>())
    club->ShowMember(member);
  else
    Profile_Window::ShowMember(member);
}
// Both buttons of a request end here. The row hides before the answer is sent, so it cannot be
// tapped twice in the meantime.
void LeaguesUIMemberGridItem::Answer(bool accepted) {
  object->SetActive(false);
  LeaguesManager::Instance()->data.AnswerGuildRequest(member, accepted);
}

// The names on the left differ in style from the members and have to stay as they are, since the
// template is bound by them. Only inviteOnly and pointsSection may be left out; guildImage,
// guildNameText and note are used in each row.
void LeaguesUIGuildGridItem::Describe(Members<LeaguesUIGuildGridItem>& m) {
  using L = LeaguesUIGuildGridItem;
  m.field("GuildImage", &L::guildImage)
      .field("GuildNameText", &L::guildNameText)
      .field("note", &L::note)
      .field("inviteOnly", &L::inviteOnly)
      .field("Rank", &L::rank)
      .field("LeaguePointsAmount", &L::points)
      .field("league_points_section", &L::pointsSection)
      .field("RankObject", &L::rankObject)
      .field("YourClubObject", &L::yourClubObject)
      .field("up_arrow_promotion", &L::up)
      .field("down_arrow_demotion", &L::down)
      .handler("OnClickGuildItem", &L::OnClickGuildItem)
      .handler("OnClick_JoinButton", &L::OnClick_JoinButton)
      .handler("OnClick_IgnoreButton", &L::OnClick_IgnoreButton);
}
REGISTER(LeaguesUIGuildGridItem, Component);

// Leaving out acceptButton makes a template a member's row, and then rank, points, coins, mine,
// goldenTicket and both role parts are required. AcceptRequest and RejectRequest exist so that
// each button has a handler without an argument.
void LeaguesUIMemberGridItem::Describe(Members<LeaguesUIMemberGridItem>& m) {
  using L = LeaguesUIMemberGridItem;
  m.field("face", &L::face)
      .field("rank", &L::rank)
      .field("profileName", &L::profileName)
      .field("points", &L::points)
      .field("coins", &L::coins)
      .field("role", &L::role)
      .field("roleObject", &L::roleObject)
      .field("mine", &L::mine)
      .field("goldenTicket", &L::goldenTicket)
      .field("acceptButton", &L::acceptButton)
      .handler("OnClick", &L::OnClick)
      .handler("AcceptRequest", &L::AcceptRequest)
      .handler("RejectRequest", &L::RejectRequest);
}
REGISTER(LeaguesUIMemberGridItem, Component);
