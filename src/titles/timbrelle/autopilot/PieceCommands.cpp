#include "core/Command.h"
#include "titles/timbrelle/autopilot/PieceFinger.h"
#include "titles/timbrelle/play/BlockShapeSpawner.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "titles/timbrelle/screens/KBXGameplayUIController.h"

using namespace Script;

namespace Cubrix {
namespace {
GamePlay& Play() {
  GamePlay* play = GamePlay::Instance();
  if (!play || !play->HasLevel()) throw Failure("there is no board");
  return *play;
}

// "offer 3 2 15" puts these pieces on offer.
const Command offer("offer", [](const Words& words) {
  std::vector<ShapeInfoData> pieces;
  for (size_t i = 0; i < Level::offered; i++) {
    int id = static_cast<int>(Number(words, i + 1, "a piece's number"));
    if (!Shape::Find(id)) throw Failure("there is no piece " + std::to_string(id));
    pieces.push_back({id, Play().Mode() == GameMode::Zen ? regularColors[0] : regularColors[i]});
  }
  Play().Offer(std::move(pieces));
  return Frames(1);
});

// "place 1 4 7" drags the first piece so that its upper left corner lies on column 4, row 7; "place 1 4 7 turned 2"
// taps it twice before. "place bomb 4 7" takes a helper out of its button, whose middle lies there. "place 1 4 7
// slowly" takes a second, and the script goes on meanwhile.
const Command place("place", [](const Words& words) -> Work {
  const std::string& what = Word(words, 1, "a piece, 1 to 3, or a helper");
  int column = static_cast<int>(Number(words, 2, "a column")) - 1,
      row = static_cast<int>(Number(words, 3, "a row")) - 1;
  int taps = words.size() > 5 && words[4] == "turned" ? static_cast<int>(Number(words, 5, "a number of taps")) : 0;
  bool slowly = words.back() == "slowly";
  auto drag = [=] {
    int frames = slowly ? 60 : 6;
    const PlayerGridLayout& board = Play().Game().Board();
    if (what == "bomb" || what == "rainbow") {
      PowerUpType type = what == "bomb" ? PowerUpType::Bomb : PowerUpType::Fill;
      return PieceFinger::Place(*KBXGameplayUIController::Instance()->Helper(type),
                                *Shape::Find(what == "bomb" ? Shape::bomb : Shape::fill), board.CellAt(row, column), 0,
                                frames);
    }
    const BlockSpawnerNode& node = *BlockShapeSpawner::Instance()->Node(what.at(0) - '1');
    if (!node.ContainsShape()) return false;
    const Shape& shape =
        *Shape::Find(node.GetShape()->ShapeId(), (node.GetShape()->RotationHeading() + taps) % Shape::headings);
    int cell = board.CellAt(row + shape.First().row, column + shape.First().column);
    return cell >= 0 && PieceFinger::Place(node, shape, cell, taps, frames);
  };
  auto begun = Patiently(drag, [what] { return "piece " + what + " can't be touched"; });
  return [begun, done = false, rest = Frames(slowly ? 0 : 16 + 2 * taps)]() mutable {
    done = done || begun();
    return done && rest();
  };
});
}  // namespace
}  // namespace Cubrix
