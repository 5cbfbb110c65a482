#include "titles/critterly/pets/CRVCapturedPetDisplay.h"

namespace Critterly {
void CRVCapturedPetDisplay::SetPet(CritterType type) { petImage->picture = PetCatalogue::Of(type).Portrait(); }

void CRVCapturedPetDisplay::Setup(CritterType type, bool isNew) {
  SetPet(type);
  if (newText) newText->SetActive(isNew);
}

void CRVCapturedPetDisplay::Describe(Members<CRVCapturedPetDisplay>& m) {
  m.field("petImage", &CRVCapturedPetDisplay::petImage).field("newText", &CRVCapturedPetDisplay::newText);
}
REGISTER(CRVCapturedPetDisplay, Component);
}  // namespace Critterly
