#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "levels/LevelScene.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"

static const DebugPage pipkettlePage("Pipkettle", [](DebugEntries& entries) {
  auto& hacks = *App::GetBehavior().hackBehavior;
  entries.Open(
      {"General", "Player", "DateTime", "Store", "Ads", "GameOfTheDay", "UIs", "DailyChallenge", "GameEvents"});
  entries.Group("QA Hacks", 6).Open({"Leagues", "Alphabet"});
  entries.Group("Features", 25).Open({"WordIQ", "TheLibrary", "QLRPets"});

  entries.Group("Game", 100);
  entries.Press("Grant A Word", [] {
    if (WordRegion* board = WordRegion::Instance()) board->HackGrantWord();
  });
  entries.Press("Complete Level", [&hacks] { hacks.Hack_CompleteLevelBehavior(); });
  entries.Press("Complete Chapter", [&hacks] {
    if (MainController::Instance() && !LevelScene::isDaily) hacks.Hack_CompleteChapterBehavior();
  });
  entries.Watch("Current Level Info", HackBehavior::GetGameLevelInfo);
  entries.Watch("Current Level Tracking", HackBehavior::GetGameLevelTrackingInfo);
  entries.Watch("Extra Required Words HUD", [] { return App::Gameplay().GetExtraReqWordsInfo(); });
  entries.Group("Tap to reveal spaces", 115)
      .Switch(
          "Enabled", [] { return WordRegion::hackTapToReveal; },
          [](bool enabled) { WordRegion::hackTapToReveal = enabled; });
  entries.Group("UI", 202).Watch("Infinity Mode HUD", [] {
    return "\n\n<b>Infinity Mode: no longer exists</b>\n\n"
           "Ran Out Of Levels: False. Has not parsed any level data yet.\n"
           "Finished Content: False. Has not checked for finished content yet.\n";
  });
});
