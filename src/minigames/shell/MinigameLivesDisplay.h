#pragma once

#include "engine/controls/Toggle.h"
#include "ui/lists/Repeated.h"

// A row of hearts, some of them lost.
class MinigameLivesDisplay : public Component {
 public:
  void Init(int maxHearts);
  void UpdateLivesDisplay(int currentHearts);

  static void Describe(Members<MinigameLivesDisplay>& m);

 private:
  Repeated<Toggle> hearts;
  int most = 0;
};
