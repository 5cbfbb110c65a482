#pragma once

#include "collections/pets/PetFigure.h"
#include "core/singletons/MonoSingleton.h"
#include "core/time/FrameSkipper.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"

class GridCoinCollectAnimationInstantiator;
struct Notification;

// The pet that sits beside the wheel. When one has helped, it comes here and shows what it has done.
class QLRPetsUIController : public MonoSingleton<QLRPetsUIController, FrameSkipper> {
 public:
  void RefreshSurfacingPet();
  static SceneObject* GetPetsGameButtonTransform() { return Instance() ? Instance()->object : nullptr; }

  static void Describe(Members<QLRPetsUIController>& m);

 private:
  void InitMonoSingleton() override;
  void Start() override;
  void UpdateLogic() override;
  void OnClick_Pets();
  void OnTriggeredAbilityTriggered(const Notification& notification);
  Routine Celebrate(const QLRPet& pet, Decimal refund);
  Routine ShowSavedStreak();
  Routine ShowRefund(Decimal cost);

  Ref<PetFigure> figure;
  Ref<Button> petsButton;
  Ref<Text> buttonText;
  Ref<SceneObject> overlayLock;
  Ref<Particles> celebrationAnim;
  Ref<SceneObject> savedStreak, hintRefund;
  Ref<Text> hintRefundText;
  QLRPet* surfacingPet = nullptr;
  PetStatus shownStatus = PetStatus::LOCKED;
  float hintDiscount = 0;  // as the hint button shows it
};
