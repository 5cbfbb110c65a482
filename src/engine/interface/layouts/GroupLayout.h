#pragma once

#include "engine/drawing/Picture.h"
#include "engine/drawing/TextLayout.h"
#include "engine/interface/layouts/Layout.h"

// One number for all sides, or left, top, right, bottom.
template <>
struct Field<Borders> {
  static void Read(const Json& value, Borders& field, const Links&);
  static Json Write(const Borders& field);
  static void Relink(Borders&, const Copies&) {}
};

enum class Axes { None, Width, Height, Both };
inline auto Names(Axes) {
  return std::to_array<std::pair<std::string_view, Axes>>(
      {{"none", Axes::None}, {"width", Axes::Width}, {"height", Axes::Height}, {"both", Axes::Both}});
}
inline bool Has(Axes axes, Axis axis) {
  return axes == Axes::Both || axes == (axis == Axis::X ? Axes::Width : Axes::Height);
}

// Places the active children of its object. As long as they ask for the same places they may be moved by hand.
class GroupLayout : public Layout {
 public:
  Shown<Borders> padding;
  Shown<Align> align = Align::Center, vertical = Align::Center;

  static void Describe(Members<GroupLayout>& m);

 protected:
  struct Slot {
    Ref<SceneObject> child;
    float from, size;  // from the left or the upper side
    bool operator==(const Slot&) const = default;
  };
  virtual std::vector<Slot> Slots(Axis axis) const = 0;

  std::vector<SceneObject*> Children() const;
  float Inner(Axis axis) const;    // the room within the padding
  float Before(Axis axis) const;   // the padding on the left or upper side
  float Padding(Axis axis) const;  // on both sides
  float Part(Axis axis) const;     // of the room left over that comes before the content

  void Arrange(Axis axis) override;
  void Forget() override;

 private:
  std::vector<Slot> placed[2];
};

// A row or a column. Children keep their sizes unless told otherwise.
class LineLayout : public GroupLayout {
 public:
  Shown<float> spacing = 0.f;
  Shown<Axes> resize = Axes::None;  // gives the children the sizes that they ask for
  Shown<Axes> expand = Axes::None;  // shares out all the room there is: to them, or around those that keep their size

  static void Describe(Members<LineLayout>& m);

 protected:
  virtual Axis Main() const = 0;  // along which the children follow one another
  Span Measure(Axis axis) const override;
  std::vector<Slot> Slots(Axis axis) const override;

 private:
  Span AskChild(const SceneObject& child, Axis axis) const;
};

class HorizontalLayout : public LineLayout {
  Axis Main() const override { return Axis::X; }
};

class VerticalLayout : public LineLayout {
  Axis Main() const override { return Axis::Y; }
};

// Cells of one size, filled from the upper left, row by row.
class GridLayout : public GroupLayout {
 public:
  Shown<Vec2> cell = Vec2{100, 100};
  Shown<Vec2> spacing;
  Shown<int> columns = 0, rows = 0;  // one of them may be fixed; otherwise a row holds what the width allows

  static void Describe(Members<GridLayout>& m);

 protected:
  Span Measure(Axis axis) const override;
  std::vector<Slot> Slots(Axis axis) const override;

 private:
  int Columns(int count) const;
  float Length(int cells, Axis axis) const;
};
