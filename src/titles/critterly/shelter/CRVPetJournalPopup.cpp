#include "core/NotificationCenter.h"
#include "engine/interface/Text.h"
#include "engine/objects/Templates.h"
#include "engine/values/Format.h"
#include "titles/critterly/pets/CRVCapturedPetDisplay.h"
#include "titles/critterly/shelter/CRVShelter.h"
#include "ui/windows/WGFlyoutManager.h"

namespace Critterly {
// A sticker of the journal. Who never came is a shape without a name.
class CRVPetJournalEntry : public CRVCapturedPetDisplay {
 public:
  void Show(const PetKind& pet, int amount) {
    Setup(pet.type, false);
    petImage->color = amount > 0 ? Color() : Color(0, 0, 0, 0.26f);
    card->picture = amount > 0 ? "critterly/shelter/sticker" : "critterly/shelter/missing";
    petName->text = amount > 0 ? pet.name.Localized() : "????";
    petName->color = petName->color->WithAlpha(amount > 0 ? 1 : 0.5f);
    petAmount->text = std::to_string(amount);
    petAmount->color = petName->color;
    badge->SetActive(amount > 0);
  }

  static void Describe(Members<CRVPetJournalEntry>& m) {
    using E = CRVPetJournalEntry;
    m.field("card", &E::card).field("petName", &E::petName).field("petAmount", &E::petAmount).field("badge", &E::badge);
  }

 private:
  Ref<Image> card;
  Ref<Text> petName, petAmount;
  Ref<SceneObject> badge;
};
REGISTER(CRVPetJournalEntry, CRVCapturedPetDisplay);

// The book of stickers: a page of the shelter, and a flyout over the end of a level.
class CRVPetJournal : public Component {
 public:
  static void Describe(Members<CRVPetJournal>& m) {
    using J = CRVPetJournal;
    m.field("entries", &J::entries).field("labelSubtitle", &J::labelSubtitle);
    m.handler("OnPetPickup", &J::Refresh);
  }

 private:
  void Created() override {
    NotificationCenter::AddObserver(this, "OnPetPickup");
    const SceneObject* prefabPetEntry = Templates::Load("ui/shelter/Entry");
    for (size_t i = 0; i < PetCatalogue::All().size(); i++) prefabPetEntry->Instantiate(entries.get());
  }
  void Enabled() override { Refresh(); }

  void Refresh() {
    std::map<CritterType, int> amounts;
    for (const PetData& pet : CRVShelter::Pets()) amounts[pet.type] = pet.amount;
    labelSubtitle->text = FormatText("{0}/{1}", amounts.size(), PetCatalogue::All().size());
    auto pet = PetCatalogue::All().begin();
    for (auto* entry : entries->GetAllBelow<CRVPetJournalEntry>()) {
      entry->Show(*pet, amounts[pet->type]);
      pet++;
    }
  }

  Ref<SceneObject> entries;
  Ref<Text> labelSubtitle;
};
REGISTER(CRVPetJournal, Component);

class CRVPetJournalPopup : public WGFlyoutWindow {};
REGISTER(CRVPetJournalPopup, WGFlyoutWindow);
}  // namespace Critterly
