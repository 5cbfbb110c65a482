#include "engine/drawing/Screen.h"
#include "engine/input/Hands.h"
#include "tests/engine/objects/Make.h"
#include "tests/net/GameFixture.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/tooltips/PaneDynamicPlacementManager.h"

namespace {
class TooltipTest : public GameFixture {
 protected:
  void SetUp() override {
    Screen::Open({.width = 540, .height = 960, .window = false});
    Begin("");
    manager = PaneDynamicPlacementManager::Instance();
    ASSERT_TRUE(manager);
  }
  void TearDown() override {
    GameFixture::TearDown();
    Screen::Close();
  }
  static void Frames(int count = 1) { FakeServer::Frames(count); }

  PaneDynamicPlacementManager* manager = nullptr;
};

TEST_F(TooltipTest, ARefusedPointTakesNothingAway) {
  constexpr const char* point = R"({"DynamicPlacementPoint": {"myLocation": "bottomCenter"}})";
  EXPECT_EQ(manager->PlaceGameObject<DynamicToolTip>(DynamicPlacementLocation::BottomCenter), nullptr);
  SceneObject* first = Make(point);
  Frames();
  SceneObject* second = Make(point);
  Frames();
  second->Destroy();
  Frames();
  auto* placed = manager->PlaceGameObject<DynamicToolTip>(DynamicPlacementLocation::BottomCenter);
  ASSERT_TRUE(placed);
  EXPECT_EQ(placed->object->Parent(), first);
}

TEST_F(TooltipTest, ATooltipStaysInViewAndGoesByItself) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [
    {"name": "middle"}, {"name": "edge", "anchor": "right"}]})");
  for (auto [name, shift] : {std::pair("middle", 0.f), {"edge", -0.45f * 400}}) {
    auto* tip = manager->PlaceGameObject<DynamicToolTip>();
    ASSERT_TRUE(tip);
    Ref<SceneObject> object = tip->object;
    int ends = 0;
    tip->onDestroyAction = {[&] { ends++; }};
    tip->ShowToolTip(canvas->Find(name), "New here!", {.above = true, .displayDuration = 2, .size = {400, 0}});
    EXPECT_NEAR(object->Find("Top/Box")->transform.AnchoredPosition().x, shift, 0.5f) << name;
    EXPECT_FALSE(object->Find("Bottom")->IsActive());
    Frames(60);
    EXPECT_EQ(object->Get<CanvasGroup>()->alpha, 1);
    Frames(80);
    EXPECT_FALSE(object);
    EXPECT_EQ(ends, 1);
  }
}

TEST_F(TooltipTest, ATooltipGoesAtATouchAndOnceItIsPointless) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [{"name": "piece"}]})");
  bool isThere = true;
  for (auto end : std::initializer_list<void (*)(bool&)>{[](bool&) {
                                                           Hands::Tap({20, 20});
                                                         },
                                                         [](bool& isThere) { isThere = false; }}) {
    auto* tip = manager->PlaceGameObject<DynamicToolTip>();
    Ref<SceneObject> object = tip->object;
    tip->ShowToolTip(canvas->Find("piece"), "Catch it!",
                     {.above = true, .displayDuration = 3, .isTrue = [&] { return isThere; }});
    Frames(60);
    EXPECT_TRUE(object);
    end(isThere);
    Frames(20);
    EXPECT_FALSE(object);
  }
}
}  // namespace
