#pragma once

#include "collections/pets/PetFigure.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "ui/windows/WGWindow.h"

// A new pet has moved in.
class QLRPetUnlockedPopup : public WGWindow {
 public:
  void Introduce(const QLRPet& newPet);
  const QLRPet* Pet() const { return pet; }

  static void Describe(Members<QLRPetUnlockedPopup>& m);

 private:
  void Created() override;
  void Disabled() override;
  void OnClick_MeetPet();

  const QLRPet* pet = nullptr;
  Ref<PetFigure> figure;
  Ref<Text> petName, ability, buttonText;
  Ref<Button> meetPetButton;
};
