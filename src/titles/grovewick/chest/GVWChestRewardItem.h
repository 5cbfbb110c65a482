#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "titles/grovewick/GVWGameEcon.h"

namespace Grovewick {
// One thing that a word chest may hold.
class GVWChestRewardItem : public Component {
 public:
  void Show(const Reward& reward);
  void SetProgress(int count);  // towards a better one, where there is one
  void SetLocked();
  void Multiply(int factor);  // acorns that a multiplier has met

  static void Describe(Members<GVWChestRewardItem>& m);

 private:
  Ref<Image> icon;
  Ref<Text> label, progress;
  int amount = 0;
  bool fuses = false;
};
}  // namespace Grovewick
