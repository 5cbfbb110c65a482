/*
 * Lets a developer change the daily challenge stars and fill in the sun or moon word. The value
 * entry and the reset both go through SetStars, which saves the player at once; titles without the
 * daily challenge get a closed page.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "core/titles/MetaGameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"

namespace {
int GetStars() { return App::Player().dcStars; }
void SetStars(int stars) {
  App::Player().dcStars = stars;
  App::Player().SaveState();
}

const DebugPage dailyChallengePage("DailyChallenge", [](DebugEntries& entries) {
  entries.Named("Daily Challenge");
  if (!App::Title().DailyChallengeSupported()) return entries.Closed("Daily Challenge Not Yet Supported");
  entries.Group("Daily Challenge").Value("Daily Challenge Stars", GetStars, SetStars).As("Stars");
  entries.Steps({-100, -10, 10, 100}).Press("Reset to 0", [] { SetStars(0); });
  entries.Press("Grant Sun/Moon Word", [] {
    WordRegion* board = WordRegion::Instance();
    // Other boards are left alone, since the word is taken from the current daily challenge level.
    if (board && board->GetKind() == WordRegion::Kind::DailyChallenge)
      board->CheckAnswer(WGDailyChallengeManager::Instance()->CurrentLevel().currentSunMoonWord);
  });
});
}  // namespace
