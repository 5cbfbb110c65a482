#include "collections/pets/PetFigure.h"
#include "collections/pets/QLRPetsScreenUI.h"
#include "core/time/FrameSkipper.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"

// A pet in its basket: fed for how long, or the way to feed it. A tap leads to it.
class QLRPetsListItem : public FrameSkipper {
 public:
  void Setup(QLRPet& pet);
  static void Describe(Members<QLRPetsListItem>& m);

 private:
  void Created() override;
  void UpdateLogic() override;
  void OnClick_PetItem() { QLRPetsScreenUI::ShowPetDetailsScreen(*thisPet); }
  void OnClick_Feed();

  Ref<PetFigure> figure;
  Ref<Text> petName, level, timerText, progress;
  Ref<SceneObject> plate, lockedGroup, timerGroup;
  Ref<Button> itemButton, feedButton;
  QLRPet* thisPet = nullptr;
};

void QLRPetsListItem::Created() {
  itemButton->clicked.Add(this, &QLRPetsListItem::OnClick_PetItem);
  feedButton->clicked.Add(this, &QLRPetsListItem::OnClick_Feed);
}

void QLRPetsListItem::Setup(QLRPet& pet) {
  thisPet = &pet;
  itemButton->object->name = pet.Name() + "_pet_item";
  feedButton->object->name = pet.Name() + "_feed";
  pet.ForgetFutureMeal();
  figure->Show(pet);
  petName->text = pet.unlocked ? QLRPetsManager::GetPetNameUpper(pet) : "?";
  level->text = QLRPetsManager::GetPetLevelDisplay(pet);
  level->object->Parent()->SetActive(pet.unlocked);
  lockedGroup->SetActive(!pet.unlocked);
  progress->text = QLRPetsManager::GetUnlockProgressText(pet);
  UpdateLogic();
}

void QLRPetsListItem::UpdateLogic() {
  if (!thisPet) return;
  bool active = thisPet->IsActive(), changed = *feedButton->interactable == active;
  timerText->text = QLRPetsManager::GetFormattedTimeText(thisPet->TimeCountdownToNextFeed());
  timerGroup->SetActive(active);
  feedButton->interactable = thisPet->IsHungry();
  feedButton->object->SetActive(thisPet->IsHungry());
  if (changed && thisPet->unlocked) figure->Show(*thisPet);
}

void QLRPetsListItem::OnClick_Feed() {
  if (!QLRPetsManager::Instance()->FeedPet(*thisPet)) return;
  UpdateLogic();
  figure->Show(*thisPet, true);
}

void QLRPetsListItem::Describe(Members<QLRPetsListItem>& m) {
  using I = QLRPetsListItem;
  m.field("figure", &I::figure)
      .field("petName", &I::petName)
      .field("level", &I::level)
      .field("lockedGroup", &I::lockedGroup)
      .field("progress", &I::progress)
      .field("timerGroup", &I::timerGroup)
      .field("timerText", &I::timerText)
      .field("itemButton", &I::itemButton)
      .field("feedButton", &I::feedButton);
}
REGISTER(QLRPetsListItem, FrameSkipper);

// All pets. Each has a basket of its name. They come one after the other, as to draw them all takes more than a frame.
class PetsScreenMain : public Component {
 public:
  static void Describe(Members<PetsScreenMain>& m) { m.field("petsContainer", &PetsScreenMain::petsContainer); }

 private:
  void Enabled() override { ShowPets(); }
  void Disabled() override {
    for (SceneObject* basket : petsContainer->Children()) basket->SetActive(false);
  }
  Routine ShowPets() {
    for (SceneObject* basket : petsContainer->Children()) {
      co_await EndOfFrame{};
      basket->SetActive(true);
      for (QLRPet& pet : QLRPetsManager::GetAllPetsCollection())
        if (pet.Name() == basket->name) basket->Get<QLRPetsListItem>()->Setup(pet);
    }
  }

  Ref<SceneObject> petsContainer;
};
REGISTER(PetsScreenMain, Component);
