/*
 * Turns taps on letters into a selection, and the selection into a turn. ClickTile chooses or
 * drops a tile, every change ends in CheckWord, which shows the submit button while the run
 * accepts the word, and submitting hands the places to the run and its steps to PlayOut. The order
 * of currentSelectedTiles is the order of the word.
 */
#include "titles/critterly/board/CRVGameUIController.h"

#include "audio/WGSoundController.h"
#include "engine/motion/Moves.h"
#include "engine/values/Random.h"
#include "titles/critterly/autopilot/LetterFinger.h"
#include "titles/critterly/lessons/CritterlyFTUXDemoWindow.h"
#include "titles/critterly/windows/CRVHintPickerPopup.h"

namespace Critterly {
void CRVGameUIController::ClickTile(CRVLetterTile* tile) {
  if (IsBusy()) return;
  // An open picker gets the tap before the tile is asked whether it can be selected, so it also
  // hears of tiles that can't.
  if (CRVHintPickerPopup* picker = CRVHintPickerPopup::Showing()) return picker->DoPowerupPreview(tile);
  if (!tile->IsSelectable()) return;
  if (tile->Selected()) {
    WGSoundController::Play(ButtonClip::Default, 0.3f, 0.2f);
    return DeselectTile(tile);
  }
  WGSoundController::Play(ButtonClip::Default, Random::Shared().Range(0.8f, 0.9f), 0.4f);
  SelectTile(tile);
}

void CRVGameUIController::SelectTile(CRVLetterTile* tile) {
  if (std::ssize(currentSelectedTiles) >= CRVGameMode::MAX_LETTERS) return;
  // During a lesson the demo window decides whether this tile may come next. One that it refuses
  // shakes and isn't added.
  if (inFTUX && !CritterlyFTUXDemoWindow::Proceed(tile->object)) return tile->Shake();
  currentSelectedTiles.emplace_back(tile);
  Show(*tile, true);
  CheckWord();
}

void CRVGameUIController::Show(CRVLetterTile& tile, bool selected) {
  tile.ToggleSelection(selected);
  if (selected)
    myDisplay->AddingTile(&tile);
  else
    myDisplay->RemovingTile(&tile);
}

void CRVGameUIController::DeselectTile(CRVLetterTile* tile) {
  if (IsBusy()) return;
  if (inFTUX) return tile->Shake();
  auto found = std::ranges::find(currentSelectedTiles, tile, &Ref<CRVLetterTile>::get);
  if (found == currentSelectedTiles.end()) return;
  // Dropping a tile also drops those chosen after it, so what remains is still the beginning of
  // the word.
  DeselectFrom(static_cast<size_t>(found - currentSelectedTiles.begin()));
}

// The last one first.
Routine CRVGameUIController::DeselectFrom(size_t index) {
  // With four letters chosen and the second tapped, index is 1: the fourth, third and second go,
  // with two pauses of 0.035 seconds between them. The board is busy meanwhile, so no tap can
  // change the list under the loop.
  processingPetAnimation = true;
  submitButton->object->SetActive(false);
  while (currentSelectedTiles.size() > index) {
    Ref<CRVLetterTile> tile = currentSelectedTiles.back();
    currentSelectedTiles.pop_back();
    Show(*tile, false);
    if (currentSelectedTiles.size() > index) co_await Seconds{0.035f};
  }
  processingPetAnimation = false;
  CheckWord();
}

void CRVGameUIController::DeselectAllTiles() {
  // Unlike DeselectFrom this is done when it returns, so helpers can go on with an empty
  // selection.
  for (const auto& tile : currentSelectedTiles)
    if (tile) Show(*tile, false);
  currentSelectedTiles.clear();
  CheckWord();
}

// Rows are looked up afresh each time because they shift when letters below are taken. A tile that
// is in no column adds nothing.
std::vector<TileAt> CRVGameUIController::Places() const {
  std::vector<TileAt> places;
  for (const auto& tile : currentSelectedTiles)
    for (int i = 0; i < std::ssize(currentColumns); i++)
      if (int row = currentColumns[static_cast<size_t>(i)]->RowOf(tile.get()); row >= 0) places.push_back({i, row});
  return places;
}

// The button comes with a little hop, so that the eye finds it.
void CRVGameUIController::CheckWord() {
  const bool isWord = Run().CanPlay(Places());
  // The hop is only for a button that was hidden. When one word grows into another it stays still.
  if (isWord && !submitButton->object->IsActive()) {
    submitButton->transform().SetLocalScale(0.7f);
    ScaleTo(submitButton, 1, 0.2f).Ease(Ease::BackOut);
  }
  submitButton->object->SetActive(isWord);
}

void CRVGameUIController::OnSubmitButtonClicked() {
  if (IsBusy()) return;
  std::vector<TurnStep> steps = Run().Submit(Places(), inFTUX);
  if (steps.empty()) return;
  // This has to be read before the steps are moved into PlayOut. The level is completed here, not
  // at the end of the animation.
  if (steps.back().kind == TurnStep::Won) MoveOn();
  submitButton->object->SetActive(false);
  PlayOut(std::move(steps));
  if (inFTUX) CritterlyFTUXDemoWindow::Proceed(nullptr);
}

bool CRVGameUIController::Swipe(const std::string& word) { return LetterFinger::Spell(LetterFinger::Find(word)); }
}  // namespace Critterly
