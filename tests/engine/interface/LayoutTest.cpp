/*
 * Checks where layouts put children and how large they make them. Places writes the children's
 * rectangles into one string, so a whole arrangement compares at once. Layout work normally
 * happens during a frame, so the tests build or change a scene, run frames and then look;
 * Layout::RebuildNow does it at once. The later tests are about timing: children being removed,
 * moved by hand or added during a size change, and text whose size and room depend on each other.
 */
#include "engine/interface/Text.h"
#include "engine/interface/layouts/GroupLayout.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace {
class LayoutTest : public InterfaceFixture {
 protected:
  // Every child's left and upper edge within its parent, and its size.
  static std::string Places(SceneObject* parent) {
    std::string places;
    for (SceneObject* child : parent->Children()) {
      Rect own = child->transform.Rectangle(), outer = parent->transform.Rectangle();
      Vec3 at = child->transform.LocalPosition();
      char text[64];
      // Rectangles are relative to their own pivot and y points up, so the upper edge is turned
      // into a distance from the parent's top. For a 20 by 10 child in the middle of a parent 50
      // high: -25 + 50 - 0 + 5 - 10 = 20.
      std::snprintf(text, sizeof text, "%s%g,%g %gx%g", places.empty() ? "" : " | ", at.x + own.x - outer.x,
                    outer.y + outer.height - at.y - own.y - own.height, own.width, own.height);
      places += text;
    }
    return places;
  }
};

TEST_F(LayoutTest, WhereChildrenGo) {
  // The second child has another pivot and anchor than the first; the layout must place it by its
  // edges all the same.
  const std::string two =
      R"("children": [{"size": [20, 10]}, {"size": [40, 30], "pivot": [0, 0], "anchor": "top left"}]})";
  // Both start at 1 by 1, so a different size in the result was set by the layout, and a 1 that
  // remains shows a direction it left alone.
  const std::string asking = R"("children": [
    {"size": [1, 1], "LayoutElement": {"minWidth": 10, "width": 30, "height": 20}},
    {"size": [1, 1], "LayoutElement": {"width": 50, "flexibleWidth": 1, "flexibleHeight": 1}}]})";
  struct {
    const char* what;
    std::string layout, places;
  } cases[] = {
      {"a row in the middle", R"({"size": [100, 50], "HorizontalLayout": {"spacing": 10}, )" + two,
       "15,20 20x10 | 45,10 40x30"},
      {"negative spacing, from a corner within the padding",
       R"({"size": [100, 50], "HorizontalLayout": {"spacing": -5, "padding": [3, 4, 0, 0], "align": "left", "vertical": "top"}, )" +
           two,
       "3,4 20x10 | 18,4 40x30"},
      {"evenly spread", R"({"size": [100, 50], "HorizontalLayout": {"expand": "width"}, )" + two,
       "10,20 20x10 | 50,10 40x30"},
      {"a column from the top",
       R"({"size": [100, 50], "VerticalLayout": {"vertical": "top", "align": "right"}, )" + two,
       "80,0 20x10 | 60,10 40x30"},
      {"preferred sizes, and the rest to the flexible one",
       R"({"size": [100, 50], "HorizontalLayout": {"resize": "both"}, )" + asking, "0,15 30x20 | 30,0 70x50"},
      {"too little room comes off what can do with less",
       R"({"size": [45, 50], "HorizontalLayout": {"resize": "width"}, )" + asking, "0,24.5 20x1 | 20,24.5 25x1"},
      {"equal columns",
       R"({"size": [100, 50], "HorizontalLayout": {"resize": "both", "expand": "both"}, "children": [{}, {}]})",
       "0,0 50x50 | 50,0 50x50"},
      {"a grid breaks its rows by width",
       R"({"size": [100, 100], "GridLayout": {"cell": [40, 30], "spacing": [5, 5], "vertical": "top"}, "children": [{}, {}, {}]})",
       "7.5,0 40x30 | 52.5,0 40x30 | 7.5,35 40x30"},
      {"a grid of one column",
       R"({"size": [100, 100], "GridLayout": {"cell": [40, 30], "columns": 1}, "children": [{}, {}]})",
       "30,20 40x30 | 30,50 40x30"},
      {"a few cells in one row",
       R"({"size": [100, 0], "EvenRows": {"vertical": "top", "cell": [40, 30]}, "children": [{}, {}]})",
       "10,0 40x30 | 50,0 40x30"},
      {"more in two rows, each in the middle",
       R"({"size": [100, 0], "EvenRows": {"vertical": "top", "cell": [40, 30], "spacing": [10, 5], "columns": 2}, "children": [{}, {}, {}]})",
       "5,0 40x30 | 55,0 40x30 | 30,35 40x30"},
      {"narrower ones when there is no further row",
       R"({"size": [100, 0], "EvenRows": {"vertical": "top", "cell": [40, 30], "spacing": [5, 5], "columns": 2}, "children": [{}, {}, {}, {}, {}]})",
       "0,0 30x30 | 35,0 30x30 | 70,0 30x30 | 17.5,35 30x30 | 52.5,35 30x30"},
      {"an ignored child and an inactive one",
       R"({"size": [100, 50], "HorizontalLayout": {}, "children": [
          {"size": [10, 10], "LayoutElement": {"ignored": true}}, {"size": [20, 20]}, {"size": [30, 30], "active": false}]})",
       "45,20 10x10 | 40,15 20x20 | 35,10 30x30"},
  };
  // In the plain row 20 + 10 + 40 = 70 of 100 are used, so it starts at 15. Spreading gives each
  // child half of the spare 40 and centres it in its share: 10 and 50. With too little room, 45
  // lies halfway between the least widths, 10 + 0, and the preferred ones, 30 + 50, so each child
  // gets its own halfway width: 20 and 25.
  for (auto& [what, layout, places] : cases) {
    SceneObject* object = Make(layout);
    // Five cells in two rows make three and two. Three need 130 of 100, so the width drops to (100
    // - 10) / 3 = 30, and the second row starts at (100 - 65) / 2 = 17.5. A grid, by contrast,
    // lines its third cell up with the first column at 7.5. The ignored and the inactive child
    // stay in the middle, where they were.
    Frames();
    EXPECT_EQ(Places(object), places) << what;
    object->DestroyNow();
  }
}

TEST_F(LayoutTest, ARowClosesUpInTheFrameThatRemovesAChild) {
  SceneObject* row = Make(R"({"size": [90, 10], "HorizontalLayout": {}, "children": [
    {"size": [30, 10]}, {"size": [30, 10]}, {"size": [30, 10]}]})");
  Frames();
  // Destroy takes effect only with the frame, so rebuilding right after it still counts three
  // children. Once the frame has run, two remain and 30 of 90 are free, 15 on each side.
  row->Children()[1]->Destroy();
  Layout::RebuildNow(row);
  EXPECT_EQ(Places(row), "0,0 30x10 | 30,0 30x10 | 60,0 30x10");
  Frames();
  EXPECT_EQ(Places(row), "15,0 30x10 | 45,0 30x10");
}

TEST_F(LayoutTest, ChildrenMayBeMovedByHandUntilSomethingChanges) {
  SceneObject* row =
      Make(R"({"size": [90, 10], "HorizontalLayout": {}, "children": [{"size": [30, 10]}, {"size": [30, 10]}]})");
  Frames();
  row->Children()[0]->transform.SetLocalPosition({-40, 20});
  Frames();
  // Moved 40 left and 20 up, the child is at -40 - 15 + 45 = -10 across and 5 - 20 - 5 = -20 down.
  // A frame in which nothing changes does not put it back.
  EXPECT_EQ(Places(row), "-10,-20 30x10 | 45,0 30x10");
  row->Get<Layout>()->SetEnabled(false);
  // A new child would normally bring a new layout; with the layout disabled the others stay and
  // the newcomer rests in the middle with no size.
  SceneObject* late = SceneObject::Create("late", row);
  Frames();
  EXPECT_EQ(Places(row), "-10,-20 30x10 | 45,0 30x10 | 45,5 0x0");
  late->DestroyNow();
  row->Get<Layout>()->SetEnabled(true);
  Layout::RebuildNow(row);
  EXPECT_EQ(Places(row), "15,0 30x10 | 45,0 30x10");
}

class Filler : public Component {
 protected:
  // Adds a child whenever the size changes, including the first time, and so makes new layout work
  // while a frame is already settling sizes.
  void SizeChanged() override { SceneObject::Create("late", object)->transform.SetSize({10, 10}); }
};
REGISTER(Filler, Component);

TEST_F(LayoutTest, WhatASizeChangeBringsIsLaidOutInTheSameFrame) {
  SceneObject* row = Make(R"({"size": [90, 10], "HorizontalLayout": {}, "Filler": {}})");
  Frames();
  EXPECT_EQ(Places(row), "40,0 10x10");
  row->transform.SetSize({100, 10});
  Frames();
  // Two children of 10 leave 80 of 100, so the row starts at 40. If the second child had to wait
  // for the next frame, it would not yet stand beside the first.
  EXPECT_EQ(Places(row), "40,0 10x10 | 50,0 10x10");
}

TEST_F(LayoutTest, ABoxGrowsWithTheTextInIt) {
  SceneObject* column = Make(R"({"size": [400, 900], "VerticalLayout": {"vertical": "top"}, "children": [
    {"name": "box", "size": [300, 0], "VerticalLayout": {"padding": 20, "resize": "both", "expand": "width"},
     "FitContent": {"width": false}, "children": [{"name": "text", "Text": {"text": "one", "size": 40}}]},
    {"name": "below", "size": [10, 10]}]})");
  Frames();
  float one = column->Find("box")->transform.Size().y;
  // The padding takes 20 above and 20 below, and a line of size 40 is higher than 40.
  EXPECT_GT(one, 40 + 40);
  EXPECT_EQ(column->Find("box/text")->transform.Size().x, 260);
  column->GetBelow<Text>()->text = "one line and then quite a few more words, so that it breaks";
  Frames();
  float many = column->Find("box")->transform.Size().y;
  // Without its padding the box is five times as high as before, as the longer text takes five
  // lines.
  EXPECT_NEAR(many - 40, 5 * (one - 40), 1);
  // The column's upper edge is 450 above its middle; the next child hangs right under the box,
  // with its own middle 5 lower.
  EXPECT_NEAR(column->Find("below")->transform.LocalPosition().y, 450 - many - 5, 1);
}

TEST_F(LayoutTest, ANameThatHadToShrinkGrowsWhenThereIsRoomAgain) {
  SceneObject* row = Make(R"({"size": [400, 60], "HorizontalLayout": {"resize": "width"}, "children": [
    {"size": [100, 60], "LayoutElement": {"minWidth": 60}, "Text": {"text": "Wishful Merman", "largest": 40, "smallest": 10, "wrap": false}},
    {"size": [300, 60], "LayoutElement": {"minWidth": 300}}]})");
  Frames(3);
  const Text* name = row->GetBelow<Text>();
  // The neighbour insists on 300 of 400, which leaves 100 for the name, so its letters have to
  // shrink.
  EXPECT_LT(name->Layout().Size(), 20);
  row->Children()[1]->SetActive(false);
  Frames(3);
  // If the name asked for room according to its shrunken letters, it could stay small for good.
  // With the neighbour gone it must return to its largest size.
  EXPECT_EQ(name->Layout().Size(), 40);
}
}  // namespace
