// What the game server and analytics get to know of the pets.

#include "collections/pets/QLRPetsManager.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/log/Log.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Strings.h"
#include "levels/LevelScene.h"
#include "net/ServerHandler.h"
#include "play/pears/WordStreak.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"
#include "tracking/AmplitudePluginHelper.h"

// The server keeps what it gets last, so the pets must be in each record, also before their manager is there.
void QLRPetsManager::AddToServerRecord(Json& user) {
  if (!App::Title().SupportsPets()) return;
  Json levels = Json::Object();
  for (const QLRPet& pet : Stored())
    if (pet.unlocked) levels.Set(pet.Name(), pet.levelIndex);
  user.Set("pets", levels.Write());
}

void QLRPetsManager::TakeFromServerRecord(const Json& user, bool onlyMore) {
  Json levels;
  if (!Json::Parse(user["pets"].ToText(), levels) || !levels.IsObject()) return;
  if (!onlyMore) QLRPetsTimer::MarkDailyBonusFoodCollected();
  std::vector<QLRPet> stored = Stored();
  for (QLRPet& pet : Instance() ? Instance()->pets : stored) {
    const Json& told = levels[pet.Name()];
    if (told.IsNull()) continue;
    int level = 0;
    if (!Strings::Parse(told.ToText(), level)) {
      Log::Warning("refused the server's level of " + pet.Name() + ", which is no whole number");
      continue;
    }
    level = std::clamp(level, 0, pet.info->maxLevel - 1);
    if (!onlyMore || !pet.unlocked || level > pet.levelIndex) UnlockPet(pet, false, level);
  }
}

std::string QLRPetsManager::GetPetStatus(QLRPetName name) {
  for (const QLRPet& pet : GetAllPetsCollection())
    if (pet.info->name == name) return std::string(EnumNames::Of(pet.GetStatus()));
  return "none";
}

void QLRPetsManager::AppendLevelCompleteProperties(Json& properties) {
  if (LevelScene::isDaily) return;
  if (levelTracking.hasBonusAlphabetTile) properties.Set("Bonus Alphabet Tile", levelTracking.gainedBonusAlphabetTile);
  if (levelTracking.hasMovingObject)
    properties.Set("Moving Object Second Chance", levelTracking.triggeredMovingObjectSecondChance);
  levelTracking.ResetLevelCompleteEvent();
}

int QLRPetsManager::StreakPearsBonus(int streakPears) {
  constexpr auto ability = QLRPetsPassiveAbility::INCREASE_GOLDEN_PEARS_FROM_STREAKS;
  if (!IsActive(ability)) return 0;
  float bonus = std::nearbyint(GetLevelCurveModifier(ability) * static_cast<float>(streakPears));
  GetPetWithPassiveAbility(ability)->cachedValueModifier = bonus;
  return static_cast<int>(bonus);
}

void QLRPetsManager::AppendStreakPearsProperties(Json& properties) {
  if (int bonus = StreakPearsBonus(WordStreak::PearsFromStreak()); bonus > 0)
    properties.Set("Pet Ability: Maple Bonus", bonus);
}

void QLRPetsManager::TrackLifetimeFoodIncreased(int amount) {
  lifetimeTracking.food += amount;
  lifetimeTracking.Save();
}

void QLRPetsManager::TrackLifetimePotionsIncreased(int amount) {
  lifetimeTracking.potions += amount;
  lifetimeTracking.Save();
}

void QLRPetsManager::TrackPotionsEarned() {
  levelTracking.potionsEarned++;
  levelTracking.Save();
}

// The words have paid one by one, without a word to analytics; it hears of the sum.
void QLRPetsManager::TrackPotionsOnLevelComplete() {
  int earned = std::exchange(levelTracking.potionsEarned, 0), potions = App::Player().Potions();
  levelTracking.Save();
  if (earned > 0)
    Player::TrackNonCoinReward("Potions Earned from Completing Required Words", {}, "Potions", std::to_string(earned),
                               Json::Object({{"Previous Potion", std::max(potions - earned, 0)},
                                             {"Current Potion", potions},
                                             {"Daily Challenge", LevelScene::isDaily}}));
}

static const UserProperties userProperties([](Json& player) {
  QLRPetsManager* manager = QLRPetsManager::Instance();
  if (!manager) return;
  using enum QLRPetName;
  for (QLRPetName name : {AMBER, CLOVER, FROSTY, MAPLE, BISCUIT, JASPER})
    player.Set("Pet " + Strings::Title(EnumNames::Of(name)) + " Status", QLRPetsManager::GetPetStatus(name));
  player.Set("Lifetime Food", manager->lifetimeTracking.food);
  player.Set("Lifetime Potions", manager->lifetimeTracking.potions);
});

static const ServerDataTaken taken(&QLRPetsManager::TakeFromServerRecord);
static const bool synced = [] {
  ServerHandler::injectAdditionalPlayerData.Add(Callback<Json&>(&QLRPetsManager::AddToServerRecord));
  return true;
}();
