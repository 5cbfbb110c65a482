/*
 * Shows one club, chosen by id, with its members and a button to join it. ShowGuild sets the id,
 * draws what is already known and requests the rest; later data news runs Refresh again. Refresh
 * also works out why the player can't join, and the text of `obstacle` then serves as state:
 * JoinClub reads it to decide whether to go ahead.
 */
#include "social/leagues/club/ClubInfo_Window.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "social/leagues/Profile_Window.h"
#include "ui/Localization.h"

// Why the player can't join, or nothing.
static std::string Obstacle(const Guild& guild) {
  // The first reason that applies is the one shown: too few pears, then a full club, then a
  // request already pending. Having exactly the required amount is enough: 500 of 500 passes.
  const Profile& me = LeaguesManager::MyProfile();
  if (guild.requiredPears > me.goldenCurrency)
    return FormatText(Localization::Localize("league_needs_pears", "For players with {0} {1}"),
                      LeaguesNumber(guild.requiredPears), LeaguesCurrency());
  if (guild.IsFull()) return Localization::Localize("club_full", "Club is full!");
  // A pending request is an obstacle only at a club that goes by invitation, and only if it was
  // made to this very club.
  if (guild.inviteRequired && me.pendingGuildRequestId == guild.serverId)
    return Localization::Localize("request_already_sent", "Request already sent!");
  return "";
}

void ClubInfo_Window::ShowGuild(int id) {
  LeaguesWindowManager* windows = LeaguesWindowManager::Instance();
  auto* window = windows ? windows->ShowPaneMonolith<ClubInfo_Window>() : nullptr;
  if (!window) return;
  // The id must be set before the two calls, which both read it. Refresh fills the window from
  // data at hand, and OnLeaguesRefresh asks for the club and its members.
  window->guildId = id;
  window->Refresh();
  window->OnLeaguesRefresh();
}

void ClubInfo_Window::ShowMember(int membershipId) {
  // The way back holds a copy of the id and calls the static ShowGuild, so it doesn't need this
  // window, which closes right after.
  Profile_Window::ShowMember(membershipId, {[id = guildId] { ShowGuild(id); }});
  CloseWindow();
}

void ClubInfo_Window::Created() {
  LeaguesWindow::Created();
  for (const char* news : {"OnDataUpdate", "OnLeaguesRefresh"}) NotificationCenter::AddObserver(this, news);
}

void ClubInfo_Window::OnLeaguesRefresh() { LeaguesManager::Instance()->data.GetGuildAndMembers(guildId); }

void ClubInfo_Window::Refresh() {
  const Guild* guild = LeaguesManager::Instance()->data.GetGuild(guildId);
  // The club may not have been loaded yet. Then the window stays as it is until OnDataUpdate calls
  // again.
  if (!guild || IsLeaving()) return;
  emblem->picture = AvatarConfig::GetGuildSpriteByID(guild->avatarId);
  medal->picture = GuildTier::Medal(guild->tier);
  title->text = guild->name;
  motto->text = guild->motto;
  tierText->text = GuildTier::GetLocalizedTier(guild->tier);
  membersText->text = FormatText("{0}/{1}", guild->memberCount, guild->maximumMembers);
  pointsText->text = LeaguesNumber(guild->LeaguePointsFinal());
  // `at` counts from 0, so the first member's row gets 1.
  FillRows<LeaguesUIMemberGridItem>(rows, *memberRow, guild->members, [](auto& row, const Profile& member, int at) {
    row.UpdateUIFromMember(member, at + 1);
  });
  joinButton->object->SetActive(App::Title().CanShowLeaguesJoinLeagueButton(*guild));
  joinText->text = guild->inviteRequired ? Localization::Localize("league_ask_to_join", "Ask to join")
                                         : Localization::Localize("league_join_the_club", "Join the club");
  // A reason is given only where there is a button to join. Some titles leave the button enabled
  // despite a reason; a press then makes JoinClub punch the text instead of joining.
  obstacle->text = joinButton->object->IsActive() ? Obstacle(*guild) : "";
  joinButton->interactable = obstacle->text->empty() || App::Title().SupportsLeaguesLowPointJoinLock();
}

void ClubInfo_Window::JoinClub() {
  if (!obstacle->text->empty()) return void(PunchScale(obstacle, 0.4f, {.strength = {0.15f, 0.15f}}));
  CloseWindow();
  if (LeaguesUIManager* page = LeaguesUIManager::Instance()) page->AskToJoin(guildId);
}

void ClubInfo_Window::Describe(Members<ClubInfo_Window>& m) {
  using C = ClubInfo_Window;
  m.field("emblem", &C::emblem)
      .field("medal", &C::medal)
      .field("title", &C::title)
      .field("motto", &C::motto)
      .field("tierText", &C::tierText)
      .field("membersText", &C::membersText)
      .field("pointsText", &C::pointsText)
      .field("joinText", &C::joinText)
      .field("obstacle", &C::obstacle)
      .field("memberRow", &C::memberRow)
      .field("joinButton", &C::joinButton)
      .handler("JoinClub", &C::JoinClub)
      .handler("OnLeaguesRefresh", &C::OnLeaguesRefresh)
      .handler("OnDataUpdate", &C::Refresh);
}
REGISTER(ClubInfo_Window, LeaguesWindow);
