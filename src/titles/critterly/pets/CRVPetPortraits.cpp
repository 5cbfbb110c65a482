/*
 * Adds portraits under one object and rescales that object to suit their number.
 */
#include "titles/critterly/pets/CRVPetPortraits.h"

#include "engine/objects/Templates.h"

namespace Critterly {
CRVCapturedPetDisplay* CRVPetPortraits::Add(CritterType pet, bool isNew) {
  auto* portrait = Templates::Load("ui/pets/CapturedPet")->Instantiate(object)->Get<CRVCapturedPetDisplay>();
  portrait->Setup(pet, isNew);
  // Counted after the new portrait is in: two give 1.6, three 1.35, four 1.
  const size_t count = object->Children().size();
  transform().SetLocalScale(count < 3 ? 1.6f : count == 3 ? 1.35f : 1);
  return portrait;
}
REGISTER(CRVPetPortraits, Component);
}  // namespace Critterly
