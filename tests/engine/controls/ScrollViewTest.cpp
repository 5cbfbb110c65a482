/*
 * Scrolls a view by finger, wheel and code, and checks a list that fills such a view with a few
 * reused cells. The first fixture puts a button under the finger, so its tests can also tell a tap
 * from a drag. In the second, cells record the index they are told, and the indices found below
 * the content show which entries are present. Positions are read after frames have passed, because
 * gliding, springing back and refilling happen there.
 */
#include "engine/controls/ScrollView.h"

#include "engine/controls/Button.h"
#include "engine/controls/RecyclingList.h"
#include "tests/engine/input/HandsFixture.h"

namespace {
// 400 units to look through, 2000 to look at, and a button in the middle of the view.
class ScrollViewTest : public HandsFixture {
 protected:
  void SetUp() override {
    HandsFixture::SetUp();
    canvas = Make(R"({"Canvas": {}, "children": [
      {"name": "view", "size": [600, 400], "Image": {}, "Mask": {}, "ScrollView": {}, "children": [
        {"name": "content", "anchor": "fill top", "pivot": [0.5, 1], "size": [0, 2000], "children": [
          {"name": "button", "anchor": "top", "at": [0, -200], "size": [200, 200], "Image": {}, "Button": {}}]}]}]})");
    view = canvas->GetBelow<ScrollView>();
    canvas->GetBelow<Button>()->clicked.Add([this] { clicks++; });
    Frames();
  }
  // How far the content has moved up: 0 at the top and 2000 - 400 = 1600 at the bottom, while
  // Position().y runs the other way, from 1 to 0.
  float Down() const { return view->Content()->transform.AnchoredPosition().y; }

  SceneObject* canvas = nullptr;
  ScrollView* view = nullptr;
  int clicks = 0;
};

TEST_F(ScrollViewTest, ItFollowsTheFingerGlidesOnAndRestsWithinItsEnds) {
  EXPECT_EQ(view->Position().y, 1);
  Hands::Press(Hands::FromDesign({540, 960}));
  for (int i = 1; i <= 10; i++) {
    // The first step of 30 only begins the drag, so 300 units of finger move the content by 270.
    Hands::Move(Hands::FromDesign({540, 960.f + float(i) * 30}));
    Frames();
  }
  EXPECT_NEAR(Down(), 270, 1);  // from where the drag began
  Hands::Release(Hands::FromDesign({540, 1260}));
  Frames();
  EXPECT_GT(Down(), 280);
  Frames(300);
  float rest = Down();
  EXPECT_GT(rest, 500);
  EXPECT_LT(rest, 1600);
  Frames(10);
  EXPECT_EQ(Down(), rest);
  EXPECT_EQ(clicks, 0);
}

TEST_F(ScrollViewTest, BeyondItsEndItGivesWayAndComesBack) {
  Hands::Press(Hands::FromDesign({540, 960}));
  // This short move begins the drag. The next goes 300 units further, but beyond the end the
  // content follows only part of the way.
  Hands::Move(Hands::FromDesign({540, 940}));
  Hands::Move(Hands::FromDesign({540, 640}));
  Frames();
  EXPECT_LT(Down(), -50);
  EXPECT_GT(Down(), -200);
  Hands::Release(Hands::FromDesign({540, 640}));
  Frames(120);
  EXPECT_NEAR(Down(), 0, 1e-3);
}

TEST_F(ScrollViewTest, ATapClicksUnlessItOnlyStopsTheGliding) {
  Tap({540, 960});
  EXPECT_EQ(clicks, 1);
  // The button is made so large that it stays under the finger wherever the content glides; a
  // missing click then means that the tap was used to stop it.
  canvas->GetBelow<Button>()->transform().SetSizeDelta({500, 4000});
  Drag({{540, 960}, {540, 1010}}, 2);
  float before = Down();
  Tap({540, 960});
  EXPECT_EQ(clicks, 1);
  EXPECT_NEAR(Down(), before, 20);
  Tap({540, 960});
  EXPECT_EQ(clicks, 2);
}

TEST_F(ScrollViewTest, CodeAndWheelMoveItAndAreReported) {
  std::vector<float> told;
  view->changed.Add([&](Vec2 position) { told.push_back(position.y); });
  view->ScrollToBottom();
  EXPECT_EQ(Down(), 1600);
  // A quarter from the bottom: (1 - 0.25) * 1600 = 1200.
  view->SetPosition({0, 0.25f});
  EXPECT_EQ(Down(), 1200);
  EXPECT_EQ(told, (std::vector<float>{0, 0.25f}));
  // The pointer must be over the view for the wheel to reach it. One notch moves the content by
  // 120, from 1200 to 1080.
  Hands::Move(Hands::FromDesign({540, 960}));
  Hands::Wheel({0, 1});
  Frames();
  EXPECT_EQ(Down(), 1080);
  // Shorter content leaves a range of 1000 - 400 = 600, and the position is pulled back into it.
  // Content smaller than the view rests at the top.
  view->Content()->transform.SetSizeDelta({0, 1000});
  Frames();
  EXPECT_EQ(Down(), 600);
  view->Content()->transform.SetSizeDelta({0, 100});
  Frames();
  EXPECT_EQ(Down(), 0);
  EXPECT_EQ(view->Position().y, 1);
}

class ListCell : public Component {
 public:
  int index = -1, times = 0;
  void ScrollCellIndex(int value) {
    index = value;
    times++;
  }
  // Registering the method under its name lets code that does not know this type call it.
  static void Describe(Members<ListCell>& m) { m.handler("ScrollCellIndex", &ListCell::ScrollCellIndex); }
};
REGISTER(ListCell, Component);

class RecyclingListTest : public HandsFixture {
 protected:
  // Lists the indices in the order the cells are found, so the checks cover the order of the cells
  // as well.
  static std::string Shown(const SceneObject* content) {
    std::string shown;
    for (ListCell* cell : content->GetAllBelow<ListCell>())
      shown += (shown.empty() ? "" : " ") + std::to_string(cell->index);
    return shown;
  }
};

TEST_F(RecyclingListTest, FewCellsServeALongList) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [
    {"name": "view", "size": [600, 350], "Image": {}, "ScrollView": {"content": "content"},
     "RecyclingList": {"cell": "cell", "count": 1000, "spacing": [0, 20]}, "children": [
       {"name": "cell", "active": false, "size": [500, 80], "ListCell": {}},
       {"name": "content", "anchor": "fill top"}]}]})");
  RecyclingList* list = canvas->GetBelow<RecyclingList>();
  SceneObject* content = canvas->Find("view/content");
  ScrollView* view = canvas->GetBelow<ScrollView>();
  // Each cell takes 80 + 20 = 100 units, so a view of 350 shows three whole cells and part of a
  // fourth.
  list->Refill();
  EXPECT_EQ(Shown(content), "0 1 2 3");
  list->Refill(500);
  EXPECT_EQ(Shown(content), "500 501 502 503");
  // The view's top is 175 units above the middle and the cell is 80 high, so its lower edge lies
  // at 95 units, or 0.95.
  EXPECT_NEAR(list->CellOf(500)->transform.WorldBounds().y, 0.95f, 1e-3);  // at the view's top

  content->transform.SetAnchoredPosition({0, 49900});
  Frames();
  EXPECT_EQ(Shown(content), "499 500 501 502");
  // The content is 1000 * 100 - 20 = 99980 high, so the view begins at 99630, within cell 996.
  view->ScrollToBottom();
  Frames();
  EXPECT_EQ(Shown(content), "996 997 998 999");
  EXPECT_LE(content->Children().size(), 5);

  list->count = 2;
  list->Refresh();
  Frames();
  EXPECT_EQ(Shown(content), "0 1");
  EXPECT_EQ(list->CellOf(2), nullptr);
  int times = list->CellOf(0)->Get<ListCell>()->times;
  SceneObject* first = list->CellOf(0);
  // Refreshing keeps the cell objects and tells each its index once more.
  list->Refresh();
  EXPECT_EQ(list->CellOf(0), first);
  EXPECT_EQ(first->Get<ListCell>()->times, times + 1);
}

TEST_F(RecyclingListTest, CellsMayStandInColumns) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [
    {"name": "view", "size": [600, 200], "Image": {}, "ScrollView": {"content": "content"},
     "RecyclingList": {"cell": "cell", "count": 8, "columns": 3, "before": 30}, "children": [
       {"name": "cell", "active": false, "size": [200, 100], "ListCell": {}},
       {"name": "content", "anchor": "fill top"}]}]})");
  RecyclingList* list = canvas->GetBelow<RecyclingList>();
  // Rows begin at 30, 130 and 230, and the content ends at 330. The view can therefore begin no
  // lower than 130, just where the first row ends, and shows the other two.
  list->Refill(7);
  EXPECT_EQ(Shown(canvas->Find("view/content")), "3 4 5 6 7");
  EXPECT_EQ(list->CellOf(7)->transform.LocalPosition().x, 0);
  // Entry 6 is in the left column of the third row: 30 + 2 * 100 = 230 down.
  EXPECT_EQ(list->CellOf(6)->transform.AnchoredPosition(), (Vec2{-200, -230}));
}
}  // namespace
