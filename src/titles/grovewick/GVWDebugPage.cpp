#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "levels/LevelScene.h"
#include "play/MainController.h"
#include "titles/grovewick/chest/GVWWordChestManager.h"
#include "titles/grovewick/forest/GVWForestManager.h"

namespace Grovewick {
static const DebugPage page("Grovewick", [](DebugEntries& entries) {
  auto& hacks = *App::GetBehavior().hackBehavior;
  entries.Open({"General", "Player", "DateTime", "Store", "Ads", "GameOfTheDay", "UIs", "DailyChallenge"});

  entries.Group("Forest", 100)
      .Value(
          "Forest Level", [] { return GVWForestManager::CurrentForest().level; },
          [](int level) { GVWForestManager::HackSetForestLevel(level - 1); }, 1, 50)
      .As("Forest Level")
      .Steps({-1, 1});
  entries.Group("Growth", 101)
      .Value("Growth Level", &GVWForestManager::CurrentForestGrowth, &GVWForestManager::HackSetForestGrowth, 0, 20)
      .As("Growth Level")
      .Steps({-1, 1});

  entries.Group("Game", 107);
  entries.Press("Restart Level", [&hacks] { hacks.Hack_RestartLevel(); });
  entries.Press("Complete Level", [&hacks] { hacks.Hack_CompleteLevelBehavior(); });
  entries.Press("Complete Chapter", [&hacks] {
    if (MainController::Instance() && !LevelScene::isDaily) hacks.Hack_CompleteChapterBehavior();
  });
  entries.Watch("Current Level Info", HackBehavior::GetGameLevelInfo);
  entries.Press("Word Chest Instant Unlock", [] { GVWWordChestManager::HackSetWordsLeft(0); }).Hide();
  entries.Group("Word Chest", 111)
      .Value("Chest Words # Left", &GVWWordChestManager::WordsLeft, &GVWWordChestManager::HackSetWordsLeft, 0, 99)
      .As("Chest Words # Left")
      .Steps({-1, 1});
});
}  // namespace Grovewick
