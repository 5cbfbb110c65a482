#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/controls/Button.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"
#include "titles/grovewick/forest/GVWForestContent.h"
#include "titles/grovewick/forest/GVWForestManager.h"
#include "ui/widgets/ExtraProgress.h"

namespace Grovewick {
// The player's forest, and the button that turns acorns into trees.
class GVWForestUI : public MonoSingleton<GVWForestUI> {
 public:
  SceneObject* WordChest() const { return wordChest.get(); }
  static void Describe(Members<GVWForestUI>& m);

 private:
  void Start() override;
  void ShowForest();
  void ShowControls();
  void OnGrowButtonClicked();
  void OnGrown();
  void Congratulate();
  void PointOn();
  void OnContinueButtonClicked();
  void OpenChest();
  void Teach();
  void Play();
  void GoHome();
  void ShowList();
  void ShowInfo();

  Ref<GVWForestContent> content;
  Ref<Text> nameText, growthText, costText, levelText, tooltipText;
  Ref<ExtraProgress> growthBar;
  Ref<Button> growButton, continueButton;
  std::vector<Ref<Button>> otherButtons;  // closed during the first lesson
  Ref<CanvasGroup> congratulations;
  Ref<Particles> sparks;
  Ref<SceneObject> chest, growPointer, continuePointer, chestPointer, wordChest, tooltip;
};
}  // namespace Grovewick
