#include "collections/pets/QLRPetInfo.h"

#include "engine/values/EnumNames.h"
#include "engine/values/Strings.h"

const std::vector<QLRPetInfo>& QLRPetInfo::All() {
  using enum QLRPetName;
  using enum QLRPetsUnlockCondition;
  using enum QLRPetsTriggeredAbility;
  using enum QLRPetsPassiveAbility;
  constexpr int unlimited = 0;
  static const std::vector<QLRPetInfo> pets = {
      {AMBER, REACH_LEVEL_X, 10,                                   //
       USE_HINT_GIVES_ADDITIONAL_FREE_TILE, 1, unlimited,          //
       DECREASE_HINT_COST, 5, 3},                                  //
      {JASPER, USED_X_HINTS, 10,                                   //
       CHANCE_FREE_HINT, 10, unlimited,                            //
       INCREASE_COINS_REWARD_EXTRA_WORDS, 0.1f, 0.05f},            //
      {CLOVER, COLLECT_X_COINS, 1000,                              //
       COMPLETE_X_EXTRA_WORDS_GIVES_FREE_HINT, 5, unlimited,       //
       INCREASE_VIDEO_COINS_REWARDS, 0.1f, 0.05f},                 //
      {FROSTY, EARN_X_STARS_FROM_DAILY_CHALLENGES, 20,             //
       COLLECT_MISSED_SUNS_MOONS_DAILY_CHALLENGE, 1, unlimited,    //
       REDUCE_DAILY_CHALLENGE_RETRY_COST, 0.05f, 0.05f},           //
      {BISCUIT, COMPLETE_ALPHABET_COLLECTION, 1,                   //
       ADDITIONAL_CHANCE_AT_MOVING_OBJECTS_NORMAL_GAMEPLAY, 1, 1,  //
       INCREASE_FREQUENCY_ALPHABET_TILES_APPEARING, 5, 5},         //
      {MAPLE, EARN_MONTHLY_DAILY_CHALLENGE_REWARD, 1,              //
       SAVES_PLAYER_STREAK, 1, 1,                                  //
       INCREASE_GOLDEN_PEARS_FROM_STREAKS, 0.1f, 0.05f},
  };
  return pets;
}

int QLRPetInfo::PotionsReqToLevel(int levelIndex) {
  constexpr int potions[] = {0, 50, 100, 150, 250, 400, 600, 900, 1300, 1750};
  return potions[std::clamp(levelIndex, 0, static_cast<int>(std::size(potions)) - 1)];
}

float QLRPetInfo::PassiveValue(int levelIndex) const {
  int level = std::max(levelIndex, 0), change = passiveAbilityIncrementChangeLevelIndex;
  if (change == 0 || level <= change) return passiveAbilityStartNum + passiveAbilityIncrement * level;
  return passiveAbilityStartNum + passiveAbilityIncrement * change + passiveAbilityNewIncrement * (level - change);
}

std::string QLRPetInfo::Figure() const { return "ui/figures/pets/" + Strings::Lower(EnumNames::Of(name)); }
