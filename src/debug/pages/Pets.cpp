/*
 * Fills the "QLRPets" page of the debug panel: buttons that unlock, disable or reset the whole
 * collection of pets, and a HUD that lists their state. Each of those presses hands a function for
 * a single pet to ForEach, which applies it and saves the pet, so the functions leave saving
 * alone.
 */
#include "collections/pets/QLRPetsManager.h"
#include "core/DebugPage.h"
#include "core/NotificationCenter.h"
#include "engine/values/Format.h"

namespace {
// The parameter is a plain function pointer, so a lambda passed here cannot capture anything.
void ForEach(void (*change)(QLRPet& pet)) {
  for (QLRPet& pet : QLRPetsManager::GetAllPetsCollection()) {
    change(pet);
    pet.Save();
  }
}

void Unlock(QLRPet& pet) {
  pet.MarkUnlocked();
  pet.MarkFed();
}

std::string PetsInfo() {
  if (!QLRPetsManager::Instance()) return "QLR Pets Manager Not Present";
  std::string text;
  for (const QLRPet& pet : QLRPetsManager::GetAllPetsCollection())
    text += FormatText("\n{0} - Unlock Condition {1}, Progress {2}/{3} - Active: {4} - Triggered: {5}\n", pet.Name(),
                       QLRPetsManager::GetUnlockConditionDescriptionText(pet), pet.progressTowardsUnlock,
                       pet.info->unlockConditionNum, DebugEntries::ToText(pet.IsActive()), pet.abilityTriggeredCount);
  return text;
}

const DebugPage petsPage("QLRPets", [](DebugEntries& entries) {
  entries.Named("Pets", "QLR Pets Hacks");
  entries.Group("Food").Value("Pets Food").Steps({-10, -1, 1, 10});
  entries.Group("Potions", 6)
      .Value("Pets Potions", [] { NotificationCenter::PostNotification(nullptr, "OnDeferredReady"); })
      .Steps({-100, -10, -1, 1, 10, 100});

  entries.Group("Pets Interaction", 15).Press("Unlock All Pets", [] { ForEach(Unlock); });
  entries.Press("Disable All Pets", [] {
    ForEach([](QLRPet& pet) {
      Unlock(pet);
      // Cleared after Unlock, so that the empty time is what gets saved, whatever MarkFed has set.
      pet.lastFedUtcTime = {};
    });
  });
  entries.Press("Reset All Pets", [] {
    // The new pet is complete before it is assigned, so info can still be read from the old one.
    ForEach([](QLRPet& pet) { pet = QLRPet(*pet.info); });
    if (auto* pets = QLRPetsManager::Instance()) pets->levelTracking = {};
  });
  entries.Group("Pets Info HUD", 18).Watch("Pets Info HUD", PetsInfo, "Pets Info");
  entries.Group("Misc", 19)
      .Switch(
          "Use Minutes", [] { return QLRPet::hackUseMinutes; }, [](bool minutes) { QLRPet::hackUseMinutes = minutes; });
});
}  // namespace
