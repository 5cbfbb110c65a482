#include "social/leagues/LeaguesUIManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/drawing/Colors.h"
#include "engine/values/Format.h"
#include "net/NetworkConnectivityPinger.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/LeaguesEconomy.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "ui/Localization.h"
#include "ui/pages/PageScene.h"
#include "ui/windows/WGMessagePopup.h"

namespace {
constexpr float refreshSeconds = 40;
}

void LeaguesUIManager::Open() {
  if (LeaguesManager::InitialResponseSuccess() && NetworkConnectivityPinger::Connected())
    return PageScene::Open(SceneType::Leagues);
  if (LeaguesManager* leagues = LeaguesManager::Instance()) leagues->RequestInitialData();
  WGMessagePopup::ShowInternetRequired();
}

void LeaguesUIManager::Start() {
  for (const char* news : {"OnDataUpdate", "OnError_Null_Response", "OnNetworkConnectivityResponse"})
    NotificationCenter::AddObserver(this, news);
  OnDataUpdate();
  Poll();
}

Routine LeaguesUIManager::Poll() {
  while (true) {
    Ask();
    co_await Seconds(refreshSeconds);
  }
}

void LeaguesUIManager::Ask() {
  LeaguesManager& leagues = *LeaguesManager::Instance();
  if (seasonTimer->Left() <= TimeSpan()) leagues.RequestInitialData();
  if (const Guild* club = LeaguesManager::MyGuild()) {
    leagues.data.GetGuildAndMembers(club->serverId);
    leagues.data.GetGuildsInMyTier();
  } else {
    leagues.data.UpdateEligibleGuildsToJoin();
  }
}

void LeaguesUIManager::OnDataUpdate() {
  LeaguesManager& leagues = *LeaguesManager::Instance();
  const Guild* club = LeaguesManager::MyGuild();
  bool moved = club && !hasGuildContainer->IsActive();
  hasGuildContainer->SetActive(club);
  leaveButton->SetActive(club);
  seasonInfo->SetActive(club);
  tabs->SetActive(club);
  noGuildContainer->SetActive(!club);
  seasonTimer->RunTo(leagues.SeasonEnd(), {this, &LeaguesUIManager::Ask});
  if (club) ShowClub(*club);
  raceTrack->Show(club ? leagues.data.GuildsInMyTier() : std::vector<Guild>(), club ? club->serverId : 0);

  const std::vector<Guild>& clubs = club ? leagues.data.GuildsInMyTier() : leagues.data.GuildsToJoin();
  FillRows<LeaguesUIGuildGridItem>(clubRows, *clubRow, !club || standings ? clubs : std::vector<Guild>(),
                                   [club](auto& row, const Guild& guild, int) { row.UpdateUIFromGuild(guild, club); });
  FillRows<LeaguesUIMemberGridItem>(
      memberRows, *memberRow, club && !standings ? club->members : std::vector<Profile>(),
      [](auto& row, const Profile& member, int at) { row.UpdateUIFromMember(member, at + 1); });
  leaveButton->SetSiblingIndex(leaveButton->Parent()->Children().size());
  ShowResult();
  if (moved && leagues.data.GuildsInMyTier().empty()) Ask();
}

void LeaguesUIManager::ShowClub(const Guild& club) {
  medal->picture = GuildTier::Medal(club.tier);
  numeral->text = GuildTier::Numeral(club.tier);
  tierText->text = GuildTier::GetLocalizedTier(club.tier);
  clubRankText->text = FormatText(Localization::Localize("league_place_of_clubs", "Place {0} of 15 clubs"), club.rank);
  clubEmblem->picture = AvatarConfig::GetGuildSpriteByID(club.avatarId);
  clubName->text = club.name;
  const Profile& me = LeaguesManager::MyProfile();
  int place = club.GetRankInGuildById(me.guildMemberId);
  myRankText->text = place > 0 ? FormatText(Localization::Localize("league_you_are_place", "You are number {0} of {1} members"),
                                            place, club.memberCount)
                               : club.motto;
  mySeasonPoints->text = LeaguesNumber(me.leaguePoints);
  clubPoints->text = LeaguesNumber(club.LeaguePointsFinal());
  prize->text = LeaguesNumber(LeaguesEconomy::GetSeasonReward(club.tier, club.rank));
  prizeNote->text = FormatText(Localization::Localize("league_prize_at_place", "prize at place {0}"), club.rank);
  signUp->object->Parent()->SetActive(club.tier > GuildTier::best);
  signDown->object->Parent()->SetActive(club.tier < GuildTier::last);
  if (club.tier > GuildTier::best) signUp->text = GuildTier::GetLocalizedTier(club.tier - 1);
  if (club.tier < GuildTier::last) signDown->text = GuildTier::GetLocalizedTier(club.tier + 1);
  for (auto& [tab, open] : {std::pair{membersTab, !standings}, {standingsTab, standings}}) {
    tab->interactable = !open;
    tab->object->Find("Label")->Get<Text>()->color = *Colors::Find(open ? "ink" : "moon");
  }
}

void LeaguesUIManager::ShowResult() {
  LeaguesWindowManager* windows = LeaguesWindowManager::Instance();
  if (windows && LeaguesDataController::ResultToShow()) windows->ShowPaneMonolith("SeasonResult_Window", false);
}

void LeaguesUIManager::ShowMembers() {
  standings = false;
  OnDataUpdate();
}
void LeaguesUIManager::ShowStandings() {
  standings = true;
  OnDataUpdate();
}

void LeaguesUIManager::LeaveClub() {
  auto leave = [self = Ref<LeaguesUIManager>(this)] {
    if (self) LeaguesManager::Instance()->data.LeaveGuild({self.get(), [self](bool) { self->Ask(); }});
    return true;
  };
  WGMessagePopup::Show(
      {.title = Localization::Localize("are_you_sure_upper", "ARE YOU SURE?"),
       .text = FormatText(
           Localization::Localize("confirm_leave_club",
                                  "Are you sure you want to leave this club? Previously earned {0} will not transfer."),
           App::Title().GetGoldenPearNameForGame()),
       .answers = {{Localization::Localize("cancel_upper", "CANCEL")},
                   {Localization::Localize("yes_leave_club", "YES, LEAVE CLUB"), leave}}});
}

// A single request may fail; only without a connection there is nothing to see here.
void LeaguesUIManager::OnError_Null_Response() {
  if (auto* pinger = NetworkConnectivityPinger::Instance()) pinger->Ping();
}

void LeaguesUIManager::OnNetworkConnectivityResponse() {
  if (NetworkConnectivityPinger::Connected() || std::exchange(lost, true)) return;
  WGMessagePopup::Show(
      {.title = Localization::Localize("connection_lost_upper", "CONNECTION LOST"),
       .text = Localization::Localize("league_requires_connection", "Leagues Requires a Network Connection"),
       .answers = {{Localization::Localize("return_home_upper", "RETURN HOME"), [self = Ref<LeaguesUIManager>(this)] {
                      if (self) self->LeaveLeaguesScene();
                      return true;
                    }}}},
      true);
}

void LeaguesUIManager::LeaveLeaguesScene() { object->Get<PageScene>()->Leave(); }

void LeaguesUIManager::Describe(Members<LeaguesUIManager>& m) {
  using L = LeaguesUIManager;
  m.field("raceTrack", &L::raceTrack)
      .field("hasGuildContainer", &L::hasGuildContainer)
      .field("noGuildContainer", &L::noGuildContainer)
      .field("seasonInfo", &L::seasonInfo)
      .field("tabs", &L::tabs)
      .field("leaveButton", &L::leaveButton)
      .field("memberRow", &L::memberRow)
      .field("clubRow", &L::clubRow)
      .field("membersTab", &L::membersTab)
      .field("standingsTab", &L::standingsTab)
      .field("medal", &L::medal)
      .field("numeral", &L::numeral)
      .field("tierText", &L::tierText)
      .field("clubRankText", &L::clubRankText)
      .field("clubEmblem", &L::clubEmblem)
      .field("clubName", &L::clubName)
      .field("myRankText", &L::myRankText)
      .field("mySeasonPoints", &L::mySeasonPoints)
      .field("clubPoints", &L::clubPoints)
      .field("prize", &L::prize)
      .field("prizeNote", &L::prizeNote)
      .field("signUp", &L::signUp)
      .field("signDown", &L::signDown)
      .field("seasonTimer", &L::seasonTimer)
      .handler("OnDataUpdate", &L::OnDataUpdate)
      .handler("OnError_Null_Response", &L::OnError_Null_Response)
      .handler("OnNetworkConnectivityResponse", &L::OnNetworkConnectivityResponse)
      .handler("ShowMembers", &L::ShowMembers)
      .handler("ShowStandings", &L::ShowStandings)
      .handler("LeaveClub", &L::LeaveClub)
      .handler("LeaveLeaguesScene", &L::LeaveLeaguesScene);
}
REGISTER(LeaguesUIManager, Component);
