#pragma once

#include "engine/controls/Button.h"
#include "social/leagues/LeaguesUIRows.h"
#include "social/leagues/LeaguesWindowManager.h"

// What a club is like, who its best members are, and the way into it.
class ClubInfo_Window : public LeaguesWindow {
 public:
  static void ShowGuild(int id);

  static void Describe(Members<ClubInfo_Window>& m);

 private:
  void Created() override;
  void Refresh();
  void JoinClub();
  void OnJoined(bool joined);

  int guildId = -1;
  bool joining = false;
  Ref<Image> emblem, medal;
  Ref<Text> title, motto, tierText, membersText, pointsText, sorry;
  Ref<SceneObject> memberRow;
  std::vector<Ref<SceneObject>> rows;
  Ref<Button> joinButton;
};
