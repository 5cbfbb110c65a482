/*
 * Runs the leagues page: it copies the state held by LeaguesManager and its data into texts,
 * pictures and rows, and turns taps into requests to that data. Start subscribes to the
 * notifications and fills the page once; after that OnDataUpdate redraws it from the top, while
 * searching and turning through the leagues go through ShowRows alone. What is shown depends on
 * whether the player has a club, on list and on shownTier, and a change of club sets the last two
 * back. Joining and leaving go out with a callback from Awaited, which puts up a waiting message
 * if the answer is slow. A null response leads to a ping, and only a response without a connection
 * brings up the message that leads home.
 */
#include "social/leagues/LeaguesUIManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/time/AsyncExecution.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/drawing/Colors.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/layouts/Layout.h"
#include "engine/motion/Tween.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "levels/LevelScene.h"
#include "net/NetworkConnectivityPinger.h"
#include "offers/WGSubscriptionManager.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/LeaguesEconomy.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "social/leagues/Profile_Window.h"
#include "social/leagues/chat/LeaguesUIChatView.h"
#include "social/leagues/club/ClubInfo_Window.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"
#include "ui/pages/PageScene.h"
#include "ui/widgets/ExtraProgress.h"

namespace {
// A shorter query counts as no search: with "a" the page goes on showing invitations and the clubs
// to join, with "ab" it shows the known clubs by that name.
constexpr size_t shortestQuery = 2;

// Returns null if there is no window manager, so a caller that wants to fill the window has to
// test the result, as OnNetworkConnectivityResponse does with its cast.
Component* Queue(const char* window, bool showNext = false) {
  LeaguesWindowManager* windows = LeaguesWindowManager::Instance();
  return windows ? windows->ShowPaneMonolith(window, showNext) : nullptr;
}

// What the server says to players comes in English.
std::string Reason(const std::string& told) {
  // Each entry pairs a localization key with the English text, and that text is what gets
  // compared. It has to match the server's wording to the letter, full stop included, or the
  // player reads English.
  static const Phrase known[] = {Phrase{"league_club_full", "This club is full."},
                                 Phrase{"league_private", "Private club"},
                                 Phrase{"league_vip", "Vip level required"},
                                 Phrase{"club_name_required", "Club requires a name."},
                                 Phrase{"league_given_today", "You have already given today."},
                                 Phrase{"league_not_so_fast", "Not so fast!"},
                                 Phrase{"league_message_empty", "This message is empty."},
                                 Phrase{"league_no_such_club", "There is no such club."},
                                 Phrase{"league_request_gone", "This request is no longer open."}};
  // "Private club" finds the second entry and comes back localized. A text that is not in the
  // table falls through and is returned as it came, so new server messages still show up, only
  // untranslated.
  for (const Phrase& phrase : known)
    if (told == phrase.english) return phrase.Localized();
  return told;
}
}  // namespace

// Brings up the loading popup and not the page itself, so LeaguesUIManager::Instance() cannot be
// counted on right after this call. Work for the open page goes into doOnStart.
void LeaguesUIManager::Open() { App::Title().ShowPaneMonolith("WGLeaguesLoadingPopup", false); }

// The daily flag of the level scene is looked at only if the player comes from a level; from the
// lobby it makes no difference.
void LeaguesUIManager::NoteAccess(bool inLevel) {
  AmplitudePluginHelper::lastFeatureAccessPoint = !inLevel              ? "leagues_lobby_theleague_button"
                                                  : LevelScene::isDaily ? "leagues_dc_league_button"
                                                                        : "leagues_gameplay_leagues_button";
}

// The observers are added before the first OnDataUpdate, so no news falls between the two. The
// names in the list have to match handlers in Describe.
void LeaguesUIManager::Start() {
  for (const char* news : {"OnDataUpdate", "OnMyGuildChatUpdate", "OnLeaguesRefresh", "OnError_Null_Response",
                           "OnNetworkConnectivityResponse", "DisplayLeaguesErrorPopup"})
    NotificationCenter::AddObserver(this, news);
  search->changed.Add(this, &LeaguesUIManager::OnSearch);
  // Has to be read before the menu music starts, since Destroyed decides by it whether to bring
  // the gameplay music back. If menu music is playing already, it is left to run on without a new
  // track.
  musicBelow = WGMusicController::CurrentType();
  if (musicBelow != MusicType::Menu) WGMusicController::PlayRandomMusicTrack(MusicType::Menu);
  OnDataUpdate();
  // The exchange empties doOnStart before the action runs, so it runs for one page only, and an
  // action that sets doOnStart again keeps what it has set. It comes after OnDataUpdate, so that
  // the action finds a page that is filled.
  std::exchange(doOnStart, {})();
  LeaguesManager::Instance()->ResetRefreshTime();
}

// Back to the level, unless a link has led into a minigame, whose music plays already.
void LeaguesUIManager::Destroyed() {
  if (musicBelow == MusicType::Gameplay && WGMusicController::CurrentType() == MusicType::Menu)
    WGMusicController::PlayRandomMusicTrack(MusicType::Gameplay);
}

// Redraws everything from the current data and may run at any time. The change of club is dealt
// with first, because the visibility of the parts and the rows further down depend on list and
// shownTier.
void LeaguesUIManager::OnDataUpdate() {
  LeaguesManager& leagues = *LeaguesManager::Instance();
  const Guild* club = LeaguesManager::MyGuild();
  // Whoever has just joined may have found the club far down the list, or by its name.
  if (const int id = std::max(0, LeaguesManager::MyProfile().guildServerId); std::exchange(shownClub, id) != id) {
    // Negative ids count as 0, which means no club. Going from no club to club 42, the exchange
    // stores 42 and returns 0, so the view is set back; at the next update both are 42 and the
    // player's list, league and scroll position stay as they are.
    list = List::Members;
    shownTier = 0;
    search->SetValue("");
    body->ScrollToTop();
  }
  for (auto& part : {hasGuildContainer, seasonInfo, doors}) part->SetActive(club);
  noGuildContainer->SetActive(!club);
  leagueTurner->SetActive(club && list == List::Standings);
  // The end may have passed on the clock before the rollover flag is set. Both cases count as
  // calculating, so the timer is not started towards a moment that is already over.
  const bool calculating = leagues.isInSeasonRollover || leagues.SeasonEnd() <= DateTimeCheat::UtcNow();
  if (calculating) {
    seasonTimer->Stop();
    seasonTimer->object->Get<Text>()->text =
        Localization::Localize("league_calculating_rewards", "CALCULATING REWARDS");
  } else {
    // The timer also gets ResetRefreshTime as its callback, which ties the end of the season to a
    // fresh look at the data.
    seasonTimer->RunTo(leagues.SeasonEnd(), {&leagues, &LeaguesManager::ResetRefreshTime});
  }
  // Hidden only during the rollover itself. Between the end of the season and that flag the track
  // stays visible although the timer text already says that rewards are being calculated.
  raceTrack->object->SetActive(!leagues.isInSeasonRollover);
  myFace->Setup(LeaguesManager::MyProfile().avatarId, LeaguesManager::MyProfile().SocialPicture());
  if (club) {
    ShowSeason(*club);
    ShowClub(*club);
  }
  // Without a club the track gets an empty list and the id 0, so it has no clubs to show from an
  // earlier membership.
  raceTrack->Show(club ? leagues.data.GuildsInMyTier() : LeaguesDataController::Guilds(), club ? club->serverId : 0);
  ShowRows();
  ShowNews();
  ShowChange();
  if (LeaguesDataController::ResultToShow()) Queue("SeasonResult_Window");
}

// Where the club stands on the hill, what that brings, and where the paths up and down lead.
void LeaguesUIManager::ShowSeason(const Guild& club) {
  // Tiers count downwards: best is the lowest number and last the highest. The sign up therefore
  // names tier - 1 and the sign down tier + 1.
  ShowMedal(*medal, *numeral, club.tier);
  tierText->text = GuildTier::GetLocalizedTier(club.tier);
  clubRankText->text = FormatText(Localization::Localize("league_place_of_clubs", "Place {0} of 15 clubs"), club.rank);
  prizeIcon->picture = LeaguesPrizePicture();
  prize->text = LeaguesNumber(LeaguesEconomy::GetSeasonReward(club.tier, club.rank));
  prizeNote->text = FormatText(Localization::Localize("league_prize_at_place", "for place {0}"), club.rank);
  // The parent is switched, so that the whole sign goes and not just its text. At either end of
  // the scale there is no neighbouring tier, and the name is not looked up there.
  signUp->object->Parent()->SetActive(club.tier > GuildTier::best);
  signDown->object->Parent()->SetActive(club.tier < GuildTier::last);
  if (club.tier > GuildTier::best) signUp->text = GuildTier::GetLocalizedTier(club.tier - 1);
  if (club.tier < GuildTier::last) signDown->text = GuildTier::GetLocalizedTier(club.tier + 1);
}

void LeaguesUIManager::ShowClub(const Guild& club) {
  clubEmblem->picture = AvatarConfig::GetGuildSpriteByID(club.avatarId);
  clubName->text = club.name;
  const Profile& me = LeaguesManager::MyProfile();
  int place = club.GetRankInGuildById(me.guildMemberId);
  // A place of 0 or less means that the player is not found among the members, and the club's
  // motto takes the line instead. Place 3 in a club of 12 reads "You are number 3 of 12".
  myRankText->text = place > 0 ? FormatText(Localization::Localize("league_you_are_place", "You are number {0} of {1}"),
                                            place, club.memberCount)
                               : club.motto;
  std::string mine = LeaguesNumber(me.leaguePoints);
  const float ticket = WGSubscriptionManager::GetPointMultiplier();
  // The multiplier of the subscription is written only in this one game, and only next to points
  // above zero. With a multiplier of 1.5 the points are followed by " ×1.5"; the number in front
  // is not multiplied.
  if (App::Game() == WordGames::Askerlane && ticket > 0 && me.leaguePoints > 0)
    mine += " ×" + LeaguesFactor(Decimal(ticket));
  mySeasonPoints->text = mine;
  currencyName->text = LeaguesCurrency();
  std::string points = LeaguesNumber(club.leaguePoints);
  // A multiplier of exactly 1 would say nothing, so it is left out.
  clubPoints->text =
      club.leaguePointsMultiplier == 1 ? points : points + " ×" + LeaguesFactor(club.leaguePointsMultiplier);
  ShowClubLevel(*levelText, *levelBar, club);
  memberCount->text = FormatText(Localization::Localize("league_members_of", "{0} of {1} members"), club.memberCount,
                                 club.maximumMembers);
  // The door of the open list is violet and the other one steel. Since the colours are set from
  // list on each redraw, Turn only has to change list.
  for (auto& [door, open] : {std::pair{membersDoor, list == List::Members}, {standingsDoor, list == List::Standings}})
    door->color = *Colors::Find(open ? "violet" : "steel");
}

// Picks the entries for four groups of rows: invitations, clubs, requests and members. A group
// that does not apply gets an empty list, which hides its rows. It also runs on its own, without
// OnDataUpdate, after a search or a turn to another league.
void LeaguesUIManager::ShowRows() {
  LeaguesDataController& data = LeaguesManager::Instance()->data;
  const Guild* club = LeaguesManager::MyGuild();
  const std::string query = Query();
  const bool searching = !club && Strings::Length(query) >= shortestQuery;
  LeaguesDataController::Guilds clubs, invited;
  // Members see a league's clubs only under Standings; under Members the list stays empty. Without
  // a club it is either the matches for the query or the clubs to join, and invitations appear
  // only while nobody is searching.
  if (club && list == List::Standings)
    clubs = shownTier == 0 ? data.GuildsInMyTier() : data.GuildsInSearchedTier();
  else if (!club)
    clubs = searching ? data.GetKnownGuildsByName(query) : data.GuildsToJoin();
  if (!club && !searching) invited = data.GuildsInvited();
  // After a turn the data may still hold the clubs of the league that was asked for before. If
  // shownTier is 4 and the clubs at hand are of tier 5, all of them drop out, the list is empty
  // and the rows count as awaited.
  if (shownTier != 0)
    std::erase_if(clubs, [this](const Guild* each) { return each->tier != shownTier; });  // the last one's
  turnerText->text = GuildTier::GetLocalizedTier(shownTier == 0 && club ? club->tier : shownTier);
  nothingFound->SetActive(searching && clubs.empty());

  // The club pointer arrives as the bool named ranking: rows show rank and points to members, and
  // league and size to those who are still looking for a club.
  auto ofClub = [club](auto& row, const Guild* guild, int) { row.UpdateUIFromGuild(*guild, club); };
  FillRows<LeaguesUIGuildGridItem>(inviteRows, *inviteRow, invited, ofClub);
  // Another league's clubs take a moment. Until then the rows keep their room, or the page would spring to its top.
  const bool awaited = shownTier != 0 && clubs.empty();
  // While awaited, the old rows keep their old content and size but become invisible. They must
  // not be interactable either, or a tap on an empty-looking place would open a club of the
  // previous league.
  if (!awaited) FillRows<LeaguesUIGuildGridItem>(clubRows, *clubRow, clubs, ofClub);
  for (auto& row : clubRows) {
    auto* group = row->Get<CanvasGroup>();
    group->alpha = awaited ? 0 : 1;
    group->interactable = !awaited;
  }
  const bool members = club && list == List::Members;
  // The place shown is the index plus one, so it follows the order of club->members; the first
  // entry reads 1.
  auto ofMember = [](auto& row, const Profile& member, int at) { row.UpdateUIFromMember(member, at + 1); };
  FillRows<LeaguesUIMemberGridItem>(requestRows, *requestRow, members ? club->pendingRequests : std::vector<Profile>(),
                                    ofMember);
  FillRows<LeaguesUIMemberGridItem>(memberRows, *memberRow, members ? club->members : std::vector<Profile>(), ofMember);
}

// The badge disappears when nothing is unread. Its number stops at 99, so 150 unread messages also
// read "99".
void LeaguesUIManager::ShowNews() {
  const int count = LeaguesUIChatView::CountUnread();
  unread->object->Parent()->SetActive(count > 0);
  unread->text = count > 99 ? "99" : std::to_string(count);
}

// What has become of the player's membership.
void LeaguesUIManager::ShowChange() {
  using Change = LeaguesManager::GuildStateChange;
  const std::string congratulations = Localization::Localize("congrats_upper", "CONGRATULATIONS!");
  auto tell = [](const std::string& title, const std::string& text) {
    WGMessagePopup::Show({.title = title, .text = text, .answers = {{Localization::Localize("ok_upper", "OK")}}});
  };
  // Runs at the end of each OnDataUpdate, so the page behind the message already shows the new
  // state. A status without a case of its own passes silently.
  switch (LeaguesManager::Instance()->TakeStatusToShow()) {
    case Change::joinGuild:
      Queue("LeaguesWelcome_Window", true);
      break;
    case Change::removed:
      tell(Localization::Localize("removed_upper", "REMOVED"),
           Localization::Localize("removed_from_club", "You've been removed from your club."));
      break;
    case Change::becameMaster:
      tell(congratulations,
           Localization::Localize("league_now_leader", "You are now the LEADER of your club!\nCongratulations!"));
      break;
    case Change::becameOfficer:
      tell(congratulations,
           Localization::Localize("league_now_co_leader", "You are now a CO-LEADER of your club!\nCongratulations!"));
      break;
    case Change::nowPendingInvite:
      tell("", Localization::Localize("join_request_success", "Join request successful!"));
      break;
    default:
      break;
  }
}

// On most phones the list begins near the lower edge, so it comes up.
void LeaguesUIManager::Turn(List wanted) {
  // Both doors lead back to the club's own league, even if the player had turned to another one.
  // The rows are filled and the layout is rebuilt before PositionOf measures the doors; otherwise
  // the scroll would aim at where they stood with the old list.
  list = wanted;
  shownTier = 0;
  OnDataUpdate();
  Layout::RebuildNow(object);
  constexpr float bar = 220;  // which lies over the upper end
  // The getter and setter hold their own reference to the scroll view and not the page. The target
  // is worked out once, when the motion begins, and keeps the doors 220 below the upper end.
  Tween::To(
      body.get(), [body = body] { return body->Position(); }, [body = body](Vec2 at) { body->SetPosition(at); },
      body->PositionOf(*doors, bar), 0.35f)
      .Ease(Ease::CubicOut);
}
void LeaguesUIManager::ShowHasGuildContainer() { Turn(List::Members); }

void LeaguesUIManager::TurnLeague(int by) {
  const Guild* club = LeaguesManager::MyGuild();
  if (!club) return;
  // A step starts from the league on show, or from the club's own if shownTier is 0. Arriving back
  // at the club's own tier stores 0 again, so the rows come from GuildsInMyTier and nothing is
  // requested. Another tier is requested, and ShowRows fades the old rows until its clubs are
  // there.
  const int tier = GuildTier::Turned(shownTier == 0 ? club->tier : shownTier, by);
  shownTier = tier == club->tier ? 0 : tier;
  if (shownTier != 0) LeaguesManager::Instance()->data.RequestGuildsByTier(shownTier);
  ShowRows();
}

// Phones add a blank to the words that they complete.
std::string LeaguesUIManager::Query() const { return std::string(Strings::Trim(search->Value())); }

// Asks for clubs by that name and at once shows the matches already known. OnLeaguesRefresh comes
// back here for players without a club, so the rows are filled again for whatever the field says
// by then.
void LeaguesUIManager::OnSearch() {
  LeaguesManager::Instance()->data.GetGuildsByName(Query());
  ShowRows();
}

void LeaguesUIManager::OnLeaguesRefresh() {
  if (!LeaguesManager::MyGuild()) OnSearch();
}

void LeaguesUIManager::OpenWindow(const std::string& windowClass) { Queue(windowClass.c_str()); }

// A tap on one's own club turns this page to its members instead of opening a window over it.
void LeaguesUIManager::ShowGuildInfoPopup(int guildId) {
  if (const Guild* own = LeaguesManager::MyGuild(); own && own->serverId == guildId) return ShowHasGuildContainer();
  ClubInfo_Window::ShowGuild(guildId);
}

// Says that it takes a while, if it does. The callback ends that.
Callback<bool> LeaguesUIManager::Awaited(const std::string& text) {
  // Shared by the delayed action and the callback, which may run in either order and after the
  // method has returned.
  struct Waiting {
    Ref<WGMessagePopup> popup;
    bool over = false;
  };
  auto waiting = std::make_shared<Waiting>();
  // The popup appears only after half a second. An answer after 0.2 seconds sets over first, and
  // no popup comes up; one after 2 seconds finds the popup and closes it. The flag has to be set
  // before closing, and it is set whether the request succeeded or not.
  AsyncExecution::Instance()->Async({this,
                                     [waiting, text] {
                                       if (!waiting->over) waiting->popup = WGMessagePopup::Show({.text = text}, true);
                                     }},
                                    0.5f);
  return {this, [waiting](bool) {
            waiting->over = true;
            if (waiting->popup) MRFWindow::Close(*waiting->popup->object, false);
          }};
}

void LeaguesUIManager::AskToLeave() {
  // The question may stay open longer than the page exists, so the answer holds a Ref and does
  // nothing if the page is gone. The member id is read when the player agrees, not when the
  // question appears.
  auto leave = [self = Ref<LeaguesUIManager>(this)] {
    if (self)
      LeaguesManager::Instance()->data.RemoveGuildMember(
          LeaguesManager::MyProfile().guildMemberId,
          self->Awaited(Localization::Localize("leaving_club_wait", "Leaving your Club.\nPlease Wait...")));
    return true;
  };
  WGMessagePopup::Show(
      {.title = Localization::Localize("are_you_sure_upper", "ARE YOU SURE?"),
       .text = FormatText(
           Localization::Localize("confirm_leave_club",
                                  "Are you sure you want to leave this club? Previously earned {0} will not transfer."),
           LeaguesCurrency()),
       .answers = {{Localization::Localize("cancel_upper", "CANCEL")},
                   {Localization::Localize("yes_leave_club", "YES, LEAVE CLUB"), leave}}},
      true);
}

void LeaguesUIManager::AskToJoin(int guildId) {
  // An id that the data does not know ends here without a message. The club itself is needed only
  // for the wording of the question; the answer keeps the id, so it does not depend on this
  // pointer later.
  const Guild* wanted = LeaguesManager::Instance()->data.GetGuild(guildId);
  if (!wanted) return;
  auto join = [self = Ref<LeaguesUIManager>(this), guildId] {
    if (self)
      LeaguesManager::Instance()->data.JoinGuild(
          guildId, self->Awaited(Localization::Localize("joining_club_wait", "Joining Club.\nPlease Wait...")));
    return true;
  };
  // Without a club there is nothing to lose, so the request goes out at once. Otherwise the same
  // action waits behind the second button, and the text depends on whether the club takes members
  // by request only.
  if (!LeaguesManager::MyGuild()) return void(join());
  WGMessagePopup::Show(
      {.title = Localization::Localize("are_you_sure_upper", "ARE YOU SURE?"),
       .text = wanted->inviteRequired
                   ? Localization::Localize("request_join_club_leave_club",
                                            "If you request to join this club you will leave your current club.")
                   : Localization::Localize("join_club_leave_club",
                                            "If you join this club you will leave your current club."),
       .answers = {{Localization::Localize("cancel_upper", "CANCEL")},
                   {Localization::Localize("join_club", "JOIN CLUB"), join}}},
      true);
}

// Above the window in which the player has asked for it.
void LeaguesUIManager::DisplayLeaguesErrorPopup(const Notification& notification) {
  if (auto* popup = App::Title().ShowPaneFlyOut<WGMessagePopup>())
    popup->SetupMessage({.title = Localization::Localize("error_upper", "ERROR"),
                         .text = Reason(notification.Get<std::string>("reason")),
                         .answers = {{Localization::Localize("ok_upper", "OK")}}});
}

// Static, so that it can be shown without an open page. The caller decides what the button does;
// without an argument goHome is empty.
Message LeaguesUIManager::ConnectionLost(std::function<bool()> goHome) {
  return {.title = Localization::Localize("connection_lost_upper", "CONNECTION LOST"),
          .text = Localization::Localize("league_requires_connection", "Leagues need an internet connection"),
          .answers = {{Localization::Localize("return_home_upper", "RETURN HOME"), std::move(goHome)}}};
}

// A single request may fail; only without a connection there is nothing to see here.
void LeaguesUIManager::OnError_Null_Response() {
  if (auto* pinger = NetworkConnectivityPinger::Instance()) pinger->Ping();
}

void LeaguesUIManager::OnNetworkConnectivityResponse() {
  // The order of the test matters: lost is set only when there really is no connection. It is not
  // cleared again, so further responses on this page do not queue a second message.
  if (NetworkConnectivityPinger::Connected() || std::exchange(lost, true)) return;
  // Whoever is in the store reads it afterwards: from there it would not lead home.
  if (auto* popup = dynamic_cast<WGMessagePopup*>(Queue("WGMessagePopup", true)))
    popup->SetupMessage(ConnectionLost([self = Ref<LeaguesUIManager>(this)] {
      if (self) self->LeaveLeaguesScene();
      return true;
    }));
}

void LeaguesUIManager::ShowMyProfile() { Profile_Window::ShowMember(LeaguesManager::MyProfile().guildMemberId); }
// Expects the PageScene on the same object as this component.
void LeaguesUIManager::LeaveLeaguesScene() { object->Get<PageScene>()->Leave(); }

// Ties names to members for the scene and the notifications. The names are a contract of their
// own: "ShowMembers" calls ShowHasGuildContainer and "tutorialHighlights" fills highlights, so
// renaming a member must not change its string. A notification observed in Start needs a handler
// of the same name here.
void LeaguesUIManager::Describe(Members<LeaguesUIManager>& m) {
  using L = LeaguesUIManager;
  m.field("raceTrack", &L::raceTrack)
      .field("myFace", &L::myFace)
      .field("body", &L::body)
      .field("tutorialHighlights", &L::highlights)
      .field("hasGuildContainer", &L::hasGuildContainer)
      .field("noGuildContainer", &L::noGuildContainer)
      .field("seasonInfo", &L::seasonInfo)
      .field("doors", &L::doors)
      .field("leagueTurner", &L::leagueTurner)
      .field("nothingFound", &L::nothingFound)
      .field("memberRow", &L::memberRow)
      .field("requestRow", &L::requestRow)
      .field("clubRow", &L::clubRow)
      .field("inviteRow", &L::inviteRow)
      .field("membersDoor", &L::membersDoor)
      .field("standingsDoor", &L::standingsDoor)
      .field("medal", &L::medal)
      .field("numeral", &L::numeral)
      .field("tierText", &L::tierText)
      .field("clubRankText", &L::clubRankText)
      .field("clubEmblem", &L::clubEmblem)
      .field("clubName", &L::clubName)
      .field("myRankText", &L::myRankText)
      .field("mySeasonPoints", &L::mySeasonPoints)
      .field("currencyName", &L::currencyName)
      .field("prizeIcon", &L::prizeIcon)
      .field("clubPoints", &L::clubPoints)
      .field("prize", &L::prize)
      .field("prizeNote", &L::prizeNote)
      .field("levelText", &L::levelText)
      .field("memberCount", &L::memberCount)
      .field("levelBar", &L::levelBar)
      .field("turnerText", &L::turnerText)
      .field("unread", &L::unread)
      .field("search", &L::search)
      .field("signUp", &L::signUp)
      .field("signDown", &L::signDown)
      .field("seasonTimer", &L::seasonTimer)
      .handler("OnDataUpdate", &L::OnDataUpdate)
      .handler("OnMyGuildChatUpdate", &L::OnMyGuildChatUpdate)
      .handler("OnLeaguesRefresh", &L::OnLeaguesRefresh)
      .handler("OnError_Null_Response", &L::OnError_Null_Response)
      .handler("OnNetworkConnectivityResponse", &L::OnNetworkConnectivityResponse)
      .handler("DisplayLeaguesErrorPopup", &L::DisplayLeaguesErrorPopup)
      .handler("ShowMembers", &L::ShowHasGuildContainer)
      .handler("ShowStandings", &L::ShowStandings)
      .handler("OpenWindow", &L::OpenWindow)
      .handler("LeagueAbove", &L::LeagueAbove)
      .handler("LeagueBelow", &L::LeagueBelow)
      .handler("ShowMyProfile", &L::ShowMyProfile)
      .handler("LeaveLeaguesScene", &L::LeaveLeaguesScene);
}
REGISTER(LeaguesUIManager, Component);
