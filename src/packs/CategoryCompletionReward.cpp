#include "packs/CategoryCompletionReward.h"

#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/values/Random.h"
#include "packs/CategoryPacksManager.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"

namespace {
using Reward = CategoryCompletionReward;

constexpr Reward bundles[] = {{"Bundle1", 250},
                              {"Bundle2", 0, 75},
                              {"Bundle3", 150, 50},
                              {"Bundle4", 0, 0, "BonusGameWheelPopup"},
                              {"Bundle5", 0, 0, "BonusGameSlotMachinePopup"}};
constexpr const char* source = "Category Pack Complete";
constexpr Stored<int> unplayedBundle{"catpak_unplayed"};  // its number from 1; 0 for none

const Reward& Draw() {
  std::vector<const Reward*> possible;
  for (const Reward& bundle : bundles)
    if (!bundle.bonusGame || ClassInfo::Find(bundle.bonusGame)) possible.push_back(&bundle);
  return *possible[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(possible.size())))];
}

void Credit(const Reward& reward) {
  if (reward.coins) App::Player().AddCredits(reward.coins, source);
  if (reward.goldenCurrency)
    GoldenPearsManager::AwardPear(reward.goldenCurrency, source, {.ignoreSubscriptionBonus = true});
  if (!reward.bonusGame) return;
  unplayedBundle = static_cast<int>(&reward - bundles) + 1;
  bool wheel = std::string_view(reward.bonusGame) == "BonusGameWheelPopup";
  Player::TrackNonCoinReward(source, {}, wheel ? "Bonus Game Wheel" : "Bonus Game Slot Machine");
}
}  // namespace

int Reward::CurrentPacks() { return App::Player().Properties().categoryRewardCurrentPacks; }
int Reward::TargetPacks() { return App::Player().Properties().CategoryRewardTargetPacks(); }

const Reward* Reward::ResolveNewlyCompletedPack() {
  if (!CategoryPacksManager::IsPackNewlyCompleted()) return nullptr;
  CategoryPacksManager::packNewlyCompleted = CategoryPacksManager::noPack;
  PlayerProperties& properties = App::Player().Properties();
  const Reward* won = nullptr;
  if (++properties.categoryRewardCurrentPacks >= TargetPacks()) {
    properties.categoryRewardCurrentPacks = 0;
    const GameEcon& econ = App::GetGameEcon();
    properties.SetCategoryRewardTargetPacks(
        std::min(TargetPacks() + econ.categoryCompletionCountIncrease, econ.categoryCompletionGoalMax));
    won = &Draw();
    Credit(*won);
  }
  App::Player().SaveState();
  return won;
}
