#pragma once

#include "audio/WGMusicController.h"
#include "core/NotificationCenter.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/controls/InputField.h"
#include "engine/controls/ScrollView.h"
#include "social/accounts/AvatarSlotGenericPane.h"
#include "social/leagues/LeaguesUIRows.h"
#include "social/leagues/race/LeaguesUI_RaceTrack.h"
#include "ui/tutorial/PaneMonolithTutorialHighlights.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ExtraProgress.h"
#include "ui/windows/WGMessagePopup.h"

// The hill: for a member the week's race, their club and its rivals, for others the clubs that have a place.
class LeaguesUIManager : public MonoSingleton<LeaguesUIManager> {
 public:
  static void Open();  // once the leagues are ready, or it says that it takes a connection
  // Before that: which button has led there, for analytics.
  static void NoteAccess(bool inLevel);

  static Message ConnectionLost(std::function<bool()> goHome = {});

  static inline Action doOnStart;  // once, when they are open next

  void ShowGuildInfoPopup(int guildId);
  void ShowHasGuildContainer();  // its members
  void AskToLeave();
  void AskToJoin(int guildId);  // first asks whoever has a club already
  PaneMonolithTutorialHighlights& Highlights() { return *highlights; }

  static void Describe(Members<LeaguesUIManager>& m);

 private:
  enum class List { Members, Standings };

  void Start() override;
  void Destroyed() override;
  void OnDataUpdate();
  void OnMyGuildChatUpdate() { ShowNews(); }
  void ShowSeason(const Guild& club);
  void ShowClub(const Guild& club);
  void ShowNews();
  void ShowRows();
  void ShowChange();
  void Turn(List list);
  void ShowStandings() { Turn(List::Standings); }
  void TurnLeague(int by);
  void LeagueAbove() { TurnLeague(-1); }
  void LeagueBelow() { TurnLeague(1); }
  std::string Query() const;
  void OnSearch();
  void OnLeaguesRefresh();
  void OpenWindow(const std::string& windowClass);
  void OnError_Null_Response();
  void OnNetworkConnectivityResponse();
  void DisplayLeaguesErrorPopup(const Notification& notification);
  void LeaveLeaguesScene();
  void ShowMyProfile();
  Callback<bool> Awaited(const std::string& text);

  Ref<LeaguesUI_RaceTrack> raceTrack;
  Ref<AvatarSlotGenericPane> myFace;
  Ref<PaneMonolithTutorialHighlights> highlights;
  Ref<ScrollView> body;
  Ref<SceneObject> hasGuildContainer, noGuildContainer, seasonInfo, doors, leagueTurner, nothingFound;
  Ref<SceneObject> memberRow, requestRow, clubRow, inviteRow;
  std::vector<Ref<SceneObject>> memberRows, requestRows, clubRows, inviteRows;
  Ref<Image> medal, clubEmblem, prizeIcon, membersDoor, standingsDoor;
  Ref<Text> numeral, tierText, clubRankText, clubName, myRankText, mySeasonPoints, currencyName, clubPoints, prize,
      prizeNote;
  Ref<Text> levelText, memberCount, turnerText, unread, signUp, signDown;
  Ref<ExtraProgress> levelBar;
  Ref<InputField> search;
  Ref<Countdown> seasonTimer;
  List list = List::Members;
  int shownClub = 0;
  int shownTier = 0;  // 0: the club's own
  bool lost = false;
  MusicType musicBelow = MusicType::None;
};
