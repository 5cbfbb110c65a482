#include "collections/pets/QLRPetsManager.h"
#include "core/Command.h"
#include "engine/values/EnumNames.h"

using namespace Script;

// "pet AMBER 4": the player has her at that level, just fed. "pet AMBER 4 hungry": not fed. Today's free food is taken.
static const EarlyCommand pet("pet", [](const Words& words) {
  auto name = EnumNames::Find<QLRPetName>(Word(words, 1, "a pet's name"));
  auto info = std::ranges::find(QLRPetInfo::All(), name, [](auto& each) { return std::optional(each.name); });
  if (info == QLRPetInfo::All().end()) throw Failure("there is no such pet");
  QLRPet stored(*info), *present = nullptr;
  for (QLRPet& each : QLRPetsManager::GetAllPetsCollection())
    if (each.info->name == name) present = &each;
  QLRPet& pet = present ? *present : stored;
  pet.MarkUnlocked();
  pet.levelIndex = std::clamp(static_cast<int>(Number(words, 2, "its level")), 1, info->maxLevel) - 1;
  pet.lastFedUtcTime = {};
  if (words.size() < 4) pet.MarkFed();
  pet.Save();
  QLRPetsTimer::MarkDailyBonusFoodCollected();
  return Work();
});
