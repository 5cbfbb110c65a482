/*
 * Builds the developers' page for this title and registers it through a static object, along with
 * a reminder about full lives. The lambda of the page lays out groups, buttons and values; the
 * small functions above it do the work when an entry is used. Since entries can outlive the game
 * they were made for, those that capture the game test it again when they run.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "titles/timbrelle/CubrixGameEcon.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "ui/widgets/Countdown.h"

namespace Cubrix {
namespace {
// Dereferenced unchecked, so the title's behaviour must have a hackBehavior by the time a button
// is pressed.
HackBehavior& Hack() { return *App::GetBehavior().hackBehavior; }
CubrixPlayer& Player() { return CubrixPlayer::Instance(); }

// Of these lessons the player is told again.
auto Forget(std::initializer_list<FtuxId> steps) {
  // The steps are copied into a vector, because the array behind an initializer_list is gone by
  // the time the button is pressed. Saving comes once, after all of them are reset.
  return [steps = std::vector(steps)] {
    for (FtuxId step : steps) Player().SetFtuxStatus(step, false);
    Player().SaveState();
  };
}

std::string LifeTimer() {
  return Player().IsLivesMaxed() ? "MAX" : Countdown::ToText(Player().NextLifeIn(), Countdown::Format::Short);
}

void FailLevel() {
  // Asks for a running game alone, not for HasLevel.
  if (GamePlay* play = GamePlay::Instance())
    play->GameOver(false);
  else
    Log::Warning("Option works only in-game.");
}

void SetEasyMode(bool easy) {
  // No flag is set here: switching on raises the count of fails in a row to the threshold, and
  // switching off puts it back to 0.
  Player().consecutiveGameFails = easy ? *CubrixGameEcon::failedAttemptsBeforeEasyMode : 0;
  Player().SaveState();
}

const DebugPage page("Timbrelle", [](DebugEntries& entries) {
  // The entries below use the player as a CubrixPlayer, so with another title's player the page
  // closes with a message.
  if (!dynamic_cast<CubrixPlayer*>(&App::Player())) return entries.Closed("This is another game.");
  Ref<GamePlay> play = GamePlay::Instance();  // which may go while the page is open
  entries.Open({"General", "Player", "DateTime", "Store", "Ads", "GameOfTheDay", "UIs", "DailyChallenge"});
  entries.Group("Game", 104)
      .Open({"DailyBonus"})
      .Press("Complete Level", [] { Hack().Hack_CompleteLevelBehavior(); })
      .Press("Complete Chapter", [] { Hack().Hack_CompleteChapterBehavior(); })
      .Press("Restart Level", [] { Hack().Hack_RestartLevel(); })
      .Press("Fail Level", FailLevel)
      .Hide();
  // Decided while the page is being built: without a level these three entries are left out.
  if (play && play->HasLevel())
    entries
        .Press("Quickly Go Next Level",
               [play] {
                 if (play) play->HackQuickGoNextLevel();
               })
        .Switch(
            "Easy Mode", [play] { return play && GamePlay::IsEasyMode(play->CurrentLevel()); }, SetEasyMode)
        .Press("Refresh All Shapes", [play] {
          if (play) play->RegenerateNewShapes();
        });
  entries.Show("Life Timer", LifeTimer)
      .Value("Lives")
      .As("Lives")
      .Watch("Current Level Info", HackBehavior::GetGameLevelInfo);
  // Each button resets its own few lessons and leaves the others as they are.
  entries.Group("FTUX", 114)
      .Press("Reset Goals FTUX", Forget({FtuxId::GOAL_COLUMNS, FtuxId::GOAL_ROWS, FtuxId::GOAL_REMOVEBLOCK}))
      .Press("Reset Grid Blocks FTUX", Forget({FtuxId::BLOCKS_DOT, FtuxId::BLOCKS_STONE, FtuxId::BLOCKS_STONE_CRACKED}))
      .Press("Reset Powerups FTUX", Forget({FtuxId::POWERUP_BOMB, FtuxId::POWERUP_FILL, FtuxId::POWERUP_TRASH}))
      .Press("Reset Gameplay FTUX", Forget({FtuxId::HOWTOPLAY_POPUP, FtuxId::SHAPE_ROTATE}));
});

// Does nothing when there is no player with lives.
const AllReminders livesFull([] {
  if (PlayerWithLives* player = PlayerWithLives::Instance())
    player->SendLivesFullNotification(TimeSpan::FromSeconds(5));
});
}  // namespace
}  // namespace Cubrix
