/*
 * Lays a puzzle piece on a letter of one row and moves it along until the word is spelled or no
 * covered letter is left ahead of it. UpdatePuzzleCollectionUI restores or chooses the row and
 * listens to the board; after that the board's callbacks and Update lead to MoveOn, Lose or the
 * catch. Word and letter are stored, so the piece can be put back when the level is opened again.
 * A catch counts at once through Collect, while the handler's OnPuzzlePieceCollected waits until
 * Fly has ended in Land.
 */
#include "events/puzzle/PuzzleCollectionUIController.h"

#include "audio/WGSoundController.h"
#include "collections/pets/QLRPetsManagerGameplay.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Stored.h"
#include "engine/values/Random.h"
#include "play/board/WordRegion.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/tooltips/PaneDynamicPlacementManager.h"

namespace {
constexpr const char* wordKey = "puzzle_word";  // of its row; empty once it is caught or lost
constexpr Stored<int> letterIndex{"puzzle_letter_index"};
// True until the first catch of a run; ResetUIProgress brings the lesson back for the next.
constexpr Stored<bool> isFTUX{"pzl_ftux", true};

Cell& CellOf(const LineWord& row) {
  // The stored index may not fit the row: FirstHiddenCell can give a negative number, which
  // becomes the first cell. The row needs at least one cell.
  return *row.cells[static_cast<size_t>(std::clamp(int(letterIndex), 0, static_cast<int>(row.cells.size()) - 1))];
}
// It may still be hopping.
void Hand(SceneObject* piece, SceneObject* to) {
  Tweens::Kill(piece);
  piece->SetParent(to);
}
}  // namespace

void PuzzleCollectionUIController::ResetUIProgress() {
  for (const char* key : {wordKey, "puzzle_letter_index", "pzl_ftux"}) Store::Delete(key);
}

LineWord* PuzzleCollectionUIController::Row() {
  WordRegion* board = WordRegion::Instance();
  return board ? board->FindLine(Store::GetText(wordKey)) : nullptr;
}

// Gives -1 without a board or when no row has the stored word.
int PuzzleCollectionUIController::GetPuzzleWordIndex() {
  const LineWord* row = Row();
  if (!row) return -1;
  const auto& lines = WordRegion::Instance()->GetLines();
  return static_cast<int>(std::ranges::find(lines, row, &Ref<LineWord>::get) - lines.begin());
}

LineWord* PuzzleCollectionUIController::ChooseRow() const {
  WordRegion& board = *WordRegion::Instance();
  std::vector<LineWord*> free;
  for (int index : board.GetAvailableLineIndices()) {
    LineWord* row = board.GetLines()[static_cast<size_t>(index)].get();
    if (!row->isShown) free.push_back(row);
  }
  // Only rows that are available and not yet shown take part; without one there is no piece for
  // now.
  return free.empty() ? nullptr : free[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(free.size())))];
}

void PuzzleCollectionUIController::UpdatePuzzleCollectionUI(PuzzleCollectionHandler& handler) {
  event = &handler;
  // Clears what an earlier call put up, so that two pieces never lie on the board.
  Remove();
  bool hadOne = event->IsSolvingInProgress();
  // This level's piece was already caught or lost, and it does not get a second one.
  if (hadOne && Store::GetText(wordKey).empty()) return;
  LineWord* row = hadOne ? Row() : nullptr;
  if (!row) {  // also when the player has changed the language, and with it the words
    row = ChooseRow();
    if (!row) return;
    Store::SetText(wordKey, row->answer);
    letterIndex = row->FirstHiddenCell();
    // Saved only once a row is found, so without one the piece stays due.
    event->SaveEventProgress();
  }
  if (auto* pets = QLRPetsManager::Instance()) {
    pets->levelTracking.hasMovingObject = true;
    pets->levelTracking.Save();
  }
  WordRegion& board = *WordRegion::Instance();
  board.onValidWordSubmitted.Add(this, &PuzzleCollectionUIController::OnValidWordSubmitted);
  board.onWordHinted.Add(this, &PuzzleCollectionUIController::OnWordHinted);
  board.onWordFoundAction.Add(this, &PuzzleCollectionUIController::OnWordFound);
  ShowPuzzlePiece(*row);
  if (isFTUX) CallLater("ShowTooltip", 0.6f);
}

void PuzzleCollectionUIController::ShowPuzzlePiece(LineWord& row) {
  mark = markPattern->Instantiate(row.object, true);
  mark->SetSiblingIndex(0);  // behind the letters
  piece = piecePattern->Instantiate(CellOf(row).object, true);
  Settle(row);
}

void PuzzleCollectionUIController::Settle(const LineWord& row) {
  if (!row.isStarred) return;
  for (auto& cell : row.cells)
    if (!cell->isShown) cell->ShowStarred();
  // The piece takes the place of the star on its own cell. When it is gone, as in Lose, that cell
  // keeps its star.
  if (piece) CellOf(row).HideStarred();
}

void PuzzleCollectionUIController::ShowTooltip() {
  // Checked again, because the piece may have been caught or lost during the 0.6 seconds before
  // this runs.
  auto* places = piece && Row() ? PaneDynamicPlacementManager::Instance() : nullptr;
  if (auto* tooltip = places ? places->PlaceGameObject<DynamicToolTip>() : nullptr)
    tooltip->ShowToolTip(piece->Parent(),
                         Localization::Localize("puzzle_piece_lesson", "Spell this word to catch the piece!"),
                         {.above = WordRegion::Instance()->HasRowAbove(*Row()), .displayDuration = 3, .isTrue = [] {
                            return bool(Row());
                          }});
}

// More than a question: when the event is over it also takes the piece and its mark off the board.
bool PuzzleCollectionUIController::IsOver() {
  if (event && !event->IsOver()) return false;
  Remove();
  return true;
}

// However its word was completed.
void PuzzleCollectionUIController::OnValidWordSubmitted(std::string word, bool isExtra) {
  LineWord* row = Row();
  if (isExtra || !row || row->answer != word || IsOver()) return;
  // Counted before the flight, so leaving the level meanwhile does not cost the piece.
  event->Collect();
  Store::SetText(wordKey, "");
  isFTUX = false;
  if (!piece) piece = piecePattern->Instantiate(CellOf(*row).object, true);  // a pet still had it
  Fly();
}

// While a pet has the piece, it does not move.
void PuzzleCollectionUIController::OnWordFound(std::string) {
  LineWord* row = Row();
  if (row && piece && !IsOver()) MoveOn(*row);
}

void PuzzleCollectionUIController::Update() {
  if (!piece || IsOver()) return;
  const Cell* cell = piece->Parent()->Get<Cell>();
  LineWord* row = cell && cell->isShown ? Row() : nullptr;  // a letter has come to where it lies
  // With no covered letter left the word is complete, and that belongs to OnValidWordSubmitted
  // rather than MoveOn.
  if (row && row->HiddenCellsCount() > 0) MoveOn(*row);
}

void PuzzleCollectionUIController::MoveOn(LineWord& row) {
  // It only looks further along the row: from index 1 with index 2 shown it goes to 3. Covered
  // letters behind it do not count, and with none ahead the piece is lost.
  int next = row.FirstHiddenCell(letterIndex + 1);
  if (next < 0) return Lose(row);
  letterIndex = next;
  Hand(piece.get(), CellOf(row).object);
  JumpTo(piece, 0.35f, {.to = {}, .power = row.cellSize * 0.6f});
  Settle(row);
  // On the last letter there is no further place to go, so a new player gets the hint once more.
  if (isFTUX && next == static_cast<int>(row.cells.size()) - 1) ShowTooltip();
}

void PuzzleCollectionUIController::Lose(const LineWord& row) {
  auto* pets = QLRPetsManagerGameplay::Instance();
  // The word stays stored while a pet has the piece, so spelling it still counts as a catch.
  if (pets && pets->CatchesMovingObject({this, &PuzzleCollectionUIController::CatchUp})) {
    piece->Destroy();
    piece = nullptr;
    return;
  }
  Store::SetText(wordKey, "");
  event->Lose();
  // It flutters away.
  SceneObject* scrap = std::exchange(piece, nullptr).get();
  Settle(row);
  Hand(scrap, object);
  constexpr float seconds = 1;
  LocalMoveTo(scrap, scrap->transform.LocalPosition() + Vec3(140, -420, 0), seconds).Ease(Ease::QuadIn);
  RotateBy(scrap, -160, seconds);
  FadeTo(Ref<CanvasGroup>(scrap->GetOrAdd<CanvasGroup>()), 0, seconds)
      .Ease(Ease::QuadIn)
      .OnComplete(Action(scrap, [scrap] { scrap->Destroy(); }));
  Remove();
}

// A pet throws it back. Where a letter has come meanwhile it looks for another place in the row.
void PuzzleCollectionUIController::CatchUp(SceneObject* pet) {
  LineWord* row = Row();
  if (!row || piece) return;
  // The stored letter is still the one it was caught from, so it is looked up anew only if that
  // has been uncovered.
  if (CellOf(*row).isShown) letterIndex = row->FirstHiddenCell();
  piece = piecePattern->Instantiate(CellOf(*row).object, true);
  Settle(*row);
  // Read before the piece is moved to the pet, since this is where the throw has to end.
  Vec3 home = piece->transform.Position();
  if (pet) piece->transform.SetPosition(pet->transform.Position());
  MoveTo(piece, home, 0.4f);
}

void PuzzleCollectionUIController::Fly() {
  constexpr float seconds = 1;
  // Taken out of the field before Remove, which would otherwise destroy the piece that is about to
  // fly.
  SceneObject* scrap = std::exchange(piece, nullptr).get();
  Remove();
  Hand(scrap, object);  // which stands at the event's button
  RotateBy(scrap, 360, seconds);
  ScaleTo(scrap, 0.6f, seconds);
  JumpTo(scrap, seconds, {.to = {}, .power = 160}).OnComplete(Action(this, [this, scrap] {
    scrap->Destroy();
    Land();
  }));
}

void PuzzleCollectionUIController::Land() {
  glow->Play();
  WGSoundController::Play(GeneralClip::WordFound);
  if (event) event->OnPuzzlePieceCollected();
}

void PuzzleCollectionUIController::Remove() {
  for (Ref<SceneObject>* shown : {&piece, &mark}) {
    if (*shown) (*shown)->Destroy();
    *shown = nullptr;
  }
}

void PuzzleCollectionUIController::Describe(Members<PuzzleCollectionUIController>& m) {
  using C = PuzzleCollectionUIController;
  // The handler's name has to match the one given to CallLater.
  m.field("piecePattern", &C::piecePattern)
      .field("markPattern", &C::markPattern)
      .field("glow", &C::glow)
      .handler("ShowTooltip", &C::ShowTooltip);
}
REGISTER(PuzzleCollectionUIController, Component);
