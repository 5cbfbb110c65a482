#pragma once

#include "engine/controls/Toggle.h"
#include "ui/lists/Repeated.h"

// A player's hearts, lost ones included.
class MinigameLivesDisplay : public Component {
 public:
  void Init(int maxHearts);  // all of them whole
  void UpdateLivesDisplay(int currentHearts);
  void Refill() { UpdateLivesDisplay(most); }
  void Lose() { UpdateLivesDisplay(left - 1); }
  int Left() const { return left; }

  static void Describe(Members<MinigameLivesDisplay>& m);

 private:
  Repeated<Toggle> hearts;
  int most = 0, left = 0;
};
