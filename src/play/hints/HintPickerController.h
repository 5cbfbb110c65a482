#pragma once

#include <string>

class Cell;
class LineWord;

// Lets the player choose the cell that a hint shows.
class HintPickerController {
 public:
  static HintPickerController* Instance() { return nullptr; }
  static bool IsPickingHint() { return false; }
  void HintCellPicked(LineWord&, Cell&) {}
  std::string TileSpotHighlightDisabled() const { return {}; }  // the picture of a cell that was picked
};
