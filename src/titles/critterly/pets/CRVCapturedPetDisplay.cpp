/*
 * Shows one pet's portrait and switches the signs for a new kind on or off.
 */
#include "titles/critterly/pets/CRVCapturedPetDisplay.h"

namespace Critterly {
void CRVCapturedPetDisplay::SetPet(CritterType type) { petImage->picture = PetCatalogue::Of(type).Portrait(); }

void CRVCapturedPetDisplay::Setup(CritterType type, bool isNew) {
  SetPet(type);
  // Either sign may be left unset. Setting them both ways lets a display be used again for another
  // pet.
  for (auto& sign : {newText, newRays})
    if (sign) sign->SetActive(isNew);
}

void CRVCapturedPetDisplay::Describe(Members<CRVCapturedPetDisplay>& m) {
  m.field("petImage", &CRVCapturedPetDisplay::petImage)
      .field("newText", &CRVCapturedPetDisplay::newText)
      .field("newRays", &CRVCapturedPetDisplay::newRays);
}
REGISTER(CRVCapturedPetDisplay, Component);
}  // namespace Critterly
