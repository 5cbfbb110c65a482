#pragma once

#include "events/games/BonusGameWheelWedge.h"
#include "events/games/BonusGameWindow.h"

struct WheelPrizeData {
  BonusGameWindow::AwardType prizeType = BonusGameWindow::AwardType::None;
  int prizeAmount = 0;

  // As many as the wheel has wedges, clockwise from the top; of each kind in a random order.
  static std::vector<WheelPrizeData> Draw(size_t wedges);
};

// A wheel of prizes that is turned once.
class BonusGameWheelPopup : public BonusGameWindow {
 public:
  static void Describe(Members<BonusGameWheelPopup>& m);

 private:
  void Start() override;
  void Spin();
  void Turn();
  void OnSpinComplete();
  void Collect();

  Ref<Button> buttonSpin, buttonCollect;
  Ref<SceneObject> spinContainer;  // what turns, with all wedges in it
  int minSpinCount = 4, maxSpinCount = 6;
  float spinDuration = 4;
  float pullbackDegree = 15;

  std::vector<BonusGameWheelWedge*> wedges;
  std::vector<WheelPrizeData> prizeList;
  int prizeIndex = 0;
};
