#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "minigames/whack/WhackLevel.h"

enum class MelonState { absent, waiting, hit, hitVictory, hitVIctorySelected, hitLoss, hitLossCorrect, hitLossOther };

// A hole in the melon patch, and whoever looks out of it.
class WhackItem : public Component {
 public:
  Ref<Button> button;

  void Setup(const WhackWord& wordDefinition);
  void SetDisplayState(MelonState state);

  static void Describe(Members<WhackItem>& m);

 private:
  Ref<Text> word;
  Ref<SceneObject> wordLabel, checkMark, xMark, melon, melonSlot, winningSprite, losingSprite, hitSprite,
      victoryArmGroup;
};
