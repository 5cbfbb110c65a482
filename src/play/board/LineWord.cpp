/*
 * Keeps one answer as a row or column of letter cells and knows which letters are shown. The truth
 * lies in each cell's `isShown`; the row's own `isShown` follows from them in CheckShown. Taps,
 * hints and stored progress change cells first and then call CheckShown, while ShowAnswer sets
 * every flag at once and lets the animation catch up. Placing the cells reads `lineWidth`, so
 * SetLineWidth must have run before Build or ReBuild.
 */
#include "play/board/LineWord.h"

#include "core/app/App.h"
#include "core/config/CompanyDevices.h"
#include "core/scenes/MonoUtils.h"
#include "core/titles/GameBehavior.h"
#include "engine/controls/Button.h"
#include "engine/objects/SceneObject.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintPickerController.h"
#include "play/meanings/WGDefinitionManager.h"
#include "play/wheel/TextPreview.h"
#include "player/Player.h"

namespace {
constexpr float designCellSize = 80;
constexpr float letterInterval = 0.1f;
}  // namespace

float LineWord::Gap() { return App::Gameplay().LineWordCellGap(); }

void LineWord::SetLineWidth() {
  lineWidth = BoardLayout::RowWidth(static_cast<int>(answer.size()), cellSize, Gap());
  transform().SetSize(isDown ? Vec2{cellSize, lineWidth} : Vec2{lineWidth, cellSize});
}

void LineWord::Build(const SceneObject& cellType, bool clickable) {
  for (char letter : answer) {
    Cell* cell = cellType.Instantiate(object)->Get<Cell>();
    cell->letter = letter;
    // The cells stay in the order of the letters; GetProgress, SetProgress and the cell indices
    // all rely on it.
    cells.push_back(cell);
    if (!clickable) continue;
    auto* button = cell->object->GetOrAdd<Button>();
    button->clicked.Add(Action(cell, [this, cell] { OnCellClicked(*cell); }));
    if (auto* picker = HintPickerController::Instance()) button->disabledPicture = picker->TileSpotHighlightDisabled();
  }
  PlaceCells();
}

void LineWord::ReBuild() { PlaceCells(); }

void LineWord::PlaceCells() {
  // With a cell size of 80 and a gap of 0.1 the step is 88, so the centres lie at 40, 128 and 216.
  // In a down word the same distances are taken off `lineWidth`, which gives the first letter the
  // greatest height.
  float step = cellSize * (1 + Gap());
  for (size_t i = 0; i < cells.size(); i++) {
    if (cells[i]->object->Parent() != object) continue;  // it stands in the answer that it is shared with
    Transform& place = cells[i]->transform();
    cells[i]->SetScale(cellSize / designCellSize);
    place.SetAnchor({0, 0});
    place.SetSize({cellSize, cellSize});
    const float begin = cellSize / 2 + float(i) * step;
    place.SetAnchoredPosition(isDown ? Vec2{cellSize / 2, lineWidth - begin} : Vec2{begin, cellSize / 2});
  }
}

void LineWord::OnCellClicked(Cell& cell) {
  // This test comes before the picker's, so a picked hint cannot be spent on a letter that is
  // already shown.
  if (cell.isShown) return cell.TryDisplayWord();
  if (HintPickerController::IsPickingHint()) return HintPickerController::Instance()->HintCellPicked(*this, cell);
  if (WordRegion::hackTapToReveal && CompanyDevices::Instance().CompanyDevice()) {
    cell.ShowHint();
    CheckShown();
  }
  cell.TryCellClickedAction();
}

// For CAT with only the A shown this gives "010".
std::string LineWord::GetProgress() const {
  std::string progress;
  for (auto& cell : cells) progress += cell->isShown ? '1' : '0';
  return progress;
}

void LineWord::SetProgress(std::string_view progress) {
  // The loop below indexes `progress` by cell, so a mask of another length is refused whole and
  // the row stays as it was.
  if (progress.size() != cells.size())
    return Log::Error("Mismatched progress and level data, not caught. line: " + answer);
  for (size_t i = 0; i < cells.size(); i++)
    if (progress[i] == '1') cells[i]->SetAndShowText();
  CheckShown();
}

void LineWord::SetStarred() {
  isStarred = true;
  // Letters already shown keep their look.
  for (Cell* cell : HiddenCells()) cell->ShowStarred();
}

void LineWord::SetAnswer() {
  for (auto& cell : cells) cell->SetAndShowText();
  CheckShown();
}

void LineWord::ShowAnswer(float waitTime) {
  // From now on the row counts as found; the letters follow.
  isShown = true;
  // A save made while letters still fly already counts the whole word, and so does an answer
  // across that shares a cell.
  for (auto& cell : cells) cell->isShown = true;
  Reveal(waitTime);
}

// Letters start 0.1 seconds apart, so the fifth begins 0.4 seconds after the first.
Routine LineWord::Reveal(float waitTime) {
  if (waitTime > 0) co_await Seconds{waitTime};
  Ref<SceneObject> start = TextPreview::Instance() ? TextPreview::Instance()->object : nullptr;
  Ref<SceneObject> flyLayer = MonoUtils::Instance() ? MonoUtils::Instance()->textFlyTransform : nullptr;
  for (auto& cell : cells) {
    cell->ShowFound();
    // `isShown` is already true for each cell here, so the letter object itself tells whether a
    // hint has put it on display before.
    if (!cell->GetLetter()->IsActive()) {
      if (start)
        cell->Animate(*start, flyLayer.get());
      else
        cell->ShowHint();
    }
    co_await Seconds{letterInterval};
  }
}

void LineWord::ShowExists() {
  for (auto& cell : cells)
    if (cell->isShown) cell->ShowExists();
}

void LineWord::CheckShown() {
  // The first test keeps ShowFound from running again on a row that is done, which makes repeated
  // calls harmless. A row without cells counts as shown.
  if (isShown || HiddenCellsCount() > 0) return;
  isShown = true;
  for (auto& cell : cells) cell->ShowFound();
}

// A given cell is revealed without asking whether it belongs to this row. Revealing the last
// hidden letter completes the row through CheckShown.
Cell* LineWord::ShowHintGetCell(Cell* cell) {
  if (!cell) {
    auto hidden = HiddenCells();
    if (!hidden.empty()) cell = hidden.front();
  }
  if (cell) cell->ShowHint();
  CheckShown();
  return cell;
}

Vec3 LineWord::ShowHint(Cell* cell) {
  Cell* shown = ShowHintGetCell(cell);
  return shown ? shown->transform().Position() : Vec3();
}

// Cells are compared by identity, not by letter, so the two Ts of a word have different indices. A
// cell of another row gives -1.
int LineWord::GetHintCellIndex(const Cell* cell) const {
  if (!cell) return FirstHiddenCell();
  for (size_t i = 0; i < cells.size(); i++)
    if (cells[i] == cell) return static_cast<int>(i);
  return -1;
}

int LineWord::FirstHiddenCell(int from) const {
  // The search includes `from` itself. A negative value becomes a huge index in the cast, so it
  // finds nothing and gives -1.
  for (auto i = static_cast<size_t>(from); i < cells.size(); i++)
    if (!cells[i]->isShown) return static_cast<int>(i);
  return -1;
}

std::vector<Cell*> LineWord::HiddenCells() const {
  std::vector<Cell*> hidden;
  for (auto& cell : cells)
    if (!cell->isShown) hidden.push_back(cell.get());
  return hidden;
}

void LineWord::MakeVisible(bool visible) {
  // Only the drawing changes: the letters keep their state, and GetProgress gives the same answer.
  for (auto& cell : cells) cell->cellCanvasGroup->alpha = visible ? 1 : 0;
}

void LineWord::DisplayDefiniton() {
  MainController* level = MainController::Instance();
  // Definitions start with level 3 and stop once the level is complete.
  if (App::Player().level > 2 && level && !level->IsLevelComplete())
    WGDefinitionManager::Instance()->DisplayDefinition(answer);
}

REGISTER(LineWord, Component);
