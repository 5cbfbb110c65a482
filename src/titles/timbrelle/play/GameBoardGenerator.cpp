/*
 * Builds the visible grid from the game's board, finds the cell under a point, and plays what each
 * turn did. The list of cells is indexed by cell id, which nearly everything here relies on, so
 * GenerateBoard makes an object even for cells that are not on. RecalculateGridLayout sets pitch
 * and first, both when a board is made and when the size changes, and CellAt uses the same two
 * values to go back from a point to a cell. The animations are started together, each cell with
 * its own delay.
 */
#include "titles/timbrelle/play/GameBoardGenerator.h"

#include "audio/WGSoundController.h"
#include "titles/timbrelle/play/GamePlay.h"

namespace Cubrix {
namespace {
constexpr float fromCellToCell = 0.03f, fromRowsToColumns = 0.15f, fromRingToRing = 0.055f;
constexpr int steps = 10;  // of the sound that a line makes, each a little higher
}  // namespace

void GameBoardGenerator::Start() {
  // Only a pattern for the copies, so it is not shown itself.
  cell->object->SetActive(false);
  GamePlay::Instance()->onLevelDataInitialized.Add(this, &GameBoardGenerator::GenerateBoard);
  GamePlay::Instance()->onTurn.Add(this, &GameBoardGenerator::OnTurn);
}

void GameBoardGenerator::GenerateBoard() {
  for (auto& old : cells) old->object->Destroy();
  cells.clear();
  // These ids belong to the old board and might not exist on the new one.
  lit.clear();
  const PlayerGridLayout& board = GamePlay::Instance()->Game().Board();
  rows = board.RowCount(), columns = board.columnCount;
  for (int id = 0; id < board.CellCount(); id++) {
    GridCell* made = cell->object->Instantiate(blocksContainer.get(), true)->Get<GridCell>();
    made->object->name = "Cell-" + std::to_string(board.Row(id)) + "-" + std::to_string(board.Column(id));
    made->cellId = id;
    cells.push_back(made);
  }
  RecalculateGridLayout();
  for (auto& made : cells) made->Show(board);
}

// The cells that there are stand in the middle, wherever they lie in the whole.
void GameBoardGenerator::RecalculateGridLayout() {
  if (cells.empty()) return;
  const PlayerGridLayout& board = GamePlay::Instance()->Game().Board();
  Vec2 room = blocksContainer->transform.Size();
  // Nine cells have only eight gaps, so one gap is added to the room. With 400 of room and a
  // spacing of 5, the pitch is 405 / 9 = 45 and a block is 40 wide: 9 * 40 + 8 * 5 = 400.
  pitch =
      std::min((room.x + gridSpacing) / static_cast<float>(columns), (room.y + gridSpacing) / static_cast<float>(rows));
  // Begins with the bounds the wrong way round, so that the first cell that is on sets all four.
  int left = columns, right = 0, top = rows, low = 0;
  for (int id = 0; id < board.CellCount(); id++) {
    if (!board.IsOn(id)) continue;
    left = std::min(left, board.Column(id)), right = std::max(right, board.Column(id));
    top = std::min(top, board.Row(id)), low = std::max(low, board.Row(id));
  }
  // With cells in columns 2 to 6 and a pitch of 10, x starts at -40, which puts column 2 at -20
  // and column 6 at 20. Rows count downwards while y grows upwards, hence the opposite signs.
  first = {-pitch * static_cast<float>(left + right) / 2, pitch * static_cast<float>(top + low) / 2};
  for (auto& each : cells) {
    Transform& place = each->transform();
    place.SetAnchoredPosition(first + Vec2{pitch * static_cast<float>(board.Column(each->cellId)),
                                           -pitch * static_cast<float>(board.Row(each->cellId))});
    place.SetSize({BlockWidth(), BlockWidth()});
  }
}

int GameBoardGenerator::CellAt(Vec2 world) const {
  if (cells.empty()) return -1;
  Vec2 local = blocksContainer->transform.ToLocal(world) - blocksContainer->transform.Rectangle().Center() - first;
  // Rounding gives each cell half a pitch on every side: at a pitch of 45, an x of 100 is 2.2 and
  // so column 2.
  return GamePlay::Instance()->Game().Board().CellAt(static_cast<int>(std::lround(-local.y / pitch)),
                                                     static_cast<int>(std::lround(local.x / pitch)));
}

void GameBoardGenerator::HighlightCells(const std::vector<int>& wanted, BlockColorType color) {
  // Only cells that join or leave are touched; one that stays lit keeps the highlight it has,
  // colour included.
  for (int id : lit)
    if (!std::ranges::count(wanted, id)) cells[static_cast<size_t>(id)]->StopHighlighting();
  for (int id : wanted)
    if (!std::ranges::count(lit, id)) cells[static_cast<size_t>(id)]->SetHighlight(color);
  lit = wanted;
}

void GameBoardGenerator::OnTurn(const Turn& turn) {
  HighlightCells({});
  for (int id : turn.filled) cells[static_cast<size_t>(id)]->Fill(turn.color);
  if (!turn.filled.empty()) WGSoundController::Play("SetDown");
  for (const Turn::Hit& hit : turn.blast) cells[static_cast<size_t>(hit.cell)]->Clear(hit.cracked, 0);
  if (!turn.blast.empty()) WGSoundController::Play("Bomb");

  if (turn.lines.size() >= 3) {
    feast->Play();
    WGSoundController::Play(GeneralClip::WordFound);
  }

  // The second line goes on where the first has ended.
  int step = 0;
  for (size_t line = 0; line < turn.lines.size(); line++) {
    // Rows come first in the list. With one row and one column cleared, the row starts at 0 and
    // the column at 0.15, so the column's third cell goes at 0.21. Columns alone don't wait.
    float delay = line >= turn.rows && turn.rows > 0 ? fromRowsToColumns : 0;
    for (const Turn::Hit& hit : turn.lines[line]) {
      GridCell* hitCell = cells[static_cast<size_t>(hit.cell)].get();
      hitCell->Clear(hit.cracked, delay);
      delay += fromCellToCell;
    }
    Sequence sounds(this);
    // One note for every two cells, timed to keep pace with them. A line of nine plays notes 0 to
    // 4, the next 5 to 9, and any further ones stay at 9.
    for (size_t i = 0; i < turn.lines[line].size(); i += 2) {
      int note = std::min(step++, steps - 1);
      sounds.Call([note] { WGSoundController::Play("Line", note); }).Interval(2 * fromCellToCell);
    }
  }
}

// Cells by their distance from one of them, as steps along rows and columns.
std::vector<std::vector<int>> GameBoardGenerator::GetGridRingedPattern(int center) const {
  // The farthest distance is rows + columns - 2, so each cell finds a ring; rings at the end may
  // stay empty. On nine columns, cell 0 is 4 + 4 = 8 steps from cell 40.
  std::vector<std::vector<int>> rings(static_cast<size_t>(rows + columns));
  for (int id = 0; id < rows * columns; id++)
    rings[static_cast<size_t>(std::abs(id / columns - center / columns) + std::abs(id % columns - center % columns))]
        .push_back(id);
  return rings;
}

void GameBoardGenerator::PlayLevelIntroAnimation(int pulseOrigin) {
  float delay = 0;
  for (const std::vector<int>& ring : GetGridRingedPattern(pulseOrigin)) {
    for (int id : ring) cells[static_cast<size_t>(id)]->PlayInitialAnimation(delay);
    // A ring's cells start together, so one 8 steps out waits 8 * 0.055 = 0.44 seconds.
    delay += fromRingToRing;
  }
}

void GameBoardGenerator::PlayLevelClearAnimation() {
  // The middle, the edges and the corners of a board of nine by nine.
  constexpr int origins[] = {40, 44, 36, 0, 40, 8, 72, 80, 40};
  float delay = 0.25f;
  for (const std::vector<int>& ring : GetGridRingedPattern(origins[Random().Range(0, std::size(origins))])) {
    for (int id : ring) cells[static_cast<size_t>(id)]->PlayLevelClearAnimation(delay);
    delay += fromRingToRing;
  }
}

void GameBoardGenerator::Describe(Members<GameBoardGenerator>& m) {
  m.field("cell", &GameBoardGenerator::cell)
      .field("blocksContainer", &GameBoardGenerator::blocksContainer)
      .field("feast", &GameBoardGenerator::feast)
      .field("gridSpacing", &GameBoardGenerator::gridSpacing);
}
REGISTER(GameBoardGenerator, Component);
}  // namespace Cubrix
