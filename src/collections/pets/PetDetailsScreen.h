#pragma once

#include "collections/pets/PetFigure.h"
#include "core/time/FrameSkipper.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "ui/widgets/ExtraProgress.h"

// One pet from near by: what it does, its level, and food and potions for it, or what will bring it.
class PetDetailsScreen : public FrameSkipper {
 public:
  void SetupPet(QLRPet& pet);
  static void Describe(Members<PetDetailsScreen>& m);

 private:
  void Created() override;
  void Enabled() override { ShowStage(); }
  Routine ShowStage();
  void UpdateLogic() override;
  void Show();
  void ShowArrow(Button& arrow, SceneObject& foodMark, int side);
  void GoTo(int side);
  void OnClick_Feed();
  void OnClick_UpgradePet();
  void PlayLevelUp();

  QLRPet* thisPet = nullptr;
  Ref<PetFigure> figure;
  Ref<Text> petName, triggeredAbility, passiveAbility, levelText, nextLevelText, progressText, unlockConditionText;
  Ref<ExtraProgress> levelProgressBar;
  Ref<SceneObject> stage, thinkBubble, levelPlusOne;
  Ref<Button> leftNavButton, rightNavButton;
  Ref<SceneObject> leftFoodNotif, rightFoodNotif;
  Ref<SceneObject> unlockConditionGroup, petStatsModificationGroup;
  Ref<Button> feedButton, potionsButton;
  Ref<Text> feedButtonText, feedPrice, potionsPrice;
};
