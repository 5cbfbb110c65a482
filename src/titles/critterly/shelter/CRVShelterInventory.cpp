#include "core/NotificationCenter.h"
#include "core/scenes/SceneType.h"
#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Format.h"
#include "titles/critterly/pets/Critter.h"
#include "titles/critterly/shelter/CRVShelter.h"
#include "ui/Localization.h"
#include "ui/pages/PageScene.h"

namespace Critterly {
// The room in which the pets live. The last ones to come have the best places; the others are somewhere in the straw.
class CRVShelterInventory : public Component {
 public:
  static void Describe(Members<CRVShelterInventory>& m) {
    using I = CRVShelterInventory;
    m.field("titleText", &I::titleText).field("places", &I::places).handler("OnPetPickup", &I::Refresh);
  }

 private:
  void Created() override { NotificationCenter::AddObserver(this, "OnPetPickup"); }
  void Enabled() override { Refresh(); }

  void Refresh() {
    const std::vector<PetData> pets = CRVShelter::Pets();
    auto pet = pets.rbegin();
    for (Ref<Critter>& place : places) {
      place->object->SetActive(pet != pets.rend());
      if (pet != pets.rend()) place->Show((pet++)->type);
    }
    titleText->text =
        FormatText(Localization::Localize("crv_shelter_count", "PET SHELTER {0}"), CRVShelter::GetPetCount());
  }

  Ref<Text> titleText;
  std::vector<Ref<Critter>> places;  // the best one first
};
REGISTER(CRVShelterInventory, Component);

// The way there.
class CRVShelterButton : public Component {
 public:
  static void Describe(Members<CRVShelterButton>& m) {
    m.handler("OnInventoryClicked", &CRVShelterButton::OnInventoryClicked);
  }

 private:
  void OnInventoryClicked() { PageScene::Open(SceneType::Special); }
};
REGISTER(CRVShelterButton, Component);
}  // namespace Critterly
