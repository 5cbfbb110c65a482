#include "packs/CategoryCompletionReward.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/values/Random.h"
#include "events/games/BonusGameWindow.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "ui/Localization.h"

namespace {
using Reward = CategoryCompletionReward;

constexpr const char* wheel = "BonusGameWheelPopup";
constexpr Reward bundles[] = {{"Bundle1", 250},
                              {"Bundle2", 0, 75},
                              {"Bundle3", 150, 50},
                              {"Bundle4", 0, 0, wheel},
                              {"Bundle5", 0, 0, "BonusGameSlotMachinePopup"}};
constexpr const char* source = "Category Pack Complete";
constexpr Stored<int> wonGame{"catpak_won_game"};  // the bundle, from 1; 0 for none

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
  wonGame = static_cast<int>(&reward - bundles) + 1;
  Player::TrackNonCoinReward(source, {}, reward.bonusGame == wheel ? "Bonus Game Wheel" : "Bonus Game Slot Machine");
}
}  // namespace

int Reward::CurrentPacks() { return App::Player().Properties().categoryRewardCurrentPacks; }
int Reward::TargetPacks() { return App::Player().Properties().CategoryRewardTargetPacks(); }

const Reward* Reward::ResolveNewlyCompletedPack() {
  if (!CategoryPacksManager::IsPackNewlyCompleted()) return nullptr;
  const int pack = CategoryPacksManager::packNewlyCompleted;
  CategoryPacksManager::packNewlyCompleted = CategoryPacksManager::noPack;
  PlayerProperties& properties = App::Player().Properties();
  const Reward* won = nullptr;
  if (++properties.categoryRewardCurrentPacks >= TargetPacks()) {
    properties.categoryRewardCurrentPacks = 0;
    const GameEcon& econ = App::GetGameEcon();
    properties.SetCategoryRewardTargetPacks(
        std::min(TargetPacks() + econ.categoryCompletionCountIncrease, econ.categoryCompletionGoalMax));
    won = &Draw();
    App::Player().PayOnce("pack " + std::to_string(pack), [&] { Credit(*won); });
  }
  App::Player().SaveState();
  return won;
}

bool Reward::HasWonGame() { return wonGame > 0 && wonGame <= static_cast<int>(std::size(bundles)); }

void Reward::PlayWonGame() {
  if (!HasWonGame()) return;
  auto* game = dynamic_cast<BonusGameWindow*>(App::Title().ShowPaneMonolith(bundles[wonGame - 1].bonusGame, true));
  if (!game) return;
  game->trackEventSource = source;
  game->OnRewarded = Action([] { wonGame = 0; });
}

std::string Reward::BonusGameName() const {
  return bonusGame == wheel ? Localization::Localize("bonus_wheel_upper", "BONUS WHEEL")
                            : Localization::Localize("bonus_spin_upper", "BONUS SPIN");
}
