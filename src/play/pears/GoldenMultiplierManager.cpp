/*
 * Keeps the multiplier that the player buys with stars, prices its next step and applies it to the
 * pears of a level's streaks. The bought value lives in the player's properties, while the total
 * is computed anew on each call from that value, the subscription and the difficulty. Each game
 * scene brings a board: its load event refreshes the counters and allows the flyout again, and its
 * completion event pays the award through GoldenPearsManager.
 */
#include "play/pears/GoldenMultiplierManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "play/board/WordRegion.h"
#include "play/difficulty/DifficultySettingManager.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"
#include "tracking/AmplitudePluginHelper.h"
#include "tracking/TrackerManager.h"

namespace {
constexpr int pearsForFlyout = 50;

// To one decimal, halves to even, so that repeated steps reach exactly the same values.
float Rounded(double value) { return static_cast<float>(std::nearbyint(value * 10) / 10); }

void RefreshCounters() { NotificationCenter::PostNotification(nullptr, "OnGoldenMultiplierUpdate"); }

const UserProperties figures([](Json& player) {
  using Manager = GoldenMultiplierManager;
  // Both figures are false rather than a number where the feature is off, so that they cannot be
  // taken for a real multiplier.
  bool available = Manager::IsAvailable();
  player.Set("Golden Multiplier", available ? Json(Manager::CurrentMultiplier()) : Json(false));
  player.Set("Total Multiplier", available ? Json(Manager::GetCurrentGoldenMultiplier()) : Json(false));
});
}  // namespace

bool GoldenMultiplierManager::IsAvailable() {
  return Instance() && App::Title().SupportsGoldenMultiplierManager() && App::GetGameEcon().gmEnabled;
}

float GoldenMultiplierManager::CurrentMultiplier() {
  float bought = App::Player().Properties().goldenMultiplier;
  // A negative stored value means that nothing was bought yet. The default is then read from the
  // economy each time, so a changed default reaches these players too.
  return bought < 0 ? App::GetGameEcon().gmDefaultMultiplier : bought;
}

float GoldenMultiplierManager::GetCurrentBonusFromSubs() { return App::Title().PearMultiplier(); }
float GoldenMultiplierManager::GetCurrentBonusFromDifficulty() {
  return DifficultySettingManager::GetCurrentPointMultiplier();
}

float GoldenMultiplierManager::GetCurrentGoldenMultiplier() {
  // Only the part above 1 of each bonus is added, and a bonus of 0 adds nothing. With 1.5 bought,
  // a ticket of 2 and no difficulty bonus the total is 1.5 + 1 + 0 = 2.5.
  return Rounded(CurrentMultiplier() + std::max(GetCurrentBonusFromSubs() - 1, 0.f) +
                 std::max(GetCurrentBonusFromDifficulty() - 1, 0.f));
}

// The player would pay for a step that rounds to 0 and get nothing.
float GoldenMultiplierManager::GetMultiplierIncrement() {
  float increment = App::GetGameEcon().gmMultiplierIncrement;
  return Rounded(increment) > 0 ? increment : GameEcon().gmMultiplierIncrement;
}

// Each price builds on the rounded one before it, from the multiplier that everybody begins with.
int GoldenMultiplierManager::GetNextCost() {
  constexpr int mostSteps = 992;
  const GameEcon& econ = App::GetGameEcon();
  float cost = econ.gmDefaultMultiplierCost, step = Rounded(econ.gmDefaultMultiplier), current = CurrentMultiplier();
  // Replays all steps from the default up to the current multiplier. With a base cost of 100, a
  // default of 1, an increment of 0.5, a coefficient of 2 and a current value of 2, the cost goes
  // 101, 103, 107, and 107 is returned. The loop is bounded, so a multiplier out of its reach ends
  // in the default cost below.
  for (int i = 0; i < mostSteps; i++) {
    cost = std::nearbyint(cost + std::pow(step, econ.gmCostIncrementCoefficient));
    // The limits keep the float within the range of int before the cast.
    if (step >= current) return static_cast<int>(std::fmin(std::fmax(cost, 0), 1e9));
    step = Rounded(step + GetMultiplierIncrement());
  }
  Log::Error("GoldenMultiplierManager: Error Calculating Next Cost, using default cost");
  return std::max(0, static_cast<int>(econ.gmDefaultMultiplierCost));
}

bool GoldenMultiplierManager::IsMaxGoldenMultiplier() {
  // Compares the bought part alone. Bonuses may lift the total above this maximum without ending
  // the sale.
  return CurrentMultiplier() >= App::GetGameEcon().gmMaxGoldenMultiplier;
}

bool GoldenMultiplierManager::PurchaseMultiplier() {
  Player& player = App::Player();
  // The price depends on the current multiplier, so it must be read before the new one is stored.
  int price = GetNextCost();
  if (player.Stars() < price) return false;
  float next = Rounded(CurrentMultiplier() + GetMultiplierIncrement());
  const std::string name = "multiplier " + Json(next).ToText();
  App::Tracker().Track(
      "Golden Currency Spent",
      Json::Object({{"Amount Spent", price}, {"Source", "Golden Multiplier"}, {"Multiplier Purchased", name}}));
  player.AddStars(-price);
  player.NotePaid(name, Json::Object({{"stars", -price}}));  // two devices may buy the same step
  player.Properties().goldenMultiplier = next;
  player.Properties().Save();
  // Sent only after the balance and the multiplier have changed, because the observers read both
  // anew.
  RefreshCounters();
  NotificationCenter::PostNotification(nullptr, "OnStarsUpdated");
  StarsSpent::Run();
  return true;
}

void GoldenMultiplierManager::CurrentLevelWordStreaked(int pears) {
  bool boughtNone = std::abs(CurrentMultiplier() - App::GetGameEcon().gmDefaultMultiplier) < 0.001f;
  // The exchange stands last, so the flag is set only when the flyout is really due. Earlier in
  // the condition, a streak with too few pears would use up the level's one chance.
  if (pears < pearsForFlyout || !boughtNone || std::exchange(hasShownFlyoutThisLevel, true)) return;
  App::Title().ShowPaneMonolith("WGGoldenMultiplierFlyout", false);
}

void GoldenMultiplierManager::InitMonoSingleton() {
  SceneDictator::Instance()->onSceneLoaded.Add(this, &GoldenMultiplierManager::OnSceneLoaded);
}

// It follows every level, as the server may allow the multiplier in the middle of one. The counters come last, since the
// level's difficulty adds to what they show.
void GoldenMultiplierManager::OnSceneLoaded(SceneType type) {
  WordRegion* board = type == SceneType::Game ? WordRegion::Instance() : nullptr;
  if (!board) return;
  board->onLevelLoadComplete.Add(this, &GoldenMultiplierManager::OnLevelLoaded);
  board->onLevelComplete.Add(this, &GoldenMultiplierManager::OnLevelComplete);
}

void GoldenMultiplierManager::OnLevelLoaded() {
  RefreshCounters();
  hasShownFlyoutThisLevel = false;
}

void GoldenMultiplierManager::OnLevelComplete() {
  if (!IsAvailable()) return;
  int base = WordRegion::Instance()->GetLevel()->goldenPearsStreaks;
  // Halves go to the even number: 5 pears at 1.5 make 7.5 and pay 8, while 1 pear at 2.5 pays 2.
  currentLevelCompleteBonus = static_cast<int>(std::nearbyint(GetCurrentGoldenMultiplier() * float(base)));
  Json properties = Json::Object({{"Base Award", base}, {"Golden Multiplier Bonus", currentLevelCompleteBonus - base}});
  auto add = [&](const char* name, float multiplier) {
    // Reports the share of a single bonus: a multiplier of 1.5 on 30 pears is 15. A multiplier of
    // 0 means that there is no such bonus, and it is left out.
    if (multiplier > 0) properties.Set(name, (multiplier - 1) * float(base));
  };
  add("Challenge Bonus", GetCurrentBonusFromDifficulty());
  add("Golden Ticket Bonus", GetCurrentBonusFromSubs());
  GoldenPearsManager::AwardPear(
      currentLevelCompleteBonus, "Gameplay",
      {.ignoreSubscriptionBonus = true, .subSource = "Golden Multiplier", .properties = properties});
}

REGISTER(GoldenMultiplierManager, Component);
