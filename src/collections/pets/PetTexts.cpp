// What players read of their pets.

#include <map>

#include "collections/pets/QLRPetsManager.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

namespace {
const std::map<QLRPetsTriggeredAbility, Phrase> triggeredAbilities = {
    {QLRPetsTriggeredAbility::USE_HINT_GIVES_ADDITIONAL_FREE_TILE,
     Phrase{"qlrpets_ta_hint_grant_random_letter_desc", "+{0} random letter when using a Hint."}},
    {QLRPetsTriggeredAbility::COMPLETE_X_EXTRA_WORDS_GIVES_FREE_HINT,
     Phrase{"qlrpets_ta_extra_words_grant_free_hint_desc",
            "For every {0} Extra Words found in a Level, get a free Hint."}},
    {QLRPetsTriggeredAbility::SAVES_PLAYER_STREAK,
     Phrase{"qlrpets_ta_save_streak_desc", "Saves your Golden Pear streak once each level."}},
    {QLRPetsTriggeredAbility::COLLECT_MISSED_SUNS_MOONS_DAILY_CHALLENGE,
     Phrase{"qlrpets_ta_save_sun_moon_desc",
            "If you miss a Sun or Moon during the Daily Challenge, instead collect it!"}},
    {QLRPetsTriggeredAbility::ADDITIONAL_CHANCE_AT_MOVING_OBJECTS_NORMAL_GAMEPLAY,
     Phrase{"qlrpets_ta_additional_chance_moving_object_desc",
            "Gives additional chance to collect Alphabet Tile or Puzzle Piece."}},
    {QLRPetsTriggeredAbility::CHANCE_FREE_HINT,
     Phrase{"qlrpets_ta_free_hint_chance_desc", "Anytime you use a hint, {0}% chance it is free."}},
};

const std::map<QLRPetsPassiveAbility, Phrase> passiveAbilities = {
    {QLRPetsPassiveAbility::DECREASE_HINT_COST,
     Phrase{"qlrpets_pa_hint_price_reduction_desc", "Hint cost reduced by {0} coins."}},
    {QLRPetsPassiveAbility::INCREASE_VIDEO_COINS_REWARDS,
     Phrase{"qlrpets_pa_incentivized_video_desc", "Increase Coins earned from watching videos by {0}%"}},
    {QLRPetsPassiveAbility::INCREASE_GOLDEN_PEARS_FROM_STREAKS,
     Phrase{"qlrpets_pa_streak_golden_pears_desc", "Earn {0}% more Golden Pears from streaks."}},
    {QLRPetsPassiveAbility::REDUCE_DAILY_CHALLENGE_RETRY_COST,
     Phrase{"qlrpets_pa_reduce_retry_cost_desc", "Reduce Daily Challenge retry cost by {0}%"}},
    {QLRPetsPassiveAbility::INCREASE_FREQUENCY_ALPHABET_TILES_APPEARING,
     Phrase{"qlrpets_pa_alphabet_tile_spawn_chance_desc", "Increase chance of Letter Tiles appearing by {0}%"}},
    {QLRPetsPassiveAbility::INCREASE_COINS_REWARD_EXTRA_WORDS,
     Phrase{"qlrpets_pa_more_coins_extra_words_desc", "{0}% more Coins earned from finding Extra Words"}},
};

const std::map<QLRPetsUnlockCondition, Phrase> unlockConditions = {
    {QLRPetsUnlockCondition::REACH_LEVEL_X, Phrase{"qlrpets_unlock_reach_level_desc", "Reach Level {0} ({1}/{0})"}},
    {QLRPetsUnlockCondition::EARN_X_STARS_FROM_DAILY_CHALLENGES,
     Phrase{"qlrpets_unlock_earn_dc_stars_desc", "Earn {0} Daily Challenge Stars ({1}/{0})"}},
    {QLRPetsUnlockCondition::USED_X_HINTS,
     Phrase{"qlrpets_unlock_use_hints_desc", "Spend coins on {0} Hints ({1}/{0})"}},
    {QLRPetsUnlockCondition::COMPLETE_ALPHABET_COLLECTION,
     Phrase{"qlrpets_unlock_alphabet_desc", "Complete a Letter Collection"}},
    {QLRPetsUnlockCondition::EARN_MONTHLY_DAILY_CHALLENGE_REWARD,
     Phrase{"qlrpets_unlock_dc_reward_desc", "Earn a Daily Challenge Monthly Reward"}},
    {QLRPetsUnlockCondition::COLLECT_X_COINS,
     Phrase{"qlrpets_unlock_collect_coins_desc", "Collect {0} Coins ({1}/{0})"}},
};
}  // namespace

std::string QLRPetsManager::GetPetLevelDisplay(const QLRPet& pet) { return std::to_string(pet.levelIndex + 1); }

std::pair<float, std::string> QLRPetsManager::GetPotionsProgress(const QLRPet& pet) {
  if (!pet.unlocked) return {0, Localization::Localize("locked_upper", "LOCKED")};
  if (pet.IsMaxLevel()) return {1, Localization::Localize("max_level_upper", "MAX LEVEL")};
  int paid = pet.potionsProgressTowardsNextLevel, required = QLRPetInfo::PotionsReqToLevel(pet.levelIndex + 1);
  return {static_cast<float>(paid) / static_cast<float>(required), FormatText("{0}/{1}", paid, required)};
}

int QLRPetsManager::PotionsLacking(const QLRPet& pet) {
  return QLRPetInfo::PotionsReqToLevel(pet.levelIndex + 1) - pet.potionsProgressTowardsNextLevel;
}

std::string QLRPetsManager::GetFormattedTimeText(TimeSpan span) {
  span = std::max(span, TimeSpan());
  return FormatText("{0}:{1:D2}:{2:D2}", span.Hours(), span.Minutes(), span.Seconds());
}

std::string QLRPetsManager::GetTriggeredAbilityDescriptionText(const QLRPet& pet) {
  return FormatText(triggeredAbilities.at(pet.info->triggeredAbility).Localized(), pet.info->triggeredAbilityCondition);
}

// Fractions are told in percent.
std::string QLRPetsManager::GetPassiveAbilityDescriptionText(const QLRPet& pet) {
  float value = pet.info->PassiveValue(pet.levelIndex);
  return FormatText(passiveAbilities.at(pet.info->passiveAbility).Localized(),
                    static_cast<int>(std::nearbyint(value < 1 ? value * 100 : value)));
}

std::string QLRPetsManager::GetUnlockProgressText(const QLRPet& pet) {
  return FormatText("{0}/{1}", UnlockProgress(pet), pet.info->unlockConditionNum);
}

std::string QLRPetsManager::GetUnlockConditionDescriptionText(const QLRPet& pet) {
  return Localization::Localize("unlock_upper", "UNLOCK") + "\n" +
         FormatText(unlockConditions.at(pet.info->unlockCondition).Localized(), pet.info->unlockConditionNum,
                    UnlockProgress(pet));
}
