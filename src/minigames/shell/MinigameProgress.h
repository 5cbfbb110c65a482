#pragma once

#include "core/config/MiniGame.h"
#include "minigames/shell/MinigamePlayerData.h"
#include "minigames/shell/MinigameRanks.h"

// How far the player has come in a minigame, and what things cost there. Between two chests the level exists in memory
// alone: whoever leaves begins again at the last chest. Works without a scene.
class MinigameProgress {
 public:
  MiniGame game;
  MinigamePlayerData currentPlayerData;
  MinigameRankData currentRankData;
  Json currentKnobsData = Json::Object();  // all that the server says of this minigame
  int currentPlayerLevel = 0;
  Decimal checkpointReward = 2;
  Decimal hintCost = 120;
  Decimal continueCost = 25;
  Decimal continueIncrement = 25;  // for each time that the player has paid to go on, in this visit
  int numCoinContinuesUsed = 0;

  void LoadCurrentPlayerData();
  void SaveCurrentPlayerData() const { currentPlayerData.Save(game.id); }
  // `knobs` has those of all minigames. What makes no sense changes nothing.
  void UpdateGameplayDataFromKnobs(const Json& knobs);

  // A puzzle is solved. A chest or a rank is saved at once.
  enum class Reached { Nothing, Checkpoint, Rank };
  Reached Advance();

  const MinigameLevelRank& GetCurrentRank() const { return currentRankData.At(currentPlayerData.rankIndex); }
  const MinigameLevelRank& GetNextRank() const { return currentRankData.At(currentPlayerData.rankIndex + 1); }
  int GetPlayerLevelInCurrentRank() const { return currentPlayerLevel - GetCurrentRank().rankLevel; }
  int GetNextCheckpointLevel() const;
  int GetCheckpointsCompletedInRank() const;  // by the server's table, which the fair's list doesn't know
  int GetLevelsToNextCheckpoint() const { return GetNextCheckpointLevel() - currentPlayerData.checkpointLevel; }
  int GetMaximumPlayerLevel() const { return currentRankData.MaximumLevel(); }
  Decimal GetCurrentContinueCost() const { return continueCost + continueIncrement * numCoinContinuesUsed; }
  // Another device may have collected them since this visit began.
  int ChestsDue() const { return MinigamePlayerData::Load(game.id).checkpointsReached; }
  Decimal RewardDue() const { return checkpointReward * ChestsDue(); }
  void NoteRewardPaid() { currentPlayerData.NotePaid(game.id, checkpointReward); }

  // Developers' moves. Each is saved; the run then has to begin anew.
  void IncrementCheckpoint();
  void DecrementCheckpoint();
  void IncrementRank();
  void DecrementRank();

 private:
  void Clamp();
  int LastCheckpointBelow(int level) const;  // 0 for none
};
