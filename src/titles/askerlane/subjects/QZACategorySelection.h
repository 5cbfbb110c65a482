#pragma once

#include "titles/askerlane/quiz/QZAStageWindow.h"
#include "titles/askerlane/subjects/QZACategoryButton.h"

// The choice of a subject, one of each category. New ones spin like a slot machine until each stops; a tap stops them
// at once.
class QZACategorySelection : public QZAStageWindow {
 public:
  static void Describe(Members<QZACategorySelection>& m);

 private:
  void Enabled() override;
  void OnBack() override { OnCloseButtonPressed(); }
  TrackerPurchasePoints StorePoint() const override { return TrackerPurchasePoints::Category_Select_store; }

  void ShowCategories();
  Routine Reveal(size_t place, std::string pick);
  void EndReveal() { revealEnds = 0; }
  void OnRevealComplete();
  void ShowUnlockNotice();
  void PlayCategory(const std::string& name);
  void OnReroll();
  void OnCloseButtonPressed();

  std::vector<Ref<QZACategoryButton>> catButtons;
  Ref<Button> rerollButton, newCategoryButton;
  Ref<Text> levelText, quizLengthText, rerollCostText, headerText, newCategoryText, nextCategoryText;
  Ref<SceneObject> newCategoryGroup, nextCategoryGroup, entryCost;
  Ref<Text> entryCostText;
  double revealEnds = 0;
  size_t revealing = 0;  // those that still spin
};
