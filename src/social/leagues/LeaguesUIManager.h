#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/controls/Button.h"
#include "social/leagues/LeaguesUI_RaceTrack.h"
#include "social/leagues/LeaguesUIRows.h"
#include "ui/widgets/Countdown.h"

// The hill: for a member the week's race, their club and its rivals, for others the clubs that have a place.
class LeaguesUIManager : public MonoSingleton<LeaguesUIManager> {
 public:
  static void Open();  // or says that it takes a connection

  static void Describe(Members<LeaguesUIManager>& m);

 private:
  void Start() override;
  Routine Poll();
  void Ask();
  void OnDataUpdate();
  void ShowClub(const Guild& club);
  void ShowResult();
  void ShowMembers();
  void ShowStandings();
  void LeaveClub();
  void OnError_Null_Response();
  void OnNetworkConnectivityResponse();
  void LeaveLeaguesScene();

  Ref<LeaguesUI_RaceTrack> raceTrack;
  Ref<SceneObject> hasGuildContainer, noGuildContainer, leaveButton, seasonInfo, tabs;
  Ref<SceneObject> memberRow, clubRow;
  std::vector<Ref<SceneObject>> memberRows, clubRows;
  Ref<Button> membersTab, standingsTab;
  Ref<Image> medal, clubEmblem;
  Ref<Text> numeral, tierText, clubRankText, clubName, myRankText, mySeasonPoints, clubPoints, prize, prizeNote;
  Ref<Text> signUp, signDown;
  Ref<Countdown> seasonTimer;
  bool standings = false, lost = false;
};
