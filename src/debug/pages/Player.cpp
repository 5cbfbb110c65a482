/*
 * Fills the "Player" page, where support ID, credits, gems, bucket, level, pears and extra words
 * are shown or changed. Credits, gems and pears are changed through small helpers that end in
 * Saved, which stores the player before CurrencyController handles the new balance. A level change
 * goes through SetLevel, which saves by itself and posts an event. Resetting stands apart, since
 * it clears what is stored and then starts to end the app.
 */
#include "player/Player.h"
#include "core/DebugPage.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "core/titles/HackBehavior.h"
#include "core/titles/MetaGameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "daily/goals/WGChallengeController.h"
#include "debug/DebugPanelInstantiator.h"
#include "debug/pages/GameEvents.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/storage/FreshStart.h"
#include "engine/storage/Store.h"
#include "levels/QLDataParser.h"
#include "net/ServerHandler.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Prefs.h"

namespace {
void Post(const char* name) { NotificationCenter::PostNotification(nullptr, name); }

void Saved() {
  App::Player().SaveState();
  CurrencyController::HandleBalanceChanged();
}

// Credits stop at zero: with 10 credits and a hint cost of 25, "-1 hint" works out at -15 and 0 is
// stored.
void SetCredits(const Decimal& amount) {
  App::Player().SetCredits(std::max(Decimal(), amount));
  Saved();
}
void AddHints(int count) { SetCredits(App::Player().Credits() + App::GetGameEcon().hintCost * count); }

void AddGems(int amount) {
  App::Player().AddGems(amount, "Not Tracked");
  Saved();
}

// Leagues and goals hear of it as of any other pear.
void AddPears(int amount) {
  // A loss is limited to the pears at hand: with 4 of them, -10 becomes -4.
  GoldenPearsManager::AwardPear(std::max(amount, -App::Player().Stars()), "HACKS");
  Saved();
}

void SetBucket(const std::string& bucket) {
  // Set before the parser starts over, so that both it and a reloaded game scene run with the new
  // bucket in place.
  App::Player().playerBucket = bucket;
  QLDataParser::Instance()->ReInitialize();
  if (SceneDictator::IsInGameScene()) App::Title().LoadScene(SceneType::Game, false);
}

int GetLevel() { return App::Title().PlayerLevel(); }
void SetLevel(int level) {
  // Compared before the change, as GetLevel would give the new level afterwards. Staying on the
  // same level does not count as going back.
  bool isBack = level < GetLevel();
  App::Title().SetPlayerLevel(level);
  App::Player().SaveState();
  if (ServerHandler* server = ServerHandler::Instance(); server && isBack) server->Replace();
  Post("OnDeferredReady");
}
void AddLevels(int count) {
  // At level 3 a count of -10 gives 1, not -7.
  SetLevel(std::clamp(GetLevel() + count, 1, Player::mostLevel));
  CountEventLevels(count);
}

// What the game still remembers must not come back, so that nothing is stored any more until the next start.
void ResetPlayer() {
  if (auto* challenge = WGDailyChallengeManager::Instance(); challenge && App::Title().DailyChallengeSupported())
    challenge->Hack("reset_progress");
  FreshStart::Forget({"device_system_id"});  // which is the phone's
  // Takes the errors, so that a folder that cannot be removed does not throw and stop the reset
  // halfway.
  std::error_code error;
  for (const char* folder : {"config_files", "scrapbooks"})
    std::filesystem::remove_all(Store::Folder() / "files" / folder, error);
  App::ResetPlayer();
  App::Player().SaveState();
  ServerHandler::Instance()->RequestDataFlush(false, true);
  // Stands after SaveState, so that the fresh player is still written before storing ends.
  FreshStart::Seal();
  DebugPanelInstantiator::Instance()->StartExitApp();
}

const DebugPage playerPage("Player", [](DebugEntries& entries) {
  entries.Group("Support ID", -2).Show("", [] { return App::Player().support; });

  entries.Group("Credits", -1).Value("Credits");
  entries.Press("-1 hint", [] { AddHints(-1); });
  // Whole credits only: half of 99 is 49.5, cut to 49.
  entries.Press("-50%", [] { SetCredits((App::Player().Credits() / 2).Truncate()); });
  entries.Press("initial", [] { SetCredits(App::GetGameEcon().initialPlayerCoins); });
  entries.Press("+50%", [] { SetCredits((App::Player().Credits() * 3 / 2).Truncate()); });
  entries.Press("+1 hint", [] { AddHints(1); });
  entries.Press("+10 hint", [] { AddHints(10); });

  entries.Group("Gems", 0).Value("Gems");
  for (int amount : {10, 100, 10000})
    entries.Press("+" + std::to_string(amount) + " gems", [amount] { AddGems(amount); });

  entries.Group("Bucket", 0).Show("current:", [] { return App::Player().playerBucket; });
  for (const char* bucket : {"A", "B"}) entries.Press(bucket, [bucket] { SetBucket(bucket); });

  entries.Group("Level", 1).Value("Player Level", GetLevel, SetLevel, 1, Player::mostLevel).As("Set Level");
  // to_string brings its own minus, so only the plus is added. Labels this short count as steps in
  // the panel, which sorts them from -100 to +100.
  for (int count : {1, 10, 100, -1, -10, -100})
    entries.Press((count > 0 ? "+" : "") + std::to_string(count), [count] { AddLevels(count); });
  entries.Show("Chapter", [] { return App::GetBehavior().hackBehavior->SR_ChapterName(); });
  entries.Press("Reset Player", ResetPlayer).Hide();  // as its values were those of the player who has gone

  entries.Group("Stars/Pears", 14).Value("Pears").As("Set Pears");
  entries.Press("+10 Pears", [] { AddPears(10); });
  entries.Press("+100 Pears", [] { AddPears(100); });
  entries.Press("+100% Pears", [] { AddPears(App::Player().Stars()); });
  entries.Press("-50% Pears", [] { AddPears(-(App::Player().Stars() / 2)); });

  entries.Group("Game", 102).Press("Grant All Extra Words", [] {
    Prefs::extraProgress = App::GetGameEcon().ExtraWordsTarget();
    WGChallengeController::Instance()->HackReach(ChallengeType::ExtraWords);
  });
});
}  // namespace
