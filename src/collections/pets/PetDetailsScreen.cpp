#include "collections/pets/PetDetailsScreen.h"

#include "audio/WGSoundController.h"
#include "collections/pets/QLRPetsScreenUI.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "ui/Localization.h"

void PetDetailsScreen::Created() {
  leftNavButton->clicked.Add({this, [this] { GoTo(-1); }});
  rightNavButton->clicked.Add({this, [this] { GoTo(1); }});
  feedButton->clicked.Add(this, &PetDetailsScreen::OnClick_Feed);
  potionsButton->clicked.Add(this, &PetDetailsScreen::OnClick_UpgradePet);
}

// Room and pet together would take more than a frame.
Routine PetDetailsScreen::ShowStage() {
  stage->SetActive(false);
  co_await EndOfFrame{};
  stage->SetActive(true);
}

void PetDetailsScreen::SetupPet(QLRPet& pet) {
  thisPet = &pet;
  levelPlusOne->SetActive(false);
  pet.ForgetFutureMeal();
  figure->Show(pet);
  Show();
}

void PetDetailsScreen::Show() {
  const QLRPet& pet = *thisPet;
  petName->text = pet.unlocked ? QLRPetsManager::GetPetNameUpper(pet) : "????";
  triggeredAbility->text = QLRPetsManager::GetTriggeredAbilityDescriptionText(pet);
  passiveAbility->text = QLRPetsManager::GetPassiveAbilityDescriptionText(pet);
  unlockConditionText->text = QLRPetsManager::GetUnlockConditionDescriptionText(pet);
  unlockConditionGroup->SetActive(!pet.unlocked);
  petStatsModificationGroup->SetActive(pet.unlocked);

  auto [part, words] = QLRPetsManager::GetPotionsProgress(pet);
  levelProgressBar->target = 1;
  levelProgressBar->SetCurrent(part);
  progressText->text = words;
  levelText->text = QLRPetsManager::GetPetLevelDisplay(pet);
  nextLevelText->text = std::to_string(std::min(pet.levelIndex + 2, pet.info->maxLevel));
  potionsButton->interactable = !pet.IsMaxLevel();
  potionsPrice->text = std::to_string(QLRPetsManager::PotionsLacking(pet));
  potionsPrice->object->Parent()->SetActive(!pet.IsMaxLevel());
  ShowArrow(*leftNavButton, *leftFoodNotif, -1);
  ShowArrow(*rightNavButton, *rightFoodNotif, 1);
  UpdateLogic();
}

void PetDetailsScreen::ShowArrow(Button& arrow, SceneObject& foodMark, int side) {
  arrow.object->SetActive(QLRPetsManager::GetNextPet(*thisPet, side));
  foodMark.SetActive(QLRPetsManager::GetNextHungryPet(*thisPet, side));
}

// Whoever is hungry comes first.
void PetDetailsScreen::GoTo(int side) {
  QLRPet* hungry = QLRPetsManager::GetNextHungryPet(*thisPet, side);
  if (QLRPet* pet = hungry ? hungry : QLRPetsManager::GetNextPet(*thisPet, side))
    QLRPetsScreenUI::ShowPetDetailsScreen(*pet);
}

void PetDetailsScreen::UpdateLogic() {
  if (!thisPet || !thisPet->unlocked) return thinkBubble->SetActive(false);
  bool hungry = thisPet->IsHungry();
  if (hungry && !thinkBubble->IsActive()) figure->Show(*thisPet);
  thinkBubble->SetActive(hungry);
  feedButton->interactable = hungry;
  feedPrice->object->Parent()->SetActive(hungry);
  feedButtonText->text = hungry ? Localization::Localize("feed_upper", "FEED")
                                : QLRPetsManager::GetFormattedTimeText(thisPet->TimeCountdownToNextFeed());
}

void PetDetailsScreen::OnClick_Feed() {
  if (!QLRPetsManager::Instance()->FeedPet(*thisPet)) return;
  WGSoundController::Play(GeneralClip::ExtraWordFound);
  figure->Show(*thisPet, true);
  Show();
}

void PetDetailsScreen::OnClick_UpgradePet() {
  bool leveledUp = QLRPetsManager::Instance()->UpgradePet(*thisPet);
  Show();
  if (leveledUp) PlayLevelUp();
}

void PetDetailsScreen::PlayLevelUp() {
  WGSoundController::Play(GeneralClip::ExtraWordFound);
  auto* group = levelPlusOne->GetOrAdd<CanvasGroup>();
  Tweens::Kill(group);
  levelPlusOne->SetActive(false);
  levelPlusOne->SetActive(true);  // its sparks begin anew
  levelPlusOne->transform.SetAnchoredPosition({0, -160});
  group->alpha = 1;
  AnchoredMoveTo(levelPlusOne, {0, 110}, 1);
  FadeTo(group, 0, 0.5f).Delay(1).OnComplete(this, [this] { levelPlusOne->SetActive(false); });
  PunchScale(levelText->object->Parent(), 0.5f, {.strength = {0.4f, 0.4f}, .vibrato = 1});
}

void PetDetailsScreen::Describe(Members<PetDetailsScreen>& m) {
  using S = PetDetailsScreen;
  m.field("figure", &S::figure)
      .field("petName", &S::petName)
      .field("stage", &S::stage)
      .field("triggeredAbility", &S::triggeredAbility)
      .field("passiveAbility", &S::passiveAbility)
      .field("levelText", &S::levelText)
      .field("nextLevelText", &S::nextLevelText)
      .field("levelProgressBar", &S::levelProgressBar)
      .field("progressText", &S::progressText)
      .field("unlockConditionText", &S::unlockConditionText)
      .field("thinkBubble", &S::thinkBubble)
      .field("levelPlusOne", &S::levelPlusOne)
      .field("leftNavButton", &S::leftNavButton)
      .field("rightNavButton", &S::rightNavButton)
      .field("leftFoodNotif", &S::leftFoodNotif)
      .field("rightFoodNotif", &S::rightFoodNotif)
      .field("unlockConditionGroup", &S::unlockConditionGroup)
      .field("petStatsModificationGroup", &S::petStatsModificationGroup)
      .field("feedButton", &S::feedButton)
      .field("feedButtonText", &S::feedButtonText)
      .field("feedPrice", &S::feedPrice)
      .field("potionsButton", &S::potionsButton)
      .field("potionsPrice", &S::potionsPrice);
}
REGISTER(PetDetailsScreen, FrameSkipper);
