#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/values/Json.h"

// What a level asks for and brings.
struct DailyChallengeDefinition {
  int minRequiredLength = 3;                            // of an answer
  int coinReward = 0;                                   // for finishing it
  std::vector<int> goldenRewards;                       // pears, by the stars won
  std::vector<int> starThresholds;                      // percent of the answers that each star needs
  std::map<int, std::pair<int, int>> lettersWordCount;  // answers, at least and at most, by the letters of the wheel
};

// How many letters the wheel gets, for players with up to so many stars.
struct StarTier {
  int maximumIndex = 0;
  std::vector<std::pair<int, float>> probabilities;  // letters, and the share of levels that have so many

  int Letters(float draw) const;  // from 0 to 1
  std::string ToString() const;
};

// The tuning values that come with each answer of the game server.
struct DailyChallengeEconomy {
  int requiredMonthlyStars = 100;
  int retryCostCurrentDay = 0, retryCostMissedDays = 0;
  DailyChallengeDefinition challengeDefinition;
  std::vector<StarTier> starTiers;

  // What is missing or makes no sense leaves its part as it was.
  void Read(const Json& told);
  bool CanMakeLevels() const;
  const StarTier& Tier(int stars) const;
};
