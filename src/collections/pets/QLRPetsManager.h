#pragma once

#include "collections/pets/PetRecords.h"
#include "collections/pets/QLRPet.h"
#include "core/singletons/MonoSingleton.h"

// The player's pets: who comes when, who is fed, how they grow, and what they are worth to other features. It lives
// through all scenes, as the coins that bring a pet are collected everywhere.
class QLRPetsManager : public MonoSingleton<QLRPetsManager> {
 public:
  // All pets, the locked ones too, in the order in which they stand everywhere. None before the manager is there, and
  // in titles without pets.
  static std::vector<QLRPet>& GetAllPetsCollection();
  static std::vector<QLRPet*> GetUnlockedPets();
  static std::vector<QLRPet*> GetHungryPets();
  static bool IsFeatureUnlocked() { return !GetUnlockedPets().empty(); }
  static bool IsAnyPetHungry() { return !GetHungryPets().empty(); }

  // The pet that has it; none when there is no such pet.
  static QLRPet* GetPetWithUnlockCondition(QLRPetsUnlockCondition condition);
  static QLRPet* GetPetWithPassiveAbility(QLRPetsPassiveAbility ability);
  static QLRPet* GetPetWithTriggeredAbility(QLRPetsTriggeredAbility ability);

  // The one beside it, or the next hungry one on that side: -1 is the left, 1 the right. None at the end.
  static QLRPet* GetNextPet(const QLRPet& pet, int side);
  static QLRPet* GetNextHungryPet(const QLRPet& pet, int side);
  // The one that stands beside the wheel: who has helped last, or else was fed last.
  static QLRPet* GetSurfacingPet();

  // What a passive ability is worth now: nothing while its pet is hungry or not there. For display that does not count.
  static float GetLevelCurveModifier(QLRPetsPassiveAbility ability, bool isForDisplayUse = false);
  static bool IsActive(QLRPetsPassiveAbility ability);
  static float CachedValueModifier(QLRPetsPassiveAbility ability);  // what its pet has brought last

  // Where there is nothing to give, a store for it opens instead.
  bool FeedPet(QLRPet& pet);
  bool UpgradePet(QLRPet& pet);  // pays what the player has; true when that was enough for the next level

  // The conditions that are not counted here but known of the player take no notice of `progress`.
  void CheckAndProgressTowardsUnlock(QLRPetsUnlockCondition condition, int progress = 1);
  void CheckNonAccumulativePetsUnlockCondition();
  // New pets introduce themselves one after the other. Who is missed comes with the next greetings.
  void ShowPetUnlockedPopups();
  static void MarkIntroduced(const QLRPet& pet);

  // Whether a pet helps now. That counts towards its limit, also when chance is against it.
  bool IsPetTriggeredAbilityConditionMet(QLRPetsTriggeredAbility ability, int extraWords = 0);
  void ResetPetStats();  // at the end of a level

  // The free food of each day.
  static bool IsReinstall() {
    return !QLRPetsTimer::IsInitialized();
  }  // the server may know pets that are not here yet
  void CheckTimer();
  void GrantDailyBonusFood();

  // Texts.
  static std::string GetPetNameUpper(const QLRPet& pet) { return pet.Name(); }
  static std::string GetPetLevelDisplay(const QLRPet& pet);
  static std::pair<float, std::string> GetPotionsProgress(const QLRPet& pet);  // of a bar
  static int PotionsLacking(const QLRPet& pet);                                // for its next level
  static std::string GetFormattedTimeText(TimeSpan span);
  static std::string GetTriggeredAbilityDescriptionText(const QLRPet& pet);
  static std::string GetPassiveAbilityDescriptionText(const QLRPet& pet);
  static std::string GetUnlockConditionDescriptionText(const QLRPet& pet);
  static std::string GetUnlockProgressText(const QLRPet& pet);

  // The pets in the player's record at the game server: their levels by name, as text.
  static void AddToServerRecord(Json& user);
  static void TakeFromServerRecord(const Json& user, bool onlyMore);

  // Analytics. The operations that take properties add theirs.
  static std::string GetPetStatus(QLRPetName name);
  void AppendLevelCompleteProperties(Json& properties);
  void AppendStreakPearsProperties(Json& properties);
  int StreakPearsBonus(int streakPears);  // what the pet adds to a level's pears
  void TrackLifetimeFoodIncreased(int amount);
  void TrackLifetimePotionsIncreased(int amount);
  void TrackPotionsEarned();  // by a word
  void TrackPotionsOnLevelComplete();
  LevelTracking levelTracking;
  LifetimeTracking lifetimeTracking;

 private:
  void InitMonoSingleton() override;
  static std::vector<QLRPet> Stored();
  void OnCreditsAdded(Decimal amount);
  static int UnlockProgress(const QLRPet& pet, int more = 0);
  static void UnlockPet(QLRPet& pet, bool markFed, int levelIndex = 0);

  std::vector<QLRPet> pets;
};
