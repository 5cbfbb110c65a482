#include "core/DebugPage.h"
#include "minigames/duro2dezive/Duro2DeziveManager.h"

static const DebugPage twoEmoji("Minigames", [](DebugEntries& entries) {
  auto* game = Objects::First<Duro2DeziveManager>();
  entries.Group("Duro 2 Dezive Hacks", 11)
      .Watch("Current Level Info", [game = Ref(game)] { return game ? game->CurrentLevelInfo() : ""; })
      .Watch(
          "Show Current Level Pool", [game = Ref(game)] { return game ? game->ReturnWordPool() : ""; },
          "Current Level Pool + Used Levels");
});
