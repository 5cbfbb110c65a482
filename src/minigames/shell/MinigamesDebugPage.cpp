#include "core/DebugPage.h"

#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigamesCheckpointSlider.h"

namespace {
// Outside of a minigame the buttons do nothing.
auto Do(void (*move)(MinigameManager&)) {
  return [move] {
    MinigameManager* manager = MinigameManager::Instance();
    if (!manager) return;
    move(*manager);
    if (auto* header = Objects::First<MinigamesCheckpointSlider>()) header->UpdateUI();
  };
}

template <void (MinigameProgress::*move)()>
auto Restart() {
  return Do([](MinigameManager& manager) {
    (manager.*move)();
    manager.HandleGameRestart();
  });
}

// Each minigame adds a group of its own beside its source.
const DebugPage minigames("Minigames", [](DebugEntries& entries) {
  MinigameManager* manager = MinigameManager::Instance();
  entries.Named("Minigames Hacks");
  entries.Group("Progress Hacks", 1)
      .Press("Complete Level", Do([](MinigameManager& running) { running.ShowReached(running.Advance()); }))
      .Press("Fail Level", Do([](MinigameManager& running) { running.HandleLevelFailed(); }))
      .Press("Restart Level", Do([](MinigameManager& running) { running.HandleGameRestart(); }));
  entries.Group("Checkpoint", 2)
      .Show("current:", [=] { return manager ? manager->currentPlayerLevel : 0; })
      .Press("+1", Restart<&MinigameProgress::IncrementCheckpoint>())
      .Press("-1", Restart<&MinigameProgress::DecrementCheckpoint>());
  entries.Group("Rank", 3)
      .Show("current:", [=] { return manager ? manager->GetCurrentRank().rankName : "0"; })
      .Press("+1", Restart<&MinigameProgress::IncrementRank>())
      .Press("-1", Restart<&MinigameProgress::DecrementRank>());
  entries.Group("Continues", 4)
      .Switch(
          "Free Continues", [=] { return manager && manager->QAHACK_FreeContinues; },
          [=](bool free) {
            if (manager) manager->QAHACK_FreeContinues = free;
          });
});
}  // namespace
