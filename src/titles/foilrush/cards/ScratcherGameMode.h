#pragma once

#include "titles/foilrush/cards/ScratchCellDisplay.h"

// A card on the screen. CardLayout decides what lies under its foil.
class ScratcherGameMode : public Component {
 public:
  void Init(int result);  // the prize in cents; a card that is open already is covered again
  void TileScratched(ScratchCellDisplay& cell);
  void ScratchAll();

  ScratcherGameType Type() const { return type; }

  static void Describe(Members<ScratcherGameMode>& m);

 private:
  void FindCells();
  bool TilesRemain() const;
  void FinishIfDone();
  bool ShowsThatItWins(const ScratchCellDisplay& cell) const;
  void ShowWinners();
  Routine ScratchOneByOne();

  ScratcherGameType type = ScratcherGameType::PathToRiches;
  std::string cover;  // one picture, of which each cell shows the piece that lies on it
  Color ink, tint;    // of numbers, and of the amounts below them
  Ref<SceneObject> cellParent;
  Ref<ScratchCellDisplay> bonusPrizeCell;
  std::vector<Ref<Text>> coins;  // the player's numbers

  std::vector<Ref<ScratchCellDisplay>> cells;  // the bonus comes last
  bool scratchingAll = false;
};

inline auto Names(ScratcherGameType) {
  using Type = ScratcherGameType;
  return std::to_array<std::pair<std::string_view, Type>>({{"PathToRiches", Type::PathToRiches},
                                                           {"HotCash", Type::HotCash},
                                                           {"BigMoney", Type::BigMoney},
                                                           {"GoldMine", Type::GoldMine},
                                                           {"DevilDollars", Type::DevilDollars}});
}
