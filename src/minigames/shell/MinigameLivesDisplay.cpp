#include "minigames/shell/MinigameLivesDisplay.h"

void MinigameLivesDisplay::Init(int maxHearts) {
  most = maxHearts;
  hearts.Show(static_cast<size_t>(most));
  Refill();
}

void MinigameLivesDisplay::UpdateLivesDisplay(int currentHearts) {
  left = currentHearts;
  for (int i = 0; i < most; i++) hearts[static_cast<size_t>(i)].SetOn(i < left);
}

void MinigameLivesDisplay::Describe(Members<MinigameLivesDisplay>& m) {
  m.field("hearts", &MinigameLivesDisplay::hearts);
}
REGISTER(MinigameLivesDisplay, Component);
