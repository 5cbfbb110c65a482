#pragma once

#include "engine/controls/Carried.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "titles/timbrelle/board/BlockGame.h"

namespace Cubrix {
// A piece to be seen: its blocks stand as far apart as the board's cells, so that a long one stays on the grid.
class ShapeInfo : public Component {
 public:
  void Show(const ShapeInfoData& piece, float scale);  // which it grows to at most; an empty slot's is none
  void Hide();
  int ShapeId() const { return data.shapeId; }
  BlockColorType ShapeColor() const { return data.shapeColor; }
  int RotationHeading() const { return heading; }
  void RotateShape();  // a quarter turn clockwise
  void SetPlaceable(bool placeable);

  void Press(bool pressed);  // it rises a little below the finger
  void Lift();               // into the hand, as large as on the board
  void SnapBack();           // to its place
  bool IsLifted() const { return hand->IsLifted(); }
  void Follow() { hand->Follow(); }
  int CellBelow() const;  // the board's cell below the first block; -1 beside the board
  // Where the finger has to be for a piece of this form to lie there.
  static Vec2 PointerFor(const Shape& shape, int cell);

  static void Describe(Members<ShapeInfo>& m);

 private:
  const Shape& Form() const { return *Shape::Find(data.shapeId, heading); }
  void LayBlocks();
  float ScaleAtRest() const;

  Ref<Carried> hand;
  Ref<CanvasGroup> group;
  Ref<Image> block;  // which all others are copies of
  Ref<Image> helper;
  std::vector<Ref<Image>> blocks;
  ShapeInfoData data;
  int heading = 0;
  float largest = 1, neutralScale = 1, neutralAlpha = 1;
  Tween turning;
};
}  // namespace Cubrix
