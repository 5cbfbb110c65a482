#pragma once

#include "events/WGEventHandler.h"
#include "events/contests/UnsentSum.h"

// Which ranks win how many coins.
struct LeaderboardTier {
  int upperLevel, lowerLevel, reward;  // the best rank and the worst one; -1 for all below

  bool IsOpen() const { return lowerLevel < 0; }
  std::string Ranks() const;  // 1, 4-10, 51+
};

struct LeaderboardPlayerInfo {
  std::string name;
  int avatar, pears;
  bool isMe = false;
  std::string socialId = {};  // whose photo takes the avatar's place, if any
};

// Golden pears count against other players, whom the game server knows. It hears of the player's at most every 20 s,
// and each answer brings the present standings. After the end it tells the final rank, for which there are coins.
class LeaderboardEventHandler : public WGEventHandler {
 public:
  void Init(std::shared_ptr<GameEventV2> event) override;
  void OnDataUpdated() override;
  void OnEventEnded() override;
  bool EventCompleted() const override;
  bool IsExcludedFromGameSceneButtonOrdering() const override { return true; }

  std::string GetMainMenuButtonText() const override;
  std::string GetGameButtonText() const override { return GetPlaceText(); }
  void LoadEventListItemContent(PrefabsFromFolder& loader) override;
  void OnMainMenuButtonPressed(bool connected) override { OnPressed(connected); }
  void OnGameButtonPressed(bool connected) override { OnPressed(connected); }
  void ShowWindow() override;

  bool IsRewardReadyToCollect() const override;
  void CollectReward();  // also for those who have won nothing

  void OnGameSceneBegan() override;
  bool SupportsGoldenPears() const override { return true; }
  void OnPearAwarded(int pears) override;
  void OnFacebookPluginUpdate() override;

  // What the windows show.
  const std::vector<LeaderboardPlayerInfo>& RankedPlayers() const { return rankedPlayerInfo; }
  const std::vector<LeaderboardTier>& Tiers() const { return leaderboardTiers; }
  int Rank() const { return record.GetInt("rank"); }  // 0 until the player has one
  int Pears() const { return pears.Total(); }
  bool IsInLeaderboard() const;
  std::string GetCurrentRankText() const;  // 3, or 51+
  std::string GetPlaceText() const;        // 3rd, or 51+
  static std::string HowToRise();
  int RewardOf(int rank) const;
  int GetCurrentReward() const { return RewardOf(Rank()); }

 private:
  void KeepUpToDate();
  void OnPressed(bool connected);
  void ReadTiers();
  void RankPlayers();
  bool IsRankFinal() const;
  const LeaderboardTier* OpenTier() const;

  std::vector<LeaderboardPlayerInfo> rankedPlayerInfo;  // the first one first
  std::vector<LeaderboardTier> leaderboardTiers;
  EventRecord record{"lbd_event"};  // "rank", and whether the player is "rewarded"
  UnsentSum pears{"lbd_pears", "pears", "pears"};
  bool notifyRankup = false;
};
