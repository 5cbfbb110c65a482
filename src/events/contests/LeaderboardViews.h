#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "events/contests/LeaderboardEventHandler.h"
#include "social/accounts/AvatarSlotGenericPane.h"
#include "ui/lists/UIListViewController.h"

// A player among the others: one of the first three on the podium, or a row below them.
class LeaderboardUIMemberGridItem : public Component {
 public:
  void UpdateUIFromMember(const std::vector<LeaderboardPlayerInfo>& players, size_t place);  // from 0

  static void Describe(Members<LeaderboardUIMemberGridItem>& m);

 private:
  Ref<Text> rank, profileName, pears;
  Ref<AvatarSlotGenericPane> profileImage;
  Ref<SceneObject> mine;  // marks the player's own
};

// What some ranks win.
class LeaderboardTierGridItem : public Component {
 public:
  void UpdateTier(const LeaderboardTier& tier);

  static void Describe(Members<LeaderboardTierGridItem>& m);

 private:
  Ref<Text> tierRank, tierReward;
};

// The players behind the podium.
class LeaderboardUIMembersView : public UIListViewController {
 public:
  static constexpr int onPodium = 3;
  void DisplayMembers();

 private:
  void Enabled() override { DisplayMembers(); }
  SceneObject* GetMemberItemPrefab() override;
  void SetupGridItem(int index) override;
};

class LeaderboardTierGridView : public UIListViewController {
 public:
  void DisplayPrizeTiers();

 private:
  void Enabled() override { DisplayPrizeTiers(); }
  SceneObject* GetMemberItemPrefab() override;
  void SetupGridItem(int index) override;
};

// The player's place and pears, in the list of events.
class EventListItemContentLeaderboard : public Component {
 public:
  void SetupLeaderboardPlayerInfo(const std::string& place, const std::string& pears);

  static void Describe(Members<EventListItemContentLeaderboard>& m);

 private:
  Ref<Text> rank_text, pears_text;
};

// What the level's button says when the player has overtaken others.
class LeaderboardRankUp : public Component {
 public:
  static void Describe(Members<LeaderboardRankUp>& m);

 private:
  void Enabled() override;

  Ref<Text> words;
};
