#pragma once

#include <vector>

namespace Cubrix {
// The form of a piece in one of its four headings, each a quarter turn clockwise from the one before.
struct Shape {
  // The helpers are pieces too.
  static constexpr int bomb = -100, fill = -101, trash = -102;

  struct Block {
    int row, column;
    bool concealed;  // reaches over whatever lies there, even over the edge
  };
  std::vector<Block> blocks;  // in reading order
  int rows = 0, columns = 0;

  // The first block that needs a free cell. Where it lies says where the piece lies.
  const Block& First() const;
  int Size() const { return static_cast<int>(blocks.size()); }

  static const Shape* Find(int shapeId, int heading = 0);  // null for an id without a shape
  static constexpr int headings = 4;
};
}  // namespace Cubrix
