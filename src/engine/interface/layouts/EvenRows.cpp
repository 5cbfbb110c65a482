/*
 * Works out a grid from the number of children. Rows settles how many rows there are, and the
 * longest row follows from that, in Measure and Slots alike, so that both agree. Only the width of
 * a cell ever gives way, in Slots.
 */
#include "engine/interface/layouts/GroupLayout.h"

// Cells in as few rows as they need, all about as long, and each row in its place by itself. When no further row may
// begin the rows grow longer and their cells narrower.
class EvenRows : public GroupLayout {
 public:
  Shown<Vec2> cell = Vec2{100, 100};
  Shown<Vec2> spacing;
  Shown<int> columns = 4, rows = 2;

  static void Describe(Members<EvenRows>& m) {
    m.field("cell", &EvenRows::cell)
        .field("spacing", &EvenRows::spacing)
        .field("columns", &EvenRows::columns)
        .field("rows", &EvenRows::rows);
  }

 private:
  // Division rounded up: 7 cells in rows of 4 make (7 + 3) / 4 = 2 rows.
  static int Parts(int count, int size) { return (count + size - 1) / size; }
  int Rows(int count) const { return std::min(Parts(count, columns), *rows); }
  static float Length(int cells, float size, float gap) { return std::max(0.f, cells * (size + gap) - gap); }

  Span Measure(Axis axis) const override {
    // Without children there are no rows, and Parts must not divide by that zero.
    int count = int(Children().size()), down = Rows(count),
        cells = axis == Axis::Y ? down
                : down          ? Parts(count, down)
                                : 0;
    float size = Padding(axis) + Length(cells, Along(*cell, axis), Along(*spacing, axis));
    return {size, size, 0};
  }

  std::vector<Slot> Slots(Axis axis) const override {
    std::vector<Slot> slots;
    auto children = Children();
    int count = int(children.size());
    if (count == 0) return slots;
    // With columns 4 and rows 2, 10 children would need 3 rows; held to 2, each takes 5.
    int across = Parts(count, Rows(count));
    float gap = Along(*spacing, axis), room = Inner(axis), size = Along(*cell, axis);
    // Solves Length for the size: 5 cells with gaps of 10 in a room of 460 get 470 / 5 - 10 = 84.
    if (axis == Axis::X) size = std::min(size, (room + gap) / across - gap);
    for (int i = 0; i < count; i++) {
      // The last row may be shorter and is aligned by its own length: of 7 cells in rows of 4 it
      // has 3.
      int line = axis == Axis::X ? std::min(across, count - i / across * across) : Rows(count);
      float from = Before(axis) + (room - Length(line, size, gap)) * Part(axis);
      slots.push_back({children[size_t(i)], from + (axis == Axis::X ? i % across : i / across) * (size + gap), size});
    }
    return slots;
  }
};
REGISTER(EvenRows, GroupLayout);
