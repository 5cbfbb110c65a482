#include "play/pears/WordStreak.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "engine/app/Application.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "play/pears/GoldenPearsEffectController.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "tracking/TrackingComponent.h"

namespace {
int OfLevel(int GameLevel::*value) {
  WordRegion* board = WordRegion::Instance();
  return WordStreak::Instance() && board && board->GetLevel() ? board->GetLevel().get()->*value : 0;
}
}  // namespace

int WordStreak::CurrentStreak() { return Instance() ? Instance()->currentStreak : 0; }
int WordStreak::HighestStreak() { return OfLevel(&GameLevel::highestWordStreak); }
int WordStreak::PearsFromStreak() { return OfLevel(&GameLevel::goldenPearsStreaks); }
int WordStreak::PearsFromStreakSub() { return OfLevel(&GameLevel::goldenPearsStreaksSubBonus); }

void WordStreak::Start() {
  Application::paused.Add(this, &WordStreak::OnPaused);
  WordRegion* board = WordRegion::Instance();
  if (!board) return;
  board->onLevelLoaded.Add(this, &WordStreak::OnLevelLoaded);
  board->onValidWordSubmitted.Add(this, &WordStreak::OnValidWordSubmitted);
  board->onInvalidWordSubmitted.Add(this, &WordStreak::OnInvalidWordSubmitted);
  if (MainController* controller = MainController::Instance())
    controller->onLevelComplete.Add(this, &WordStreak::OnLevelComplete);
}

void WordStreak::OnLevelLoaded() {
  level = WordRegion::Instance()->GetLevel();
  if (GoldenMultiplierManager::IsAvailable()) NotificationCenter::PostNotification(this, "OnWordStreakUpdated");
  if (IsSavedByPet()) RestoreSaved();
}

void WordStreak::OnValidWordSubmitted(std::string, bool isExtra) {
  if (isExtra || !level) return;
  currentStreak++;
  if (currentStreak == 1) return StopBorderEffects();
  PlayBorderEffects(false);
  level->highestWordStreak = std::max(level->highestWordStreak, currentStreak);
  PlayerProperties& properties = App::Player().Properties();
  if (currentStreak > properties.lifetimeLargestStreak) {
    properties.lifetimeLargestStreak = currentStreak;
    properties.Save();
  }
  Pay(PearsFor(currentStreak));
  onStreak.Run(currentStreak);
}

void WordStreak::Pay(int pears) {
  level->goldenPearsStreaks += pears;
  // The multiplier pays at the end of the level.
  if (GoldenMultiplierManager::IsAvailable()) {
    GoldenMultiplierManager::Instance()->CurrentLevelWordStreaked(level->goldenPearsStreaks);
    NotificationCenter::PostNotification(this, "OnWordStreakUpdated");
    return;
  }
  level->goldenPearsStreaksSubBonus += App::Title().ExtraPears(pears);
  GoldenPearsManager::AwardPear(pears, "Gameplay",
                                {.skipTrack = true, .subSource = "streak_" + std::to_string(currentStreak)});
  // A harder level pays as much again at its end.
  if (level->isChallengingLevel) level->goldenPearsExtraDifficulty += pears;
}

void WordStreak::OnInvalidWordSubmitted() {
  StopBorderEffects();
  if (currentStreak > 0 && IsSavedByPet())
    onStreakSaved.Run();
  else
    ResetStreak();
}

// The light would lie around the window that comes now.
void WordStreak::OnLevelComplete() {
  ResetStreak();
  if (auto* effects = GoldenPearsEffectController::Instance()) effects->FadeEffects();
}

bool WordStreak::IsSavedByPet() {
  bool saved = false;
  if (level && level->highestWordStreak > 0) onStreakEnds.Run(saved);
  return saved;
}

void WordStreak::RestoreSaved() {
  currentStreak = level->highestWordStreak;
  onStreakSaved.Run();
}

// Players could look words up outside of the game. Leaving for an advert or a purchase is fine, but one that greets
// them on their return excuses nothing.
void WordStreak::OnPaused(bool paused) {
  bool wasAway = TrackingComponent::LastIntent() == TrackingComponent::AppPauseIntent::None;
  if (!paused && wasAway && !InAppPurchasesManager::inPurchaseIntent) CallLater("OnReturned", 1);
}

void WordStreak::OnReturned() {
  StopBorderEffects();
  if (currentStreak > 0 && IsSavedByPet()) return RestoreSaved();
  ResetStreak();
  onStreakLeft.Run();
}

void WordStreak::PlayBorderEffects(bool restoreEffects) {
  auto* effects = GoldenPearsEffectController::Instance();
  if (effects && (currentStreak > 1 || !restoreEffects)) effects->PlayEffects(currentStreak);
}

void WordStreak::StopBorderEffects() {
  if (auto* effects = GoldenPearsEffectController::Instance()) effects->StopEffects();
}

void WordStreak::Describe(Members<WordStreak>& m) { m.handler("OnReturned", &WordStreak::OnReturned); }
REGISTER(WordStreak, Component);
