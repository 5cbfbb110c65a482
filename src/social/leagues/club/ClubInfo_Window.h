#pragma once

#include "engine/controls/Button.h"
#include "social/leagues/LeaguesUIRows.h"
#include "social/leagues/LeaguesWindowManager.h"

// What a club is like, who belongs to it, and the way into it.
class ClubInfo_Window : public LeaguesWindow {
 public:
  static void ShowGuild(int id);
  void ShowMember(int membershipId);  // who leads back here

  static void Describe(Members<ClubInfo_Window>& m);

 private:
  void Created() override;
  void OnLeaguesRefresh();
  void Refresh();
  void JoinClub();

  int guildId = -1;
  Ref<Image> emblem, medal;
  Ref<Text> title, motto, tierText, membersText, pointsText, joinText, obstacle;
  Ref<SceneObject> memberRow;
  std::vector<Ref<SceneObject>> rows;
  Ref<Button> joinButton;
};
