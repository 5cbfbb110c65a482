#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "titles/pastellio/ZMRMainController.h"

static const DebugPage pastellioPage("Pastellio", [](DebugEntries& entries) {
  entries.Open({"General", "Player", "DateTime", "Store", "Ads"});
  entries.Group("Game", 100);
  entries.Press("Grant A Word", [] {
    if (auto* level = ZMRMainController::Instance()) level->HackGrantWord();
  });
  entries.Press("Complete Level", [] { App::GetBehavior().hackBehavior->Hack_CompleteLevelBehavior(); });
  entries.Open({"DailyBonus"});
  entries.Watch("Current Level Info", HackBehavior::GetGameLevelInfo);
});
