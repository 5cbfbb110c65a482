#pragma once

#include <map>
#include <string>
#include <vector>

#include "economy/GameEcon.h"

enum class ChestType { Wooden, Silver, Golden };

// Prices, times and rewards of the quiz.
class QZAEcon : public GameEcon {
 public:
  QZAEcon() { initialPlayerGems = 60; }  // two helps

  float quizDuration = 30;  // seconds for an answer

  // In gems, as are all helps.
  int extraLifeCost = 50;
  int extraLifeCoolDown = 15;  // minutes between two free ones
  int categoryRerollCost = 20;
  int rewardedVideoGemReward = 15;

  // In coins.
  int quizEntryCost = 100;
  float quizRewardConstant = 0.5f;  // of what all its questions would cost
  int chapterReward = 100;
  bool doubleChapterRewardEnabled = true;  // by a video
  int levelsPerChapter = 10;

  int veryEasyLevelLimit = 15;  // up to here nothing but the easiest questions
  int ftux2LevelLimit = 50;     // up to here the first plan below

  // How many questions from which level on.
  const std::map<int, int> quizLength{{0, 3}, {21, 4}, {51, 5}, {201, 6}, {501, 7}};
  // The difficulty of each question, by the length of the quiz.
  using Plans = std::map<int, std::vector<int>>;
  const Plans FTUX2quizDifficultyOrders{{3, {0, 0, 1}},
                                        {4, {0, 0, 0, 1}},
                                        {5, {0, 0, 0, 1, 1}},
                                        {6, {0, 0, 0, 1, 1, 1}},
                                        {7, {0, 0, 0, 0, 1, 1, 1}}};
  const Plans quizDifficultyOrders{{3, {0, 0, 1}},
                                   {4, {0, 0, 1, 1}},
                                   {5, {0, 0, 0, 1, 1}},
                                   {6, {0, 0, 0, 1, 1, 2}},
                                   {7, {0, 0, 0, 1, 1, 2, 2}}};

  const std::map<ChestType, int> chestWeights{{ChestType::Wooden, 60}, {ChestType::Silver, 30}, {ChestType::Golden, 10}};
  // A card for each.
  const std::map<ChestType, std::vector<int>> chestRewardMultis{{ChestType::Wooden, {2, 3, 4}},
                                                                {ChestType::Silver, {2, 2, 2, 3, 4, 5}},
                                                                {ChestType::Golden, {2, 2, 2, 3, 3, 4, 5, 6, 7}}};

  enum class PowerupType { REMOVE_WRONG_ANSWERS, REROLL_QUESTION };
  struct PowerupEcon {
    int unlockLevel;
    int ftuxLevel;              // its lesson
    int freeLevelLimit;         // below it, nothing is paid
    int reminderTimeRemaining;  // seconds left when it glows
    int cost;
  };
  const std::map<PowerupType, PowerupEcon> PowerupData{{PowerupType::REMOVE_WRONG_ANSWERS, {3, 3, 5, 12, 30}},
                                                       {PowerupType::REROLL_QUESTION, {5, 7, 10, 19, 30}}};

  // The level from which a subject may be offered, in the order in which they are announced.
  static const std::vector<std::pair<std::string, int>> CategoryUnlockLevels;

  void ReadFromKnobs() override;
};
