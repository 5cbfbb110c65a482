/*
 * Runs the three helpers: new letters, a new column and a word hint. Each passes StartPowerup,
 * pays through Use, lets the run change or choose, saves, and only then touches the tiles. The
 * first two play out as routines that keep the board busy until FinishPowerup, while the hint
 * selects its tiles at once.
 */
#include "titles/critterly/board/CRVGameUIController.h"

#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "economy/CurrencyController.h"
#include "economy/store/WGStoreProxy.h"

namespace Critterly {
// What helpers cost and what they change is stored before anything moves.
bool CRVGameUIController::StartPowerup(Powerup type) {
  if (IsBusy() || inFTUX) return false;
  if (CurrencyController::GetBalance() < CRVLevelRun::CostOf(type)) {
    WGStoreProxy::OfferCoins(CRVLevelRun::PurchasePointOf(type));
    return false;
  }
  // The selection goes for every helper that gets this far, so a caller that needs it must copy it
  // before.
  DeselectAllTiles();
  return true;
}

void CRVGameUIController::TellPowerup() {
  NotificationCenter::PostNotification(this, "OnHintUsed");
  WGSoundController::Play(GeneralClip::UseHint);
}

// Other letters may still spell nothing.
void CRVGameUIController::FinishPowerup() {
  processingPetAnimation = false;
  if (!Run().HasWords()) OnGameEnded(LoseCondition::NoMoreWords);
  DoPlayerTurnComplete();
}

void CRVGameUIController::OnRefreshHintClicked() {
  if (!StartPowerup(Powerup::Shuffle) || !Run().Use(Powerup::Shuffle)) return;
  std::vector<TileAt> changed = Run().Shuffle();
  Run().SaveGame();
  TellPowerup();
  RefreshHint(std::move(changed));
}

// The list is taken by value because the routine goes on after its caller has returned.
Routine CRVGameUIController::RefreshHint(std::vector<TileAt> changed) {
  processingPetAnimation = true;
  for (TileAt tile : changed)
    TileAtPlace(tile)->SwapChar(
        Run().currentLeveldata.colData[static_cast<size_t>(tile.column)].letterData[static_cast<size_t>(tile.row)]);
  co_await Seconds{0.5f};
  FinishPowerup();
}

void CRVGameUIController::OnAddColumnClicked() {
  // Room is checked first, so a full board neither offers coins nor drops the selection.
  if (!Run().HasRoomForColumn() || !StartPowerup(Powerup::NewColumn) || !Run().Use(Powerup::NewColumn)) return;
  const size_t before = Run().currentLeveldata.colData.size();
  const int place = Run().AddColumn();
  Run().SaveGame();
  TellPowerup();
  // An unchanged count means that the run replaced a column: five before and five after is a
  // replacement, six is an addition.
  AddColumnHint(place, Run().currentLeveldata.colData.size() == before);
}

Routine CRVGameUIController::AddColumnHint(int place, bool replaces) {
  processingPetAnimation = true;
  if (replaces) {
    // The old column must leave the list before the new one is inserted, or the places after it
    // would no longer match those of the run.
    currentColumns[static_cast<size_t>(place)]->object->Destroy();
    currentColumns.erase(currentColumns.begin() + place);
  }
  AddNewCol(place);
  Recalculate();
  co_await AddLettersToColumn(place);
  co_await Seconds{currentColumns[static_cast<size_t>(place)]->LongestFall()};
  FinishPowerup();
}

// The word is left selected, for the player to send. Letters that were chosen already are used first.
void CRVGameUIController::OnHintClicked() {
  // The button is active only while the chosen letters can be played, and then no hint is needed.
  if (submitButton->object->IsActive()) return;
  const std::vector<TileAt> chosen = Places();
  if (!StartPowerup(Powerup::Hint)) return;
  auto word = Run().FindHint(chosen);
  // The word is looked for before paying, so a board without a hint costs nothing.
  if (!word || !Run().Use(Powerup::Hint)) return;
  Run().SaveGame();
  TellPowerup();
  // Chosen tiles may come up again among the free ones. That does no harm, since a tile is skipped
  // once it is selected.
  std::vector<TileAt> free = chosen;
  for (TileAt tile : Run().FreeTiles()) free.push_back(tile);
  for (char letter : *word)
    for (TileAt tile : free)
      if (CRVLetterTile* found = TileAtPlace(tile); !found->Selected() && Run().Word({tile})[0] == letter) {
        SelectTile(found);
        break;
      }
  DoPlayerTurnComplete();
}
}  // namespace Critterly
