#include "titles/grovewick/forest/GVWNewRewardsPopup.h"

#include "audio/WGSoundController.h"
#include "engine/motion/Moves.h"
#include "titles/grovewick/chest/GVWChestRewardItem.h"
#include "titles/grovewick/forest/GVWForestUI.h"
#include "ui/CUtils.h"
#include "ui/tutorial/GameMaskOverlay.h"

namespace Grovewick {
void GVWNewRewardsPopup::Show(const std::vector<int>& rewards) {
  for (int id : rewards)
    if (const Reward* reward = GVWGameEcon::FindReward(id)) {
      SceneObject* shown = tiles.emplace_back(tile->Instantiate(tile->Parent(), true)).get();
      shown->Get<GVWChestRewardItem>()->Show(*reward);
    }
}

// They hop into the forest's word chest.
void GVWNewRewardsPopup::Collect() {
  collectButton->interactable = false;
  SceneObject* chest = GVWForestUI::Instance() ? GVWForestUI::Instance()->WordChest() : nullptr;
  GameMaskOverlay* mask = GameMaskOverlay::Instance();
  if (!chest || !mask) return CloseWindow();
  std::vector<SceneObject*> lifted{chest};
  for (auto& one : tiles) lifted.push_back(one.get());
  mask->ShowOverlay(*this, lifted);
  const Vec3 to = chest->transform.Position();
  float delay = 0.1f;
  for (auto& one : tiles) {
    const Vec3 from = one->transform.Position();
    PathTo(one, 0.7f, {.points = {CUtils::GetMiddlePoint(from, to, 0.25f), to}}).Delay(delay).Ease(Ease::QuadIn);
    ScaleTo(one, 0, 0.7f).Delay(delay).Ease(Ease::QuartIn);
    delay += 0.12f;
  }
  WGSoundController::Play(GeneralClip::CoinDeposit);
  CallLater("Finish", 1.4f, Clock::Unscaled);
}

void GVWNewRewardsPopup::Finish() {
  GameMaskOverlay::Instance()->CloseOverlay(true);
  CloseWindow();
}

void GVWNewRewardsPopup::Describe(Members<GVWNewRewardsPopup>& m) {
  using N = GVWNewRewardsPopup;
  m.field("tile", &N::tile)
      .field("collectButton", &N::collectButton)
      .handler("Collect", &N::Collect)
      .handler("Finish", &N::Finish);
}
REGISTER(GVWNewRewardsPopup, WGWindow);
}  // namespace Grovewick
