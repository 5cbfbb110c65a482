/*
 * Supplies the developers' hacks with defaults for a title that has none of its own: the actions
 * change nothing and merely report that they aren't implemented. It also gathers the texts about
 * the level being played, from the current title's behavior and from the level's counters, and
 * picks the debug page that suits the title.
 */
#include "core/titles/HackBehavior.h"

#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "debug/overlays/DebugMessageDisplay.h"
#include "engine/log/Log.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Format.h"
#include "play/MainController.h"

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
  // Asks the current title's hackBehavior, not this object. If that has only the default, a
  // warning is logged and the text stays empty.
  App::GetBehavior().hackBehavior->AppendGameLevelInfo(text);
  return text;
}

std::string HackBehavior::GetGameLevelTrackingInfo() {
  // The counters belong to the MainController, so without one there is nothing to list.
  if (!MainController::Instance()) return "";
  const LevelCounters& counters = MainController::Instance()->Counters();
  std::string text;
  auto line = [&](const char* name, const char* color, const auto& value) {
    // Only the value is coloured; the name before it keeps the text's own colour.
    text += FormatText("{0}: <color={1}>{2}</color>\n", name, color, value);
  };
  line("Hints Used", "#AAFFBB", counters.hintsUsed);
  line("Hints Used Picker", "#AAFFBB", counters.pickerHintsUsed);
  line("Hints Used Mega", "#AAFFBB", counters.megaHintsUsed);
  line("Extra Found", "#F2240D", counters.extraWordsFound);
  line("Words Found", "#D5CF01", counters.wordsCompleted);
  line("Shuffles Used", "#77BB66", counters.shufflesUsed);
  return text;
}

std::string HackBehavior::GetGameSpecificSROptions() const {
  std::string title(EnumNames::Of(App::Game()));
  // A title's page is found by its name in GameNames; a title without one gets Main.
  return DebugPage::Exists(title) ? title : "Main";
}
