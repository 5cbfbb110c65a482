/*
 * Builds buttons from JSON and drives them by pointer calls, clicks and frames. The first tests
 * check labels, the shift and scale of parts while pressed, and a gradual change of gradient.
 * GameButtonsTest adds a fake server: a button that needs the network turns itself off until the
 * answer comes and then tells the result. The last test lets a button close its own window and
 * open another.
 */
#include <gtest/gtest.h>

#include "core/app/App.h"
#include "engine/app/Frame.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "player/Player.h"
#include "tests/engine/objects/Make.h"
#include "tests/net/GameFixture.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/windows/WGWindowManager.h"

TEST(ButtonsTest, ThePlayButtonNamesTheLevel) {
  // Thousands are cut, not rounded: 12999 gives 12K, while 9999 is still written out.
  const std::pair<int, const char*> cases[] = {
      {1, "PLAY"}, {27, "LEVEL 27"}, {9999, "LEVEL 9999"}, {12999, "LEVEL 12K"}};
  for (auto& [level, label] : cases) {
    App::Player().level = level;
    SceneObject* button = Make(R"({"Button": {}, "Text": {}, "ButtonPlayGame": {"buttonLabel": "."}})");
    Frame::Run(1 / 60.f);
    EXPECT_EQ(*button->Get<Text>()->text, label);
  }
  App::Player().level = 1;
  Frame::End();
}

TEST(ButtonsTest, PartsOfAButtonShowItsState) {
  // A percentage is taken of the button's size: -0.05 of 100 moves the part from 4 to -1, and half
  // of its scale 2 is 1. Pixels add 2 to the 3, and the scale becomes 0.5 itself.
  for (auto [type, offset, at, scale] :
       {std::tuple("Percentage", "[0, -0.05]", Vec2{3, -1}, 1.f), std::tuple("Pixel", "[2, 0]", Vec2{5, 4}, 0.5f)}) {
    SceneObject* button =
        Make(std::string(R"({"size": [200, 100], "MultiGraphicButton": {
        "offsetTransforms": ["part"], "pressedOffset": )") +
             offset + R"(, "pressedOffsetType": ")" + type +
             R"(", "scalingTransforms": ["part"], "pressedScale": [0.5, 0.5], "pressedScalingType": ")" + type +
             R"(", "useOverlay": true, "overlays": ["part"]},
      "children": [{"name": "part", "at": [3, 4], "scale": 2, "Image": {}}]})");
    auto* control = button->Get<MultiGraphicButton>();
    SceneObject* part = button->Find("part");
    EXPECT_FALSE(part->Get<Image>()->IsEnabled());
    control->OnPointerEnter({});
    control->OnPointerDown({});
    EXPECT_EQ(part->transform.AnchoredPosition(), at) << type;
    EXPECT_EQ(part->transform.LocalScale().x, scale) << type;
    control->OnPointerUp({});
    EXPECT_EQ(part->transform.AnchoredPosition(), (Vec2{3, 4}));
    EXPECT_EQ(part->transform.LocalScale().x, 2);
    // The overlay shows on a button that cannot be used; a frame runs first so that the change is
    // noticed.
    control->interactable = false;
    Frame::Run(1 / 60.f);
    EXPECT_TRUE(part->Get<Image>()->IsEnabled());
  }
  Frame::End();
}

TEST(ButtonsTest, AGradientChangesGradually) {
  SceneObject* object = Make(R"({"Image": {}, "GradientButton": {
      "gradient_default": {"color1": "#000000", "angle": 10}, "gradient_pressed": {"color1": "#FFFFFF", "angle": 90}}})");
  auto* button = object->Get<Button>();
  const Image* image = object->Get<Image>();
  button->OnPointerEnter({});
  button->OnPointerDown({});
  // After a twentieth of a second the angle must be on its way from 10 to 90; the nine frames
  // further down must be enough to come all the way back.
  for (int i = 0; i < 3; i++) Frame::Run(1 / 60.f);
  EXPECT_GT(image->angle, 20);
  EXPECT_LT(image->angle, 80);
  button->OnPointerUp({});
  button->OnPointerExit({});
  for (int i = 0; i < 9; i++) Frame::Run(1 / 60.f);
  EXPECT_EQ(image->angle, 10);
  EXPECT_EQ(image->color, (Color{0, 0, 0, 1}));
  Frame::End();
}

class GameButtonsTest : public GameFixture {
 protected:
  // Each button gets a canvas of its own and is 200 wide, so those at -200 and 200 leave a gap and
  // do not cover each other.
  PaneNetworkedButton* Add(const char* name, int x) {
    SceneObject* canvas = Make(R"({"Canvas": {"layer": "Immediate", "order": 200}, "children": [{
      "at": [)" + std::to_string(x) + R"(, 0], "size": [200, 200], "Image": {},
      "PaneNetworkedButton": {"waitingDisplay": "wait", "hiddenWhileWaiting": ["label"]},
      "children": [{"name": "wait", "active": false}, {"name": "label"}]}]})");
    auto* button = canvas->GetBelow<PaneNetworkedButton>();
    // This keeps the bare pointer to the name, so callers must pass a literal or something that
    // lives as long as the button.
    button->onConnectionClick = {[this, name](bool connected) { told += name + std::string(connected ? "+" : "-"); }};
    return button;
  }

  bool online = true;
  std::string told;
  FakeServer server{[this](auto&, auto& response) { response.status = online ? 200 : 500; }};
};

TEST_F(GameButtonsTest, OneAtATimeLearnsWhetherThereIsAConnection) {
  Begin(server.url);
  PaneNetworkedButton *a = Add("a", -200), *b = Add("b", 200);
  FakeServer::Frames(2);
  a->Click();
  // This click comes while a waits and leads to nothing: b stays usable and told gets no word of
  // it.
  b->Click();
  EXPECT_FALSE(a->IsInteractable());
  EXPECT_TRUE(a->object->Find("wait")->IsActive());
  EXPECT_FALSE(a->object->Find("label")->IsActive());
  EXPECT_TRUE(b->IsInteractable());
  FakeServer::Frames(3);
  EXPECT_EQ(told, "a+");
  EXPECT_TRUE(a->IsInteractable());
  EXPECT_FALSE(a->object->Find("wait")->IsActive());

  online = false;
  a->Click();
  // Hidden before the answer comes, a must tell nothing and must not keep b from asking.
  a->object->SetActive(false);  // gives way to others
  FakeServer::Frames(3);
  b->Click();
  FakeServer::Frames(3);
  EXPECT_EQ(told, "a+b-");

  b->Click();
  // Its order 201 lies above the buttons' 200 and its image fills the canvas, so the answer finds
  // b covered and is not told.
  Make(R"({"Canvas": {"layer": "Immediate", "order": 201}, "children": [{"anchor": "fill", "Image": {}}]})");  // a new page
  FakeServer::Frames(3);
  EXPECT_EQ(told, "a+b-");
}

TEST_F(GameButtonsTest, AWindowGivesWayToTheOneThatItsButtonOpens) {
  Begin("");
  WGWindowManager* manager = WGWindowManager::Instance();
  ASSERT_TRUE(manager);
  Component* message = manager->ShowPaneMonolith("WGMessagePopup", false);
  ASSERT_TRUE(message);
  SceneObject* button = Make(R"({"Button": {},
    "ButtonWindowToggle": {"closeSelf": true, "toggleWindow": "WGLanguageSelectPopup"}})");
  Component* toggle = button->Get("ButtonWindowToggle");
  // The window is set by the name of the member. The dynamic_cast to void* gives the address of
  // the whole object, which may differ from that of its Component base.
  toggle->Class().FindMember("selfWindow")->Set(dynamic_cast<void*>(toggle), Ref<SceneObject>(message->object));
  FakeServer::Frames(30);
  button->Get<Button>()->Click();
  FakeServer::Frames(30);
  EXPECT_TRUE(manager->ShowingWindow("WGLanguageSelectPopup"));
}
