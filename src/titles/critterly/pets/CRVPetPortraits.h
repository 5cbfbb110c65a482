#pragma once

#include "titles/critterly/pets/CRVCapturedPetDisplay.h"

namespace Critterly {
// Pets on a meadow, side by side: the fewer there are, the larger.
class CRVPetPortraits : public Component {
 public:
  CRVCapturedPetDisplay* Add(CritterType pet, bool isNew = false);
};
}  // namespace Critterly
