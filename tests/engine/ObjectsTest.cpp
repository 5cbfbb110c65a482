/*
 * Tests the tree of objects and components: templates and their copies, the steps of a component's
 * life, handlers called by name, routines, callback lists and transforms. Small components write
 * words into the shared string told, and a test compares the whole of it, which checks what
 * happened and also the order. Time moves only when a test runs a frame, so waits come out the
 * same on each run. SetUp empties told; TearDown ends the frames and resets the time scale, which
 * is global.
 */
#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/log/Log.h"
#include "engine/objects/Scene.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"
#include "engine/time/Time.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
std::string told;  // what happened, in order

void Tell(const std::string& text) { told += (told.empty() ? "" : " ") + text; }

class ObjectsTest : public testing::Test {
 protected:
  void SetUp() override { told.clear(); }
  void TearDown() override {
    Frame::End();
    Time::scale = 1;
  }
  static void Frames(int count = 1, float seconds = 1 / 60.f) {
    for (int i = 0; i < count; i++) Frame::Run(seconds);
  }
};

// Reports each step of its life with the name of its object. Start adds the text, which shows
// whether a value was set in time.
class Teller : public Component {
 public:
  std::string text = "-";
  Ref<Teller> friendly;
  void SetText(std::string value) { text = std::move(value); }
  void Greet() { Tell("greet:" + object->name); }
  void GreetFriend() { friendly->Greet(); }

  // Names the fields that a template may fill and the methods that can be called by name.
  static void Describe(Members<Teller>& m) {
    m.field("text", &Teller::text)
        .field("friendly", &Teller::friendly)
        .handler("SetText", &Teller::SetText)
        .handler("Greet", &Teller::Greet)
        .handler("GreetFriend", &Teller::GreetFriend);
  }

 protected:
  void Created() override { Tell("created:" + object->name); }
  void Enabled() override { Tell("enabled:" + object->name); }
  void Start() override { Tell("start:" + object->name + ":" + text); }
  void Disabled() override { Tell("disabled:" + object->name); }
  void Destroyed() override { Tell("destroyed:" + object->name); }
};
REGISTER(Teller, Component);

// Gives a template, not a live object: its components take no steps until it is instantiated.
SceneObject* FromText(const char* text, const char* name) {
  Json json;
  std::string error;
  EXPECT_TRUE(Json::Parse(text, json, &error, true)) << error;
  return Templates::FromJson(json, name);
}

TEST_F(ObjectsTest, AnOwnFoldersTemplatesComeFirstAndMayChangeTheSharedOnes) {
  TestFolder folder;
  folder.Write("ui/Card.json", R"({"children": [{"name": "Icon"}, {"name": "Label", "at": [1, 0]}]})");
  folder.Write("ui/list/1One.json", "{}");
  // The include means the shared card, although this file has the same path within its own folder.
  // The change then touches only the child it names, so Icon stays.
  folder.Write("game/Other/ui/Card.json", R"({"include": "ui/Card", "change": {"Label": {"at": [2, 0]}}})");
  folder.Write("game/Other/ui/list/2Two.json", "{}");
  Resources::SetRoots({folder.path});
  Resources::SetOwnFolder("game/Other/");
  // Loaded templates are kept, so they have to be forgotten whenever the folders change.
  Templates::Forget();
  EXPECT_EQ(Templates::Load("ui/Card")->Find("Label")->transform.AnchoredPosition().x, 2);
  EXPECT_TRUE(Templates::Load("ui/Card")->Find("Icon"));
  // One file comes from each folder: the own list adds to the shared one and doesn't replace it.
  EXPECT_EQ(Templates::LoadAll("ui/list").size(), 2u);
  Resources::SetOwnFolder("");
  Templates::Forget();
  EXPECT_EQ(Templates::Load("ui/Card")->Find("Label")->transform.AnchoredPosition().x, 1);
  Resources::SetRoots({});
  Templates::Forget();
}

TEST_F(ObjectsTest, StepsRunOverTheWholeTreeInOrder) {
  SceneObject* window = FromText(
      R"({"Teller": {}, "children": [{"name": "a", "Teller": {}}, {"name": "b", "active": false, "Teller": {}}]})",
      "w");
  EXPECT_EQ(told, "");
  SceneObject* live = window->Instantiate();
  // Set after Enabled but before the first frame, and Start still sees it.
  live->Get<Teller>()->text = "filled";
  // The whole tree is created before anything in it is enabled. The inactive b gets neither step
  // until it is switched on.
  EXPECT_EQ(told, "created:w created:a enabled:w enabled:a");
  told.clear();
  Frames();
  EXPECT_EQ(told, "start:w:filled start:a:-");
  told.clear();
  live->Find("b")->SetActive(true);
  // Switched off before a frame could run, so b hasn't started yet. After the return only b gets
  // its Start, because w and a had theirs.
  live->SetActive(false);
  Frames();
  live->SetActive(true);
  Frames();
  EXPECT_EQ(told, "created:b enabled:b disabled:w disabled:a disabled:b enabled:w enabled:a enabled:b start:b:-");
}

TEST_F(ObjectsTest, CopiesReferToCopies) {
  // Two objects are called "end", so the path has to lead to the inner one, and "." means the
  // object itself. In the copy both must point into the copy and not back to the original.
  SceneObject* original = FromText(R"({
    "Teller": {"friendly": "inner/end"},
    "children": [{"name": "end", "Teller": {}}, {"name": "inner", "children": [{"name": "end", "Teller": {"friendly": "."}}]}]})",
                                   "root");
  SceneObject* copy = original->Instantiate();
  Teller* end = copy->Find("inner/end")->Get<Teller>();
  EXPECT_EQ(copy->Get<Teller>()->friendly, end);
  EXPECT_EQ(end->friendly, end);
}

TEST_F(ObjectsTest, AHandlerTakesAnArgumentOrNone) {
  SceneObject* object = SceneObject::Create("o");
  Teller* teller = object->Add<Teller>();
  object->Send("SetText", std::string("plain"));
  EXPECT_EQ(teller->text, "plain");
  object->Send("SetText", Json("from a template"));
  EXPECT_EQ(teller->text, "from a template");
  told.clear();
  // An argument is dropped if the handler takes none, and a name without a handler is passed over.
  object->Send("Greet", 5);
  object->Send("NobodyKnowsThis");
  EXPECT_EQ(told, "greet:o");
}

class Bell : public Component {
 public:
  CallbackList<std::string> rung;
  static void Describe(Members<Bell>& m) { m.field("rung", &Bell::rung); }
};
REGISTER(Bell, Component);

TEST_F(ObjectsTest, AMissingPartEndsTheCallAndTheLogTellsWhose) {
  std::string logged;
  int hook = Log::AddHook([&](Log::Level, std::string_view text, std::string_view) { logged += text; });
  SceneObject* lonely = SceneObject::Create("lonely");
  lonely->Add<Teller>();
  // The friend was never set. Using it throws, which ends this call alone and is logged with the
  // component and its object.
  lonely->Send("GreetFriend");
  // The hook writes to a local string, so it must go before the test returns.
  Log::RemoveHook(hook);
  EXPECT_TRUE(logged.starts_with("Teller of lonely: exception: there is no ")) << logged;
}

TEST_F(ObjectsTest, ATemplateFillsCallbackListsThatCopiesOwn) {
  // A bare name calls the handler on the bell's own object with what the list is run with. "on"
  // picks another object, and "with" puts a fixed value in place of the argument.
  SceneObject* original = FromText(R"({
    "Bell": {"rung": ["SetText", {"on": "inner", "call": "SetText", "with": "fixed"}, {"on": "inner", "call": "Greet"}]},
    "Teller": {}, "children": [{"name": "inner", "Teller": {}}]})",
                                   "root");
  SceneObject* copy = original->Instantiate();
  // Clears the list of a copy of the copy; the copy's own list must still ring below.
  copy->Instantiate()->Get<Bell>()->rung.Clear();
  told.clear();
  copy->Get<Bell>()->rung.Run("ding");
  EXPECT_EQ(copy->Get<Teller>()->text, "ding");
  EXPECT_EQ(copy->Find("inner")->Get<Teller>()->text, "fixed");
  EXPECT_EQ(original->Find("inner")->Get<Teller>()->text, "-");
  EXPECT_EQ(told, "greet:inner");
}

// An update destroys one of a row's three children and adds another; someone waits for the end of that frame.
class Row : public Component {
 public:
  Ref<SceneObject> old;
  Routine WaitForEnd() {
    co_await EndOfFrame{};
    Tell("end:" + std::to_string(object->Children().size()) + (old ? ":held" : ":gone"));
  }

 protected:
  void Start() override {
    for (const char* name : {"a", "b", "c"}) SceneObject::Create(name, object);
  }
  void Update() override {
    // After the exchange there are three children again, a, c and d, so Gone is what keeps a later
    // frame from doing it once more.
    if (object->Children().size() != 3 || old.Gone()) return;
    old = object->Children()[1];
    old->Destroy();
    SceneObject::Create("d", object);
    WaitForEnd();
  }
  void LateUpdate() override {
    if (old) Tell("late:" + std::to_string(object->Children().size()));
  }
};
REGISTER(Row, Component);

TEST_F(ObjectsTest, DestroyedObjectsGoBeforeTheEndOfTheFrame) {
  SceneObject::Create("row")->Add<Row>();
  Frames();
  // Late in the frame b still counts: a, b, c and d make 4. By the end of the frame it has been
  // removed, and the Ref reads as empty.
  EXPECT_EQ(told, "late:4 end:3:gone");
}

class Waiter : public Component {
 public:
  Routine Ends(std::string name, int times) {
    for (int i = 0; i < times; i++) {
      co_await EndOfFrame{};
      Tell(name);
    }
  }
  Routine After(float seconds) {
    co_await Seconds{seconds};
    Tell("routine");
  }
  // Stopping its own routines doesn't cut this one off on the spot: it runs on to its next wait
  // and never returns from it.
  Routine Outer() {
    co_await After(0.05f);
    Tell("outer");
    StopRoutines();
    Tell("still");
    co_await NextFrame{};
    Tell("never");
  }
  void Call() { Tell("call"); }
  static void Describe(Members<Waiter>& m) { m.handler("Call", &Waiter::Call); }
};
REGISTER(Waiter, Component);

TEST_F(ObjectsTest, WaitersResumeInTheOrderInWhichTheyBeganToWait) {
  Waiter* waiter = SceneObject::Create("o")->Add<Waiter>();
  waiter->Ends("A", 2);
  waiter->Ends("B", 1);
  Frames();
  EXPECT_EQ(told, "A B");
  Frames();
  // A begins its second wait while the first frame is ending, and is resumed only by the next
  // frame.
  EXPECT_EQ(told, "A B A");
}

TEST_F(ObjectsTest, RoutinesEndWhenSwitchedOffButDelayedCallsGoOn) {
  SceneObject* object = SceneObject::Create("o");
  Waiter* waiter = object->Add<Waiter>();
  waiter->After(0.1f);
  waiter->CallLater("Call", 0.1f);
  Frames();
  // Switching off ends the waiting routine for good, and switching on again doesn't revive it. The
  // delayed call isn't bound to that and comes after 0.1 s.
  object->SetActive(false);
  waiter->After(0);  // nothing starts on an inactive object
  object->SetActive(true);
  Frames(10);
  EXPECT_EQ(told, "call");
}

TEST_F(ObjectsTest, ARoutineWaitsForAnotherAndCanStopItself) {
  SceneObject::Create("o")->Add<Waiter>()->Outer();
  Frames(10);
  EXPECT_EQ(told, "routine outer still");
}

TEST_F(ObjectsTest, AtTimeScaleZeroOnlyUnscaledThingsGoOn) {
  Waiter* waiter = SceneObject::Create("o")->Add<Waiter>();
  Time::scale = 0;
  waiter->Ends("e", 10);
  waiter->After(0.1f);
  waiter->CallLater("Call", 0.1f, Component::Clock::Unscaled);
  Frames(10);
  // 0.1 s is six frames, and delayed calls come before the end of a frame, so five ends go first.
  // The routine waits in scaled time, which stands still, so it isn't heard of.
  EXPECT_EQ(told, "e e e e e call e e e e e");
}

TEST_F(ObjectsTest, ACallbackListMayChangeWhileItRuns) {
  // Being Tracked lets the list notice that the listener has gone.
  struct Listener : Tracked {
    CallbackList<>& list;
    explicit Listener(CallbackList<>& list) : list(list) {}
    void First() {
      Tell("first");
      // Takes effect in the run under way: Second, which was next, is no longer called.
      list.Remove(this, &Listener::Second);
      // Two are left after the first removal, so Fourth is added, but it is first called in the
      // next run. By then the count is 3, and it isn't added twice.
      if (list.Count() == 2) list.Add(this, &Listener::Fourth);
    }
    void Second() { Tell("second"); }
    void Third() { Tell("third"); }
    void Fourth() { Tell("fourth"); }
  };
  CallbackList<> list;
  auto listener = std::make_unique<Listener>(list);
  list.Add(listener.get(), &Listener::First);
  list.Add(listener.get(), &Listener::Second);
  list.Add(listener.get(), &Listener::Third);
  list.Run();
  EXPECT_EQ(told, "first third");
  list.Run();
  EXPECT_EQ(told, "first third first third fourth");
  listener.reset();
  list.Add([] {});
  EXPECT_EQ(list.Count(), 1);  // even a list that never runs forgets those who have gone
}

TEST_F(ObjectsTest, ReparentingKeepsTheWorldOrTheLocalPlace) {
  SceneObject* scaled = SceneObject::Create("scaled");
  scaled->transform.SetLocalPosition({10, 20, 0});
  scaled->transform.SetLocalScale(2);
  scaled->transform.SetLocalRotation(90);
  SceneObject* object = SceneObject::Create("o");
  object->transform.SetLocalPosition({3, 4, 1});
  object->transform.SetSizeDelta({6, 8});
  // Keeps the world place by default. Seen from the parent, (3, 4) lies at (-7, -16); turned back
  // by 90 degrees that is (-16, 7), and halved by the scale (-8, 3.5).
  object->SetParent(scaled);
  Vec3 world = object->transform.Position();
  EXPECT_NEAR(world.x, 3, 1e-4);
  EXPECT_NEAR(world.y, 4, 1e-4);
  EXPECT_NEAR(object->transform.WorldBounds().width, 6, 1e-4);
  // Now the local values stay, so the -8 and the scale of a half become the world's.
  object->SetParent(nullptr, SceneObject::Keep::Local);
  EXPECT_NEAR(object->transform.LocalScale().x, 0.5f, 1e-4);
  EXPECT_NEAR(object->transform.Position().x, -8, 1e-4);
}

TEST_F(ObjectsTest, RectanglesFollowTheirParents) {
  SceneObject* outer = SceneObject::Create("outer");
  outer->transform.SetSizeDelta({100, 50});
  SceneObject* inner = SceneObject::Create("inner", outer);
  // With anchors at opposite corners the size is the parent's plus the delta: 100 - 20 by 50 - 10
  // gives 80 by 40.
  inner->transform.SetAnchors({0, 0}, {1, 1});
  inner->transform.SetSizeDelta({-20, -10});
  EXPECT_EQ(inner->transform.Size(), (Vec2{80, 40}));
  outer->transform.SetSizeDelta({200, 100});
  EXPECT_EQ(inner->transform.Size(), (Vec2{180, 90}));
  // Tied to one corner, it stands half the parent's size from the middle.
  inner->transform.SetAnchor({1, 1});
  EXPECT_EQ(inner->transform.LocalPosition(), (Vec3{100, 50}));
}

TEST_F(ObjectsTest, WhatStandsOnAnObjectMovesWithItsContentOffset) {
  SceneObject* outer = SceneObject::Create("outer");
  outer->transform.SetLocalScale(2);
  SceneObject* inner = SceneObject::Create("inner", outer);
  inner->transform.SetLocalPosition({5, 5, 0});
  // The offset counts in the parent's own units and is scaled with the rest: (5, 5 - 3) times 2
  // gives (10, 4). The child's local position doesn't show it.
  outer->transform.SetContentOffset({0, -3});
  EXPECT_EQ(inner->transform.Position(), (Vec3{10, 4, 0}));
  EXPECT_EQ(inner->transform.LocalPosition(), (Vec3{5, 5, 0}));
  // Setting a world position has to allow for the offset, or the object would land 6 too low.
  inner->transform.SetPosition({10, 0, 0});
  EXPECT_EQ(inner->transform.Position(), (Vec3{10, 0, 0}));
}
}  // namespace
