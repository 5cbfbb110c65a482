#pragma once

#include "engine/values/DateTime.h"
#include "player/Synced.h"
#include "titles/critterly/pets/PetCatalogue.h"

namespace Critterly {
struct PetData {
  CritterType type;
  int amount;
};

// Where rescued pets live, how long the others wait to be rescued, and which one comes next. What is in it is saved at
// once. Whoever shows it listens to "OnPetPickup".
class CRVShelter {
 public:
  static std::vector<PetData> Pets();  // each kind once; the one that got company last is the last one
  static void AddPet(CritterType type);
  static void RemovePet(CritterType type);
  static void RemoveLastAddedPet() { RemovePet(lastAddedPet); }
  static bool CanRetryAddPet() { return Has(lastAddedPet); }
  static int Amount(CritterType type);
  static bool Has(CritterType type) { return Amount(type) > 0; }
  static int KindCount() { return static_cast<int>(Pets().size()); }
  static int GetPetCount();
  static int ShelterCapacity();
  static bool IsShelterFull() { return GetPetCount() >= ShelterCapacity(); }  // which keeps nobody out

  static CritterType GetRandomPet();  // by the chances of each rarity
  static int GetMovesBeforeEscape(CritterRarity rarity);
  static inline int HACK_PetTimerModifier = 0;

  // Somebody comes by for pets.
  static DateTime PickUpTime();
  static void SetPickupTime();
  static bool IsPickupReady() { return GetTimeTillPickup() <= TimeSpan(); }
  static TimeSpan GetTimeTillPickup();
  static std::string GetTimeTillPickupString() { return FormatTime(GetTimeTillPickup()); }
  static std::string FormatTime(TimeSpan span);  // 1:02:07:09, 2:07:09, 7:09, 9

  static void QAHACK_GiveRandomPet();
  static void QAHACK_MaxOutShelter();
  static void QAHACK_EmptyShelter();
  static void QAHACK_ResetPickupTime();

 private:
  static void Save(const std::vector<PetData>& pets, DateTime pickUpTime);
  static const SyncedBegins begins;
  static inline CritterType lastAddedPet = CritterType::None;
};
}  // namespace Critterly
