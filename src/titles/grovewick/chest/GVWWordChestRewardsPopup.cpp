#include "titles/grovewick/GVWPlayer.h"
#include "titles/grovewick/chest/GVWChestRewardItem.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
// All that word chests may ever hold: first what the player has, then what has fused, then what is still unknown.
class GVWWordChestRewardsPopup : public WGWindow {
 public:
  static void Describe(Members<GVWWordChestRewardsPopup>& m) { m.field("tile", &GVWWordChestRewardsPopup::tile); }

 private:
  void Created() override {
    WGWindow::Created();
    const auto& inventory = GVWPlayer::Instance().chestRewardInventory;
    auto group = [&](const Reward& reward) {
      auto held = inventory.find(reward.id);
      return held == inventory.end() ? 2 : held->second > 0 ? 0 : 1;
    };
    for (int shown : {0, 1, 2})
      for (const Reward& reward : GVWGameEcon::rewards) {
        if (group(reward) != shown) continue;
        auto* item = tile->Instantiate(tile->Parent(), true)->Get<GVWChestRewardItem>();
        item->Show(reward);
        if (shown == 2)
          item->SetLocked();
        else
          item->SetProgress(inventory.at(reward.id));
      }
  }

  Ref<SceneObject> tile;  // the pattern
};
REGISTER(GVWWordChestRewardsPopup, WGWindow);
}  // namespace Grovewick
