/*
 * Runs a daily level from its start to its end and keeps the progress bar in step with the
 * manager's current level. Start hides the bar and stops if the scene plays another kind of level;
 * otherwise it places the stars, draws the bar and has the board load. The board reports back
 * through OnWordRegionLoaded, which readies the wheel. Points and stars live in the manager, so
 * the bar is redrawn from there at each update. OnComplete records the result and shows the end
 * window after a pause.
 */
#include "daily/challenge/WGDailyChallengeMainController.h"

#include "core/app/App.h"
#include "core/time/Timer.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "daily/goals/WGChallengeController.h"
#include "engine/motion/Moves.h"
#include "events/WordGameEventsController.h"
#include "levels/LevelScene.h"
#include "play/board/WordRegion.h"
#include "play/wheel/Pan.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "services/reminders/WGGenericNotificationsManager.h"
#include "ui/windows/WGMessagePopup.h"

using Helper = WGDailyChallengeManagerHelper;

WGDailyChallengeMainController* WGDailyChallengeMainController::SpecificInstance() {
  // The cast gives null when another kind of controller runs the scene or there is none, so
  // callers must check the result.
  return dynamic_cast<WGDailyChallengeMainController*>(MainController::Instance());
}

void WGDailyChallengeMainController::Start() {
  bool plays = LevelScene::isDaily;
  progressBarGroup->SetActive(plays);
  if (!plays) return;
  gameLevel = WGDailyChallengeManager::Instance()->CurrentLevel().gameLevel;
  ShowPearCounter();
  chapterNameText->object->SetActive(false);
  SetLevelName(
      Helper::MorningChallengeAvailableNow() ? Helper::GetLocMorningChallenge() : Helper::GetLocEveningChallenge(),
      true);
  // The markers come first, because the update after them hands the number of stars won to the
  // same group.
  PlaceStars();
  UpdateProgressBar(0);
  // An empty word marks a level that could not be loaded. The board must not be started with it,
  // so the player is led back to the lobby.
  if (gameLevel->word.empty()) return FailedLoadingLevelData();
  WordRegion& board = *WordRegion::Instance();
  // Added before Load, so the wheel is enabled even if the board finishes loading at once.
  board.onLevelLoadComplete.Add(Pan::Instance(), &Pan::EnablePan);
  board.Load(gameLevel, Action(this, &WGDailyChallengeMainController::OnWordRegionLoaded));
}

void WGDailyChallengeMainController::PlaceStars() {
  float width = progressBarGroup->transform.Size().x;
  const auto& thresholds = WGDailyChallengeManager::Instance()->Econ().challengeDefinition.starThresholds;
  // Stops at the shorter of the two, so extra thresholds get no star and missing ones are not
  // read.
  for (size_t i = 0; i < std::min<size_t>(thresholds.size(), WGDailyChallengeManager::requiredStars); i++) {
    SceneObject* star = starMarker->Instantiate(starGroup->object, true);
    // Thresholds are percentages of the bar, and positions count from its middle: on a width of
    // 400, a threshold of 75 gives 400 * (0.75 - 0.5) = 100, and 50 gives 0.
    star->transform.SetAnchoredPosition({width * (static_cast<float>(thresholds[i]) / 100 - 0.5f), 0});
  }
}

void WGDailyChallengeMainController::OnWordRegionLoaded() {
  auto& level = WGDailyChallengeManager::Instance()->CurrentLevel();
  // Points are earned by finding words, so a board without a found word starts from zero, and the
  // bar is drawn again to match.
  if (WordRegion::Instance()->GetCompletedWords().empty() && level.points > 0) {
    Log::Warning("Catching attempted exploit and shutting it down");
    level.points = 0;
    UpdateProgressBar(0);
  }
  Pan::Instance()->Load(*gameLevel);
  TrackLevelGenerationLevelStart();
  if (auto* events = WordGameEventsController::Instance()) events->OnDailyChallengeInit();
}

// The base class counts everything. Hints and picker hints are also added to the level and to the
// player's lifetime total, and both are saved at once; other counters stop at the check.
void WGDailyChallengeMainController::Count(int LevelCounters::*counter, int more) {
  MainController::Count(counter, more);
  bool hint = counter == &LevelCounters::hintsUsed, picker = counter == &LevelCounters::pickerHintsUsed;
  if (!hint && !picker) return;
  auto& level = WGDailyChallengeManager::Instance()->CurrentLevel();
  (hint ? level.regularHintsUsed : level.pickerHintsUsed) += more;
  level.Save();
  App::Player().Properties().lifetimeDCHints += more;
  App::Player().Properties().Save();
}

// At most one star each time, so that each can be seen.
void WGDailyChallengeMainController::UpdateProgressBar(float delay) {
  WGDailyChallengeManager& manager = *WGDailyChallengeManager::Instance();
  // The star is taken before the bar and the stars are drawn, so both already show it.
  if (manager.HasNextStar()) manager.HandleStarProgress();
  // The progress is used as a fraction: 0.25 on a width of 400 makes the bar 100 wide.
  float width = progressBarGroup->transform.Size().x * manager.GetProgressPercentage();
  SizeTo(progressBar, {width, progressBar->transform.SizeDelta().y}, 0.3f).Delay(delay);
  starGroup->Setup(manager.CurrentLevel().stars);
}

SceneObject* WGDailyChallengeMainController::NextStar() const {
  const auto& stars = starGroup->object->Children();
  auto next = static_cast<size_t>(WGDailyChallengeManager::Instance()->CurrentLevel().progressDefinitionsIndex);
  // Once the last star is won, the index may point past the end, so it is held at the last star:
  // with three stars, index 3 gives the star at 2.
  return stars.empty() ? nullptr : stars[std::min(next, stars.size() - 1)];
}

// All is saved before anything is shown.
void WGDailyChallengeMainController::OnComplete() {
  if (isGameComplete) return;
  // Set before the callbacks run, so that a call coming back from one of them returns at once.
  // OnLevelClearClosed also reads it to choose the scene.
  isGameComplete = true;
  onLevelComplete.Run();
  completed.Run();
  WGDailyChallengeManager::Instance()->OnChallengeCompleted();
  if (auto* goals = WGChallengeController::Instance()) goals->OnDailyChallengeComplete();
  if (auto* events = WordGameEventsController::Instance()) events->OnDailyChallengeLevelComplete();
  if (Helper::MorningChallengeAvailableNow()) WGGenericNotificationsManager::CancelDailyChallengeNotification();
  // Leaves the finished board in view for 1.75 seconds. The results have been handed on by then,
  // so this delay holds back the display alone.
  Timer::Schedule(this, 1.75f, [this] {
    App::Title().ShowDailyChallengeComplete();
    progressBarGroup->SetActive(false);
  });
}

void WGDailyChallengeMainController::OnLevelClearClosed() {
  // A level left unfinished loads the game scene again instead of going to the lobby.
  App::Title().LoadScene(isGameComplete ? SceneType::Lobby : SceneType::Game, false);
  AdsUIController::ShowInterstitial(InterstitialContext::OnLevelComplete);
}

void WGDailyChallengeMainController::FailedLoadingLevelData() {
  App::Title().LoadScene(SceneType::Lobby, false);
  WGMessagePopup::Show({.title = Localization::Localize("unavailable_upper", "UNAVAILABLE"),
                        .text = Localization::Localize("daily_challenge_unavailable",
                                                       "Sorry, Daily Challenge is not available. Please try again."),
                        .answers = {{Localization::Localize("ok_upper", "OK")}}});
}

void WGDailyChallengeMainController::Describe(Members<WGDailyChallengeMainController>& m) {
  using C = WGDailyChallengeMainController;
  m.field("progressBarGroup", &C::progressBarGroup)
      .field("progressBar", &C::progressBar)
      .field("starMarker", &C::starMarker)
      .field("starGroup", &C::starGroup);
}
REGISTER(WGDailyChallengeMainController, MainController);
