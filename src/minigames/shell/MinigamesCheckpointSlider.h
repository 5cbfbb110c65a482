#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "minigames/shell/LampString.h"

// The header of every minigame: its name, the player's level and rank there, and a lamp for each puzzle on the way to
// the next chest.
class MinigamesCheckpointSlider : public Component {
 public:
  void UpdateUI();
  void LightLamp();  // a puzzle is solved; each lamp sounds a note higher than the one before

  static void Describe(Members<MinigamesCheckpointSlider>& m);

 private:
  void Created() override;

  Ref<Text> nameText, levelText, cpText, rankText;
  Ref<SceneObject> rankTag;
  Ref<LampString> checkpointSlider;
  Ref<Button> PauseButton;
  int lit = 0;
};
