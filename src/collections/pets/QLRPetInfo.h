#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

// What a pet is kept under, here and at the game server.
enum class QLRPetName { AMBER, CLOVER, MAPLE, FROSTY, BISCUIT, JASPER };

// How it helps in a level, as long as it is fed.
enum class QLRPetsTriggeredAbility {
  USE_HINT_GIVES_ADDITIONAL_FREE_TILE,
  COMPLETE_X_EXTRA_WORDS_GIVES_FREE_HINT,
  SAVES_PLAYER_STREAK,
  COLLECT_MISSED_SUNS_MOONS_DAILY_CHALLENGE,
  ADDITIONAL_CHANCE_AT_MOVING_OBJECTS_NORMAL_GAMEPLAY,
  CHANCE_FREE_HINT
};

// What it is good for all the time that it is fed, the more the higher its level.
enum class QLRPetsPassiveAbility {
  DECREASE_HINT_COST,
  INCREASE_VIDEO_COINS_REWARDS,
  INCREASE_GOLDEN_PEARS_FROM_STREAKS,
  REDUCE_DAILY_CHALLENGE_RETRY_COST,
  INCREASE_FREQUENCY_ALPHABET_TILES_APPEARING,
  INCREASE_COINS_REWARD_EXTRA_WORDS
};

// What brings it.
enum class QLRPetsUnlockCondition {
  REACH_LEVEL_X,
  EARN_X_STARS_FROM_DAILY_CHALLENGES,
  USED_X_HINTS,
  COMPLETE_ALPHABET_COLLECTION,
  EARN_MONTHLY_DAILY_CHALLENGE_REWARD,
  COLLECT_X_COINS
};

// A pet as it is meant, the same for every player. Levels are counted from 0 here.
struct QLRPetInfo {
  QLRPetName name;
  QLRPetsUnlockCondition unlockCondition;
  int unlockConditionNum;
  QLRPetsTriggeredAbility triggeredAbility;
  int triggeredAbilityCondition;  // the extra words for a free hint, or a chance in percent
  int triggerLimit;               // most helps in a level; 0: no limit
  QLRPetsPassiveAbility passiveAbility;
  // Its worth: coins, whole percents (alphabet tiles) or, below 1, a fraction.
  float passiveAbilityStartNum;
  float passiveAbilityIncrement;  // for each level

  int maxLevel = 10;
  // From behind this level on each one counts for something else; 0: never.
  int passiveAbilityIncrementChangeLevelIndex = 0;
  float passiveAbilityNewIncrement = 0;

  float PassiveValue(int levelIndex) const;
  std::string Figure() const;  // the resource with its parts and movements

  // In the order in which they stand everywhere.
  static const std::vector<QLRPetInfo>& All();
  static int PotionsReqToLevel(int levelIndex);
};

inline auto Names(QLRPetName) {
  using N = QLRPetName;
  return std::to_array<std::pair<std::string_view, N>>({{"AMBER", N::AMBER},
                                                        {"CLOVER", N::CLOVER},
                                                        {"MAPLE", N::MAPLE},
                                                        {"FROSTY", N::FROSTY},
                                                        {"BISCUIT", N::BISCUIT},
                                                        {"JASPER", N::JASPER}});
}
