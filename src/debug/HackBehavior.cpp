#include "core/titles/HackBehavior.h"

#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "debug/overlays/DebugMessageDisplay.h"
#include "engine/log/Log.h"
#include "engine/values/EnumNames.h"

void HackBehavior::ReloadGameplayLevel() { Log::Error("ReloadGameplayLevel not implemented for current game."); }
void HackBehavior::Hack_CompleteLevelBehavior() { Log::Error("Complete Level Hack Not Implemented"); }
void HackBehavior::Hack_CompleteChapterBehavior() { Log::Error("Complete Chapter Hack Not Implemented"); }
void HackBehavior::Hack_RestartLevel() { Log::Error("Restart Level Hack Not Implemented"); }

void HackBehavior::SetInfinityMode(bool) {
  std::string title(EnumNames::Of(App::Game()));
  DebugMessageDisplay::DisplayMessage("Infinite Freeplay debug button not implemented for " + title, 3);
}

void HackBehavior::AppendGameLevelInfo(std::string&) const {
  Log::Warning("trying to append game level info but no behavior has been specified for this game");
}

std::string HackBehavior::GetGameLevelInfo() {
  std::string text;
  App::GetBehavior().hackBehavior->AppendGameLevelInfo(text);
  return text;
}

std::string HackBehavior::GetGameSpecificSROptions() const {
  std::string title(EnumNames::Of(App::Game()));
  return DebugPage::Exists(title) ? title : "Main";
}
