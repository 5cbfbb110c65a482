#pragma once

#include "play/board/Cell.h"

// One answer of the level: a line of cells, hidden at first. It knows nothing of coins and saving.
class LineWord : public Component {
 public:
  std::string answer;  // in capitals
  float cellSize = 0;
  std::vector<Ref<Cell>> cells;
  float lineWidth = 0;
  bool isDown = false;  // from top to bottom, as in a crossword, where two answers may share a cell
  bool isShown = false;    // all of it, though letters may still be flying
  bool isStarred = false;  // pays coins when it is found

  static float Gap();  // between two cells, as a part of a cell

  // In this order, after `answer` and `cellSize` are set.
  void SetLineWidth();
  void Build(const SceneObject& cellType, bool clickable);
  void ReBuild();  // for another cell size

  // One sign per cell: '1' for a letter that is shown.
  std::string GetProgress() const;
  void SetProgress(std::string_view progress);

  void SetStarred();
  void SetAnswer();                 // at once
  void ShowAnswer(float waitTime);  // letter after letter
  void ShowExists();
  void CheckShown();

  // Reveals a letter: without a cell the first hidden one. None, or a zero place, when there is none.
  Cell* ShowHintGetCell(Cell* cell = nullptr);
  Vec3 ShowHint(Cell* cell = nullptr);
  int GetHintCellIndex(const Cell* cell = nullptr) const;  // -1 for none

  int FirstHiddenCell(int from = 0) const;  // -1 for none
  std::vector<Cell*> HiddenCells() const;
  int HiddenCellsCount() const { return static_cast<int>(HiddenCells().size()); }
  int NumLettersFound() const { return static_cast<int>(cells.size()) - NumLettersRemaining(); }
  int NumLettersRemaining() const { return isShown ? 0 : HiddenCellsCount(); }

  void MakeVisible(bool visible);
  void DisplayDefiniton();

 private:
  void PlaceCells();
  void OnCellClicked(Cell& cell);
  Routine Reveal(float waitTime);
};
