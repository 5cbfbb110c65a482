// What analytics hears of a level.

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "levels/LevelScene.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/MainController.h"
#include "play/PlayingLevel.h"
#include "play/board/WordRegion.h"
#include "play/difficulty/DifficultySettingManager.h"
#include "play/extrawords/ExtraWord.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "play/pears/WordStreak.h"
#include "player/Player.h"
#include "tracking/TrackerManager.h"
#include "tracking/WGTimelineTracker.h"

namespace {
// The daily challenge is asked about first, so it wins even if the title also reports an event
// level.
GameModeForTracking ModeForTracking() {
  if (LevelScene::isDaily) return GameModeForTracking::DailyChallenge;
  return App::Title().InEventLevel() ? GameModeForTracking::PuzzleChallenge : GameModeForTracking::LevelChallenge;
}

// Titles that know one language only are told apart by this one.
std::string LanguageForTracking() { return App::Title().SupportsSpanish() ? App::Title().GetCurrentLanguage() : "es"; }

// Has to be called while the level still counts as the current one. Pack progress starts at 0 and
// is reported from 1, so a progress of 4 is sent as level 5.
Json LevelProperties() {
  if (!PlayingLevel::InCategoryPack()) return Json::Object({{"Current Lvl", App::Title().GetLevelForTracking()}});
  return Json::Object({{"Category Level", CategoryPacksManager::GetPackProgress() + 1},
                       {"Category Level Pack", CategoryPacksManager::CurrentPackId()}});
}

std::string YesOrNo(bool value) { return value ? "True" : "False"; }
}  // namespace

// Shared by the start and the end event, so that both describe the extra words in the same way.
void MainController::AddExtraWordProperties(Json& event) {
  event.Set("Extra Words", YesOrNo(extraRequiredWordsUsed > 0));
  event.Set("Extra Words #", extraRequiredWordsUsed);
  // The flag alone is not enough: without a row of extra words on the board this is reported as
  // False.
  event.Set("Extra Words Post Purchase", YesOrNo(extraRequiredWordsPostPurchase && extraRequiredWordsUsed > 0));
  // This is more than a reading: if the chapter has no places yet, the call draws and stores them.
  event.Set("Extra Words Levels", static_cast<int>(GetExtraWordLevels().size()));
}

// Needs the loaded board, whose words it counts, and a gameLevel, from which the level word is
// taken. OnWordRegionLoaded calls it when both are there.
void MainController::TrackLevelStart() {
  Json event = LevelProperties();
  event.Set("Current Lvl Name", GetLevelWord());
  event.Set("Coin Balance", CurrencyController::GetBalance());
  event.Set("Total Words", WordRegion::Instance()->GetTotalAcceptableWords());
  event.Set("Daily Challenge", LevelScene::isDaily);
  AddExtraWordProperties(event);
  // Listeners write into the event itself, so they have to run before it is sent.
  onTrackStart.Run(event);
  App::Tracker().Track("Level Start", event);
  TrackLevelGenerationLevelStart();
}

void MainController::TrackLevelGenerationLevelStart() {
  WGTimelineTracker::LevelStarted(GetLevelWord(), gameLevel->answers, ModeForTracking(), LanguageForTracking());
}

// Builds the closing event from the counters, the pears and what the listeners add. OnComplete
// calls it before progress moves on, and after that the same calls would describe the next level.
void MainController::TrackLevelComplete() {
  Json event = LevelProperties();
  // Progress does not include this level yet, hence the 1: in a pack of 10, a progress of 9 gives
  // 10 >= 10, and the pack is reported as complete.
  if (PlayingLevel::InCategoryPack())
    event.Set("Category Level Pack Complete",
              CategoryPacksManager::GetPackProgress() + 1 >= CategoryPacksManager::GetPackSize());
  event.Set("Current Lvl Name", GetLevelWord());
  event.Set("Hints Used", counters.hintsUsed);
  event.Set("Hints Used Picker", counters.pickerHintsUsed);
  event.Set("Hints Used Mega", counters.megaHintsUsed);
  event.Set("Free Hints Used", counters.freeHintUsed);
  event.Set("Extra Words Found", counters.extraWordsFound);
  event.Set("Words Completed", counters.wordsCompleted);
  event.Set("Shuffles Used", counters.shufflesUsed);
  event.Set("Daily Challenge", LevelScene::isDaily);
  event.Set("Mode", PlayingLevel::InCategoryPack() ? "Categories" : "Progression");
  AddExtraWordProperties(event);

  int extraWordPears = ExtraWord::PearsFromExtra();
  // The sum of three sources: 4 pears from streaks, 3 from extra words and 2 for difficulty are
  // sent as 9.
  event.Set("League Points Earned",
            WordStreak::PearsFromStreak() + extraWordPears + DifficultySettingManager::PearsFromDifficulty());
  event.Set("Largest Word Streak", WordStreak::HighestStreak());
  event.Set("Trial Hints Used", counters.trialHintsUsed);
  event.Set("Hints Used Struggle", counters.struggleHintsUsed);
  event.Set("Struggle Hint Provided", counters.struggleHintProvided);
  if (App::Title().SupportsExtraWordsList()) {
    event.Set("League Points Extra Words Earned", extraWordPears);
    event.Set("Extra Words List Viewed", ExtraWord::HasViewedWordList());
  }

  onTrackEnd.Run(event);
  // Set after the listeners have run, so it replaces a value of that name from them. The daily
  // challenge carries none, as IsHard judges by the player level.
  if (!LevelScene::isDaily) event.Set("Hard", IsHard());
  App::Tracker().Track("Level Complete", event);
  TrackStreakPears();
}

// The pears were given during the level; the multiplier, where there is one, reports them itself.
void MainController::TrackStreakPears() {
  // The bonuses are added up again here so that the reported amount matches its breakdown. With 10
  // pears from streaks on a challenging level and 4 from the ticket, the amount is 10 + 10 + 4 =
  // 24. Without a ticket or a challenge its entry is left out.
  int pears = WordStreak::PearsFromStreak(), ticketPears = WordStreak::PearsFromStreakSub();
  if (GoldenMultiplierManager::IsAvailable() || pears < 1) return;
  Json properties = Json::Object({{"Base Reward", pears}});
  int amount = pears;
  if (gameLevel->isChallengingLevel) {
    amount += pears;
    properties.Set("Challenge Bonus", pears);
  }
  if (ticketPears > 0) {
    amount += ticketPears;
    properties.Set("Golden Ticket Bonus", ticketPears);
  }
  // Listeners can add to the breakdown, but the amount is already fixed and is not passed to them.
  WordStreak::Instance()->onTrackPears.Run(properties);
  Player::TrackNonCoinReward("Gameplay", "streak_" + std::to_string(WordStreak::HighestStreak()), "Golden Currency",
                             std::to_string(amount), properties);
}
