#pragma once

#include "engine/interface/Image.h"
#include "titles/critterly/pets/PetCatalogue.h"

namespace Critterly {
// A pet's portrait, with a mark on kinds that have only just moved in.
class CRVCapturedPetDisplay : public Component {
 public:
  void SetPet(CritterType type);
  void Setup(CritterType type, bool isNew);

  static void Describe(Members<CRVCapturedPetDisplay>& m);

 protected:
  Ref<Image> petImage;
  Ref<SceneObject> newText, newRays;  // before and behind the pet
};
}  // namespace Critterly
