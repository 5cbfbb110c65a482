#pragma once

#include "titles/critterly/pets/CritterType.h"
#include "ui/Localization.h"

namespace Critterly {
struct PetKind {
  CritterType type;
  CritterRarity rarity;
  Phrase name;
  const char* picture;

  std::string Figure() const { return std::string("figures/critterly/") + picture; }  // for a Skeleton
  std::string Portrait() const { return std::string("critterly/pets/") + picture; }   // at rest, as one picture
};

// All pets there are, in the order of the journal.
class PetCatalogue {
 public:
  static const std::array<PetKind, static_cast<size_t>(CritterType::COUNT)>& All();
  static const PetKind& Of(CritterType type);  // the first one for what is no pet
  static const std::vector<CritterType>& OfRarity(CritterRarity rarity);
};
}  // namespace Critterly
