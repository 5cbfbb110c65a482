/*
 * Breaks the children into rows by their preferred sizes, then widens the cells until each row
 * fills the width. Rows does the breaking anew for every Measure and Slots. It depends on the
 * object's present width, so the widths have to be settled before the heights mean anything.
 */
#include "engine/interface/layouts/GroupLayout.h"

// Cells of different sizes, row by row: as many of one height as fit, which then share what is left of their row.
class FilledRows : public GroupLayout {
 public:
  Shown<float> spacing = 24.f;

  static void Describe(Members<FilledRows>& m) { m.field("spacing", &FilledRows::spacing); }

 private:
  struct Row {
    std::vector<SceneObject*> cells;
    float width = 0, height = 0;
  };
  std::vector<Row> Rows() const {
    std::vector<Row> rows;
    for (SceneObject* cell : Children()) {
      Vec2 size{Ask(*cell, Axis::X).preferred, Ask(*cell, Axis::Y).preferred};
      // The half unit keeps rounding from breaking a row that just fits. A cell too wide for any
      // row still gets one to itself.
      if (rows.empty() || rows.back().height != size.y || rows.back().width + spacing + size.x > Inner(Axis::X) + 0.5f)
        rows.emplace_back();
      Row& row = rows.back();
      row.width += size.x + (row.cells.empty() ? 0 : *spacing);
      row.height = size.y;
      row.cells.push_back(cell);
    }
    return rows;
  }

  Span Measure(Axis axis) const override {
    if (axis == Axis::X) return {};
    // Every row adds one spacing, one more than there are gaps, so the sum starts one short.
    float height = Padding(axis) - spacing;
    for (const Row& row : Rows()) height += row.height + spacing;
    return {0, std::max(0.f, height), 0};
  }

  std::vector<Slot> Slots(Axis axis) const override {
    std::vector<Slot> slots;
    float top = Before(Axis::Y);
    for (const Row& row : Rows()) {
      // Cells of 200 and 300 with spacing 24 in a room of 624 leave 100, so each grows by 50. For
      // a single cell that is too wide this is negative and narrows it to the row.
      float left = Before(Axis::X), more = (Inner(Axis::X) - row.width) / static_cast<float>(row.cells.size());
      for (SceneObject* cell : row.cells) {
        float width = Ask(*cell, Axis::X).preferred + more;
        slots.push_back(axis == Axis::X ? Slot{cell, left, width} : Slot{cell, top, row.height});
        left += width + spacing;
      }
      top += row.height + spacing;
    }
    return slots;
  }
};
REGISTER(FilledRows, GroupLayout);
