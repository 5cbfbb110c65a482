/*
 * Fills the picture, texts and opacity of one reward tile. Show comes first, since it stores the
 * amount and whether the reward fuses, which Multiply and SetProgress read later. SetLocked then
 * covers what Show wrote.
 */
#include "titles/grovewick/chest/GVWChestRewardItem.h"

#include "engine/objects/SceneObject.h"

namespace Grovewick {
void GVWChestRewardItem::Show(const Reward& reward) {
  const bool multiplies = reward.type == RewardType::AcornMultiplier;
  amount = reward.amount;
  fuses = reward.transformToId >= 0;
  icon->picture = reward.type == RewardType::Coin ? "rewards/coin" : multiplies ? "icons/sparkles" : "rewards/pear";
  if (multiplies) icon->color = Color{0.93f, 0.58f, 0.12f, 1};
  label->text = (multiplies ? "x" : "+") + std::to_string(amount);
}

void GVWChestRewardItem::SetProgress(int count) {
  // A reward that turns into nothing better gets an empty text; others read "3/" and the fuse
  // count, for example.
  progress->text = fuses ? std::to_string(count) + "/" + std::to_string(GVWGameEcon::rewardFuseCount) : "";
  object->GetOrAdd<CanvasGroup>()->alpha = count > 0 ? 1.f : 0.5f;
}

void GVWChestRewardItem::SetLocked() {
  icon->picture = "icons/lock";
  // The orange that Show gives a multiplier must go, or the lock would wear it.
  icon->color = Color();
  label->text = progress->text = "";
  object->GetOrAdd<CanvasGroup>()->alpha = 0.5f;
}

void GVWChestRewardItem::Multiply(int factor) {
  label->text = "+" + std::to_string(amount) + " x" + std::to_string(factor);
}

void GVWChestRewardItem::Describe(Members<GVWChestRewardItem>& m) {
  m.field("icon", &GVWChestRewardItem::icon)
      .field("label", &GVWChestRewardItem::label)
      .field("progress", &GVWChestRewardItem::progress);
}
REGISTER(GVWChestRewardItem, Component);
}  // namespace Grovewick
