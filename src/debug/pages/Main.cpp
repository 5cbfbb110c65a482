/*
 * Builds the panel's main page, from which many others open, with presses for the level being
 * played. Level actions go through the title's HackBehavior or the board, the level switches write
 * static flags of other classes, and longer reports are handed to Watch as functions. Only the
 * banner's state is kept in this code.
 */
#include "core/DebugPage.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "core/titles/HackBehavior.h"
#include "core/titles/MetaGameBehavior.h"
#include "debug/LoggerListener.h"
#include "device/Device.h"
#include "engine/values/Format.h"
#include "levels/LevelScene.h"
#include "levels/LevelSkip.h"
#include "levels/QLDataParser.h"
#include "phone/SharePlugin.h"
#include "play/MainController.h"
#include "play/QLRChapterManager.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"

namespace {
// Dereferences the title's hackBehavior, so it must be set before a press that uses it runs.
HackBehavior& Hacks() { return *App::GetBehavior().hackBehavior; }

std::string LevelsSkipped() {
  // Joins the chapter manager's status, the number of levels to skip and then an entry for each: a
  // count of 3 is followed by three entries.
  std::string text = FormatText("Level Skip Checks:\nPlayer Level: {0}\n\n", App::Player().level) +
                     QLRChapterManager::DebugFetchFromLevelSkipStatus() +
                     "\n- - - - - - - - - -\nSkip Level Debug Info:\n" +
                     FormatText("Number of Levels To Skip: {0}\n\n", LevelSkip::LevelsToSkip().size()) +
                     LevelSkip::CurrentLevelSkipStatus() + "\n- - - - - - - - - -\n\nLevels to Skip:\n";
  for (const SkippedLevel& level : LevelSkip::LevelsToSkip()) text += level.ToDebugString() + "\n";
  return text;
}

// The notification carries no state, only the request to toggle. So this record holds true only
// while it began equal to the banner's state and each change passes through ShowBanner.
bool bannerShown = true;
void ShowBanner(bool shown) {
  bannerShown = shown;
  NotificationCenter::PostNotification(nullptr, "ToggleDebugBanner");
}

const DebugPage mainPage("Main", [](DebugEntries& entries) {
  entries.Named(App::Configuration().appConfig.gameName);
  // These are the first arguments given to the pages' DebugPage objects, such as DateTime, not the
  // titles they show, such as Date & Time.
  entries.Open({"General", "Player", "DateTime", "Store", "Ads", "GameOfTheDay", "UIs", "GameEvents"});
  entries.Group("Features", 25).Open({"WordIQ", "TheLibrary", "QLRPets"});

  entries.Group("Game", 100);
  entries.Press("Grant A Word", [] {
    if (WordRegion* board = WordRegion::Instance()) board->HackGrantWord();
  });
  entries.Press("Complete Level", [] { Hacks().Hack_CompleteLevelBehavior(); });
  entries.Press("Complete Chapter", [] {
    // Unlike the presses beside it, this one asks for a board and a controller and leaves daily
    // levels alone.
    if (WordRegion::Instance() && MainController::Instance() && !LevelScene::isDaily)
      Hacks().Hack_CompleteChapterBehavior();
  });
  entries.Press("Restart Level", [] { Hacks().Hack_RestartLevel(); });
  entries.Watch("Current Level Info", HackBehavior::GetGameLevelInfo);
  entries.Watch("Current Level Tracking", HackBehavior::GetGameLevelTrackingInfo);
  entries.Open({"DailyChallenge", "DailyBonus"});
  entries.Watch("Levels Skipped", LevelsSkipped);
  entries.Watch("Extra Required Words HUD", [] { return App::Gameplay().GetExtraReqWordsInfo(); });
  entries.Open({"BonusGames"});

  entries.Group("Disable Extra -> Required", 114)
      .Switch(
          "Disabled", [] { return QLDataParser::noExtraRequired; },
          [](bool disabled) { QLDataParser::noExtraRequired = disabled; });
  entries.Group("Tap to reveal spaces", 115)
      .Switch(
          "Enabled", [] { return WordRegion::hackTapToReveal; },
          [](bool enabled) { WordRegion::hackTapToReveal = enabled; });

  entries.Group("QA Hacks", 201).Open({"Leagues"});
  entries.Group("QA Hacks", 208).Open({"Alphabet"});
  entries.Group("Debug", 302)
      .Switch(
          "Debug Banner", [] { return bannerShown; }, ShowBanner);

  entries.Group("Logs", 400);
  entries.Press("Copy Client Errors", [] { Device::SetClipboard(LoggerListener::Errors()); });
  entries.Press("Share Client Errors", [] {
    // Read once, so the clipboard and the share get the same text even if new errors arrive
    // between.
    std::string errors = LoggerListener::Errors();
    Device::SetClipboard(errors);
    SharePlugin::Share(errors, "", "Latest Error Logs", errors);
  });
});
}  // namespace
