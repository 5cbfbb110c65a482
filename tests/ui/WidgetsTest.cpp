#include "core/scenes/SceneDictator.h"
#include "engine/controls/InputField.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/time/DeviceClock.h"
#include "engine/time/Time.h"
#include "tests/engine/input/HandsFixture.h"
#include "ui/tutorial/PaneMonolithTutorialHighlights.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/TimerText.h"

namespace {
class WidgetsTest : public HandsFixture {
 protected:
  static void Wait(float seconds) { Frames(static_cast<int>(seconds * 60 + 0.5f)); }
};

TEST_F(WidgetsTest, AClockSaysTheTime) {
  const std::tuple<const char*, int, const char*> cases[] = {
      {"{}", 3725, "02:05"},
      {R"({"showHour": true})", 3725, "01:02:05"},
      {R"({"showHour": true, "showSecond": false})", 3725, "01:02"},
      {R"({"showHour": true})", 90061, "01:01:01"},
      {"{}", -5, "00:00"},
  };
  for (auto& [settings, seconds, shown] : cases) {
    SceneObject* clock = Make(std::string(R"({"Text": {}, "TimerText": )") + settings + "}");
    clock->Get<TimerText>()->SetTime(seconds);
    EXPECT_EQ(*clock->Get<Text>()->text, shown);
  }
}

TEST_F(WidgetsTest, ACountdownEndsOnceAlsoWhenPushedBelowZero) {
  for (int taken : {0, -5}) {
    SceneObject* clock = Make(R"({"Text": {}, "TimerText": {"countUp": false}})");
    TimerText* timer = clock->Get<TimerText>();
    int ends = 0;
    timer->onCountDownComplete = {[&] { ends++; }};
    timer->SetTime(3);
    timer->Run();
    timer->AddTime(taken);
    Wait(taken ? 0.9f : 3.9f);
    EXPECT_EQ(*clock->Get<Text>()->text, "00:00");
    EXPECT_EQ(ends, 0);
    Wait(3);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(timer->IsRunning());
  }
}

TEST_F(WidgetsTest, AShortCountdownLeavesOutWhatIsOver) {
  for (auto& [hours, text] :
       std::map<double, std::string>{{25, "01:01:00:00"}, {1, "01:00:00"}, {0.5, "30:00"}, {0, "00:00"}})
    EXPECT_EQ(Countdown::ToText(TimeSpan::FromHours(hours), Countdown::Format::Short), text);
}

TEST_F(WidgetsTest, ACountdownGoesByTheClockAndNotByWhatItHasCounted) {
  DeviceClock::StopAt(DateTime(2026, 8, 14, 11, 0, 0, DateTime::Kind::Utc));
  SceneObject* clock = Make(R"({"Text": {}, "Countdown": {"clock": "device"}})");
  int ends = 0;
  clock->Get<Countdown>()->RunTo(DeviceClock::UtcNow() + TimeSpan::FromHours(75), {[&] { ends++; }});
  EXPECT_EQ(*clock->Get<Text>()->text, "3d 03:00:00");
  DeviceClock::Shift(TimeSpan::FromHours(48));  // the game was away
  Wait(1.1f);
  EXPECT_EQ(*clock->Get<Text>()->text, "27:00:00");
  clock->SetActive(false);
  DeviceClock::Shift(TimeSpan::FromHours(50));
  Wait(1.1f);
  EXPECT_EQ(ends, 0);  // whoever is not there is told on return
  clock->SetActive(true);
  EXPECT_EQ(*clock->Get<Text>()->text, "00:00:00");
  Wait(1.1f);
  EXPECT_EQ(ends, 1);
  DeviceClock::Reset();
}

TEST_F(WidgetsTest, AGroupThatFadesOnceStaysAfterThat) {
  SceneObject* object = Make(R"({"CanvasGroup": {}, "PaneFadeCanvasGroup": {"runOnce": true, "delay": 0.5}})");
  CanvasGroup* group = object->Get<CanvasGroup>();
  Wait(0.4f);
  EXPECT_EQ(group->alpha, 0);
  Wait(0.6f);
  EXPECT_NEAR(group->alpha, 0.5f, 0.05f);
  Wait(1);
  EXPECT_EQ(group->alpha, 1);
  object->SetActive(false);
  object->SetActive(true);
  Frames();
  EXPECT_EQ(group->alpha, 1);
}

TEST_F(WidgetsTest, WhatWasShakenIsBackInItsPlace) {
  SceneObject* object =
      Make(R"({"at": [30, 40], "Shaker": {"shakePosition": true, "startDelay": 0.1, "duration": 0.5}})");
  Transform& place = object->transform;
  Wait(0.3f);
  EXPECT_NE(place.AnchoredPosition(), Vec2(30, 40));
  Wait(0.5f);
  EXPECT_EQ(place.AnchoredPosition(), Vec2(30, 40));
  object->Send("ShakeNow");
  object->Send("Shake");  // while it still shakes
  object->SetActive(false);
  EXPECT_EQ(place.AnchoredPosition(), Vec2(30, 40));
}

TEST_F(WidgetsTest, ObjectsHideBehindASceneOfOneKind) {
  SceneObject* root = Make(R"({"ToggleOnAsyncSceneLoad": {"objects": ["a", "b"], "sceneToWatch": "Store"},
    "children": [{"name": "a", "active": false}, {"name": "b"}]})");
  Frames();
  auto& scenes = *SceneDictator::Instance();
  scenes.onSceneLoaded.Run(SceneType::Pets);
  EXPECT_TRUE(root->Find("b")->IsActive());
  scenes.onSceneLoaded.Run(SceneType::Store);
  EXPECT_FALSE(root->Find("b")->IsActive());
  scenes.onSceneUnloaded.Run(SceneType::Store);
  EXPECT_FALSE(root->Find("a")->IsActive());
  EXPECT_TRUE(root->Find("b")->IsActive());
}

TEST_F(WidgetsTest, AnInputFieldTakesWhatItsRulesAllow) {
  const std::pair<const char*, const char*> cases[] = {
      {R"({"letterOrDigit": true, "additional": "'"})", "añ7'"},
      {R"({"whiteSpace": true, "punctuation": true})", " !¿'"},
      {"{}", ""},
  };
  for (auto& [rules, taken] : cases) {
    SceneObject* object = Make(std::string(R"({"InputField": {}, "InputFieldPlus": )") + rules + "}");
    Frames();
    object->Get<InputField>()->SetValue("añ7 !¿'+");
    EXPECT_EQ(object->Get<InputField>()->Value(), taken) << rules;
  }
}

TEST_F(WidgetsTest, AHighlightedObjectLooksUnmovedAndReturns) {
  SceneObject* canvas =
      Make(R"({"Canvas": {}, "PaneMonolithTutorialHighlights": {"highlights": ["row/b"]}, "children": [
    {"name": "row", "size": [600, 100], "HorizontalLayout": {},
     "children": [{"name": "a"}, {"name": "b", "size": [100, 100], "Button": {}}, {"name": "c"}]},
    {"name": "stage", "at": [50, 300], "scale": 2}]})");
  Frames();
  SceneObject *row = canvas->Find("row"), *b = row->Find("b");
  Vec3 before = b->transform.Position();
  auto* highlights = canvas->Get<PaneMonolithTutorialHighlights>();
  EXPECT_EQ(highlights->HighlightByIndex(1, canvas->Find("stage"), true), nullptr);
  EXPECT_EQ(highlights->HighlightByIndex(0, canvas->Find("stage"), true), b);
  Frames();
  EXPECT_EQ(b->Parent(), canvas->Find("stage"));
  EXPECT_NEAR((b->transform.Position() - before).Length(), 0, 1e-3);
  EXPECT_FALSE(b->Get<Button>()->IsInteractable());
  highlights->UnhighlightCurrent();
  Frames();
  EXPECT_EQ(b->SiblingIndex(), 1u);
  EXPECT_NEAR((b->transform.Position() - before).Length(), 0, 1e-3);
  EXPECT_TRUE(b->Get<Button>()->IsInteractable());
}

TEST_F(WidgetsTest, AHeldButtonChangesThePaceOfTheGame) {
  for (auto [effect, held, released] :
       {std::tuple("SpeedUp", 8.f, 1.f), {"SlowDown", 0.2f, 1.f}, {"Pause", 0.f, 0.f}}) {
    SceneObject* canvas = Make(std::string(R"({"Canvas": {}, "children": [{"size": [200, 200], "Image": {},
      "UIButtonEventSpeedUpTime": {"timeEffect": ")") +
                               effect + R"("}}]})");
    Frames();
    Hands::Press({270, 480});
    Frames();
    EXPECT_EQ(Time::scale, held) << effect;
    Hands::Release({270, 480});
    Frames(10);
    EXPECT_EQ(Time::scale, released) << effect;
    if (Time::scale == 0) {  // the next press ends a pause
      Hands::Press({270, 480});
      Frames();
    }
    EXPECT_EQ(Time::scale, 1) << effect;
    canvas->DestroyNow();
  }
}
}  // namespace
