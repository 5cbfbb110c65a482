/*
 * Shows one league member and lets the player act on them. ShowMember opens the window with just
 * an id; Show looks the profile up by it and fills everything in, the club and the permitted
 * actions last. The observed notifications run Show again, so the view follows the data. Actions
 * go to the data controller of LeaguesManager. Answering a request, kicking and going to the club
 * close the window, while a promotion or demotion leaves it open and reports success in a fading
 * line.
 */
#include "social/leagues/Profile_Window.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/motion/Fades.h"
#include "engine/values/Format.h"
#include "iq/WordIQManager.h"
#include "iq/WordIQManagerUI.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/LeagueProfilePersonalization_Window.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "ui/Localization.h"
#include "ui/windows/WGMessagePopup.h"

void Profile_Window::ShowMember(int membershipId, Action back) {
  auto* window = App::Title().ShowPaneMonolith<Profile_Window>(false);
  if (!window) return;
  // The id has to be set before Show, which finds the profile by it; until then it is -1.
  window->member = membershipId;
  window->Action_OnClose = std::move(back);
  window->Show();
}

void Profile_Window::Created() {
  LeaguesWindow::Created();
  // All three are bound to Show in Describe, under these same names. A name that differs there
  // would leave the window with old data.
  for (const char* news : {"OnDataUpdate", "OnGuildListUpdate", "OnFacebookPluginUpdate"}) NotificationCenter::AddObserver(this, news);
}

// Only the id is kept, and the profile is looked up anew for each use, so no pointer has to
// outlive a data update. The result can be null, which callers check.
const Profile* Profile_Window::Shown() const {
  LeaguesManager* leagues = LeaguesManager::Instance();
  return leagues ? leagues->data.GetGuildMember(member) : nullptr;
}

void Profile_Window::Show() {
  const Profile* profile = Shown();
  // Without a profile the window keeps what it showed before.
  if (!profile) return;
  const bool isMe = profile->guildMemberId == LeaguesManager::MyProfile().guildMemberId;
  avatarSlot->Setup(profile->avatarId, profile->SocialPicture());
  playerName->text = profile->name;
  playerLevel->text = FormatText(Localization::Localize("level_#_upper", "LEVEL {0}"), LeaguesNumber(profile->level));
  // A face that comes from a social picture can't be changed here, so the button is only for
  // players without one.
  editAvatar->SetActive(isMe && profile->SocialPicture().empty());
  accounts->SetActive(isMe);
  editName->SetActive(isMe);
  const bool hasIQ = App::Title().SupportsWordIQ();
  wordIQ->SetActive(hasIQ);
  if (hasIQ) {
    // The player's own points come straight from WordIQManager, those of others from their
    // profile.
    const float points = isMe ? WordIQManager::PlayerIQ() : profile->WordIQ();
    wordIQPoints->text = WordIQManagerUI::FormatPoints(points);
    milestone->UpdateMilestoneDisplay(WordIQManager::GetMilestone(points));
  }
  pears->text = LeaguesNumber(profile->goldenCurrency);
  currencyName->text = LeaguesCurrency();
  ShowClub(*profile);
  ShowActions(*profile);
}

// Reached only through Show, after Shown has found a profile, so there is a LeaguesManager here.
void Profile_Window::ShowClub(const Profile& profile) {
  LeaguesDataController& data = LeaguesManager::Instance()->data;
  const Guild* guild = data.GetGuild(profile.guildServerId);
  club->SetActive(guild);
  // Not simply the opposite of the line above: with a guild id of 7 that GetGuild doesn't find,
  // both groups stay hidden until an update runs Show again.
  noClub->SetActive(profile.guildServerId <= 0);
  if (!guild) return;
  clubEmblem->picture = AvatarConfig::GetGuildSpriteByID(guild->avatarId);
  clubName->text = guild->name;
  const int place = guild->GetRankInGuildById(profile.guildMemberId);
  // The first that applies wins: away, then the place, such as "Place 4 of 20", and the club's
  // tier when there is no place above 0.
  clubRank->text =
      !profile.isMemberActive ? Localization::Localize("league_inactive", "Away")
      : place > 0 ? FormatText(Localization::Localize("league_place_of", "Place {0} of {1}"), place, guild->memberCount)
                  : GuildTier::GetLocalizedTier(guild->tier);
}

void Profile_Window::ShowActions(const Profile& profile) {
  const LeaguesDataController& data = LeaguesManager::Instance()->data;
  const Guild* mine = data.MyGuild();
  const bool isMe = profile.guildMemberId == data.MyProfile().guildMemberId;
  const bool sameClub = mine && !isMe && profile.guildServerId == mine->serverId;
  // The master decides about everybody in the club, an officer only about those who are neither
  // officer nor master.
  const bool manages = data.IsMaster() || (data.IsOfficer() && !profile.officer && !profile.guildMaster);
  // Somebody who asks to join isn't in the club yet, so this looks through its pending requests
  // and not at the profile's guild.
  const bool asks =
      mine && !isMe && (data.IsMaster() || data.IsOfficer()) &&
      std::ranges::find(mine->pendingRequests, member, &Profile::guildMemberId) != mine->pendingRequests.end();
  // A member who isn't active can be kicked by any clubmate, whatever their rank.
  kick->SetActive(sameClub && (manages || !profile.isMemberActive));
  promote->SetActive(sameClub && data.IsMaster() && !profile.officer);
  demote->SetActive(sameClub && data.IsMaster() && profile.officer);
  accept->SetActive(asks);
  reject->SetActive(asks);
  // In a full club the accept button stays in sight for a request, but can't be pressed and says
  // so.
  accept->Get<Button>()->interactable = mine && !mine->IsFull();
  accept->GetBelow<Text>(true)->text = mine && mine->IsFull() ? Localization::Localize("full_upper", "FULL")
                                                              : Localization::Localize("accept_upper", "ACCEPT");
}

void Profile_Window::EditAvatar() {
  if (auto* window = App::Title().ShowPaneFlyOut<LeagueProfilePersonalization_Window>()) window->ShowAvatarWindow();
}
void Profile_Window::EditName() {
  if (auto* window = App::Title().ShowPaneFlyOut<LeagueProfilePersonalization_Window>()) window->ShowNameWindow();
}
void Profile_Window::ShowWordIQ() {
  const bool isMe = member == LeaguesManager::MyProfile().guildMemberId;
  App::Title().ShowPaneFlyOut(isMe ? "WordIQFoundWordsMenu" : "WordIQInfoPopup");
}

void Profile_Window::ShowGuild() {
  const Profile* profile = Shown();
  LeaguesUIManager* page = LeaguesUIManager::Instance();
  // Without the leagues page there is nowhere to show the club, so the profile stays open.
  if (!profile || !page) return;
  page->ShowGuildInfoPopup(profile->guildServerId);
  CloseWindow();
}

void Profile_Window::AnswerRequest(bool accepted) {
  // The window doesn't wait for the outcome; it closes at once.
  LeaguesManager::Instance()->data.AnswerGuildRequest(member, accepted);
  CloseWindow();
}

// Whoever thinks better of it is back at the profile.
void Profile_Window::Kick() {
  const Profile* profile = Shown();
  const Guild* mine = LeaguesManager::MyGuild();
  if (!profile || !mine) return;
  // Taking the way back out of Action_OnClose leaves that empty for the close below. It travels
  // with this answer instead and is handed to the profile that opens again.
  auto keep = [id = member, back = std::exchange(Action_OnClose, {})] {
    ShowMember(id, back);
    return true;
  };
  // Both answers hold copies of what they need and not this, because the window closes while the
  // question is still open.
  auto remove = [id = member] {
    LeaguesManager::Instance()->data.RemoveGuildMember(id, {});
    return true;
  };
  WGMessagePopup::Show({.text = FormatText(Localization::Localize("confirm_kick_member_from_club",
                                                                  "Are you sure you want to kick {0} from {1}?"),
                                           profile->name, mine->name),
                        .answers = {{Localization::Localize("cancel_upper", "CANCEL"), keep},
                                    {Localization::Localize("yes_kick_UPPER", "YES, KICK"), remove}}},
                       true);
  CloseWindow();
}

void Profile_Window::Appoint(bool coLeader) {
  const Profile* profile = Shown();
  if (!profile) return;
  const std::string told = coLeader
                               ? Localization::Localize("member_promoted_co_leader", "{0} promoted to Co-Leader!")
                               : Localization::Localize("member_no_longer_co_leader", "{0} is no longer a Co-Leader!");
  // The name is put into the text now, so the answer doesn't depend on the profile pointer. A
  // failure shows no message.
  LeaguesManager::Instance()->data.PromoteMember(member, coLeader,
                                                 {this, [this, text = FormatText(told, profile->name)](bool success) {
                                                    if (success) Tell(text);
                                                  }});
}

// A few words that come and go above everything.
Routine Profile_Window::Tell(std::string text) {
  flyoutText->text = text;
  flyout->SetActive(true);
  auto* group = flyout->Get<CanvasGroup>();
  // From nothing, since the last fade may have been left at any value.
  group->alpha = 0;
  FadeTo(group, 1, 0.5f);
  // The fade in isn't waited for, so its half second is part of these four: the text stands in
  // full for about 3.5 seconds.
  co_await Seconds(4);
  FadeTo(group, 0, 0.5f);
}

void Profile_Window::Describe(Members<Profile_Window>& m) {
  using P = Profile_Window;
  m.field("avatarSlot", &P::avatarSlot)
      .field("playerName", &P::playerName)
      .field("playerLevel", &P::playerLevel)
      .field("wordIQ", &P::wordIQ)
      .field("wordIQPoints", &P::wordIQPoints)
      .field("wordIQMilestoneDisplay", &P::milestone)
      .field("goldenCurrency", &P::pears)
      .field("currencyName", &P::currencyName)
      .field("clubGroup", &P::club)
      .field("noClubGroup", &P::noClub)
      .field("clubEmblem", &P::clubEmblem)
      .field("clubName", &P::clubName)
      .field("clubRank", &P::clubRank)
      .field("flyout", &P::flyout)
      .field("flyoutText", &P::flyoutText)
      .field("editButton", &P::editAvatar)
      .field("editNameButton", &P::editName)
      .field("acceptButton", &P::accept)
      .field("rejectButton", &P::reject)
      .field("kickButton", &P::kick)
      .field("promoteButton", &P::promote)
      .field("demoteButton", &P::demote)
      .field("accounts", &P::accounts)
      .handler("OnDataUpdate", &P::Show)
      .handler("OnFacebookPluginUpdate", &P::Show)
      .handler("OnGuildListUpdate", &P::Show)
      .handler("EditAvatar", &P::EditAvatar)
      .handler("EditName", &P::EditName)
      .handler("ShowWordIQ", &P::ShowWordIQ)
      .handler("ShowGuild", &P::ShowGuild)
      .handler("Accept", &P::Accept)
      .handler("Reject", &P::Reject)
      .handler("Kick", &P::Kick)
      .handler("Promote", &P::Promote)
      .handler("Demote", &P::Demote);
}
REGISTER(Profile_Window, LeaguesWindow);
