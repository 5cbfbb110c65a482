#include "core/Command.h"
#include "engine/values/EnumNames.h"
#include "titles/critterly/shelter/CRVShelter.h"

// "home Koi 2": so many of them live in Critterly's shelter from now on.
static const Script::EarlyCommand home("home", [](const Script::Words& words) {
  const auto pet = EnumNames::Find<Critterly::CritterType>(Script::Word(words, 1, "the name of a pet"));
  if (!pet) throw Script::Failure("there is no pet " + words[1]);
  for (int left = words.size() > 2 ? static_cast<int>(Script::Number(words, 2, "how many")) : 1; left > 0; left--)
    Critterly::CRVShelter::AddPet(*pet);
  return Script::Work();
});
