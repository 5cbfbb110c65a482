/*
 * Plays out on the screen what the run has already decided, and handles the end of a level.
 * PlayOut walks through the steps of a turn in order, waiting where one must be seen before the
 * next, and keeps the board busy meanwhile. A win leads to Win and a loss to OnGameEnded; from
 * there the player goes on, pays for pets or starts again. Since the run is ahead of the screen,
 * places in a step only fit if the steps before it have been shown.
 */
#include "titles/critterly/board/CRVGameUIController.h"

#include "audio/WGSoundController.h"
#include "engine/motion/Fades.h"
#include "services/adverts/AdsUIController.h"
#include "titles/critterly/windows/CRVGameOverPopup.h"
#include "ui/windows/WGWindowManager.h"

namespace Critterly {
Routine CRVGameUIController::PlayOut(std::vector<TurnStep> steps) {
  processingPetAnimation = true;
  const auto count = [&](TurnStep::Kind kind) { return std::ranges::count(steps, kind, &TurnStep::kind); };
  // A turn that also brings a pet home leaves out the sound for the word.
  if (count(TurnStep::Cleared) > 0 && count(TurnStep::Captured) == 0) WGSoundController::Play(GeneralClip::WordFound);
  int rescued = 0;
  bool fly = false, landed = false;
  for (size_t i = 0; i < steps.size(); i++) {
    const TurnStep& step = steps[i];
    switch (step.kind) {
      case TurnStep::Cleared:
        Clear(step);
        co_await Seconds{0.2f};
        // The rest fall only after the cleared letters have had a moment to go.
        for (auto& column : currentColumns) column->RefreshTiles();
        break;
      case TurnStep::Captured:
        // The first pet of the turn gets 0, the second 1, and so on.
        co_await Capture(step, rescued);
        rescued++;
        break;
      case TurnStep::CarriedOff:
        // The pause comes once, before the first one is carried off, however many follow.
        if (!std::exchange(fly, true)) co_await Seconds{0.25f};
        co_await CarryOff(step);
        break;
      case TurnStep::Refilled:
        co_await AddLettersToColumn(step.column);
        landed = true;
        break;
      case TurnStep::Arrived:
        co_await Seconds{0.02f};
        currentColumns[static_cast<size_t>(step.column)]->AddPet(*CRVPet, step.pet, resizer->CurrentTileSize());
        landed = true;
        break;
      case TurnStep::Won:
        Win();
        // The busy flag stays set on purpose of this return: after a win the board takes no more
        // taps until Init builds it anew.
        co_return;
      case TurnStep::Lost:
        OnGameEnded(step.reason);
        // The board stays busy here. BringBackPets starts another PlayOut, and that one clears the
        // flag at its end. After other losses the loop runs on and the flag is cleared below.
        if (step.reason == LoseCondition::PetEscaped) co_return;  // the turn waits for them
        break;
    }
  }
  // New ones are on their places before the next word.
  if (landed && !inFTUX) {
    float longest = 0;
    for (auto& column : currentColumns) longest = std::max(longest, column->LongestFall());
    co_await Seconds{longest};
  }
  // Only now is the end of the refill announced, when the last new tiles have been shown.
  UpdateTileRefillStatus();
  processingPetAnimation = false;
  DoPlayerTurnComplete();
}

void CRVGameUIController::Clear(const TurnStep& step) {
  // Webs are looked up while the columns are still whole. Once letters are taken, the same rows
  // would mean other tiles.
  for (TileAt freed : step.freed) TileAtPlace(freed)->LoseWeb();
  myDisplay->DeselectAllTiles();
  currentSelectedTiles.clear();
  std::vector<TileAt> fromTop = step.tiles;
  // Taking a letter lowers the rows above it. If rows 1 and 3 of a column go, taking 1 first would
  // turn 3 into 2, so the highest goes first.
  std::ranges::sort(fromTop, std::greater(), &TileAt::row);
  for (TileAt gone : fromTop) currentColumns[static_cast<size_t>(gone.column)]->TakeLetter(gone.row)->HideTile();
}

// Each one sounds a little higher than those `before`.
Routine CRVGameUIController::Capture(const TurnStep& step, int before) {
  Ref<CRVPetTile> pet = currentColumns[static_cast<size_t>(step.column)]->TakePet();
  if (!pet) co_return;
  // A fall still running would go on moving the pet towards its height in the column, against the
  // flight.
  pet->object->Get<CRVGameTile>()->Stop();
  pet->object->SetParent(petAnimationTransform.get());
  FadeTo(progressCG, 1, 0.3f);  // the first lesson hides the house until somebody comes home
  co_await pet->AnimateCapture(petEscapeTransform, levelProgressObject->transform.Position().xy(), before);
  // The count rises only after the flight, so the bar moves when the pet gets there.
  petsShown++;
  UpdateProgressUI(false);
  // The pet may have been destroyed during the wait, hence the second check.
  if (pet) pet->object->Destroy();
}

Routine CRVGameUIController::CarryOff(const TurnStep& step) {
  CRVGameColumn& column = *currentColumns[static_cast<size_t>(step.column)];
  Ref<CRVLetterTile> balloon = column.TakeLetter(step.tiles.front().row);
  const float above = petEscapeTransform->transform.LocalPosition().y + 1600;
  // Without a pet the letter flies off alone, to 1600 above the escape point.
  if (step.pet == CritterType::None) {
    balloon->object->SetParent(petAnimationTransform.get());
    co_await balloon->FlyAway(above);
    co_return;
  }
  Ref<CRVPetTile> pet = column.TakePet();
  pet->object->Get<CRVGameTile>()->Stop();
  pet->object->SetParent(petAnimationTransform.get());
  // As a child of the pet the balloon travels with it, so one flight moves both, and it goes when
  // the pet is destroyed.
  balloon->object->SetParent(pet->object);
  balloon->object->SetSiblingIndex(0);
  co_await pet->FlyAway(petEscapeTransform);
  if (pet) pet->object->Destroy();
}

Routine CRVGameUIController::Win() {
  isPlaying = false;
  for (auto& column : currentColumns) {
    if (CRVPetTile* pet = column->GetPetTile()) FadeTo(pet->object->GetOrAdd<CanvasGroup>(), 0, 0.3f);
  }
  co_await Seconds{0.4f};
  WGWindowManager::Instance()->ShowPaneMonolith("CRVLevelClear", false);  // also below the store
}

void CRVGameUIController::OnGameEnded(LoseCondition reason) {
  isPlaying = false;
  CRVGameOverPopup::Open(reason);
}

void CRVGameUIController::ResumePlay() { isPlaying = true; }

bool CRVGameUIController::BringBackPets() {
  std::vector<TurnStep> steps = Run().PayForPets();
  // Pets still on the escaped list mean that the payment failed. Play then stays stopped and
  // nothing is shown.
  if (!Run().petsEscapedList.empty()) return false;
  isPlaying = true;
  PlayOut(std::move(steps));
  return true;
}

// Until the scene has gone nothing may be tapped there: its letters are no longer those of the run.
void CRVGameUIController::RestartLevel() {
  initilizing = true;
  Run().RestartLevel();
  CRVLevelRun::LoadGame(CRVLevelRun::currentMode);
}

void CRVGameUIController::SkipFTUX() {
  Run().SkipLevel();
  WinAfter(true);
}

void CRVGameUIController::WinAfter(bool won) {
  // No flight has counted these pets, so the number is taken straight from the run.
  petsShown = Run().PetsCaptured();
  UpdateProgressUI(false);
  if (!won) return;
  MoveOn();
  // Running routines must stop before Win starts its own, or it would be stopped with them. The
  // busy flag is then set again, whatever the stopped ones left behind.
  StopRoutines();
  processingPetAnimation = true;
  Win();
}

// A daily challenge leaves the player's level alone.
void CRVGameUIController::MoveOn() {
  if (CRVLevelRun::currentMode == CritterlyGameMode::ChapterMode) Complete();
}

void CRVGameUIController::GoOn(bool) {
  AdsUIController::ShowInterstitial(InterstitialContext::OnLevelComplete);
  CRVLevelRun::LoadGame(CRVLevelRun::currentMode);
}
}  // namespace Critterly
