/*
 * Plays animations described in JSON on a small object tree and checks state, transform and
 * handler calls after exact stretches of time. Time passes only through Frame::Run, so the results
 * do not depend on the speed of the machine. A state may hold keys for the object and its
 * children, calls at given moments, and the state that follows it. The object is switched off
 * while its Animator is set up, and the first state begins when it is switched on.
 */
#include "engine/motion/Animator.h"

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/objects/SceneObject.h"

namespace {
class AnimatorTest : public testing::Test {
 protected:
  ~AnimatorTest() override { Frame::End(); }
  static void Run(float seconds) {
    // Rounds to whole frames, as a product such as 14.9999 cut off to an int would lose one.
    for (int i = 0; i < int(std::lround(seconds * 60)); i++) Frame::Run(1 / 60.f);
  }
  SceneObject* box = SceneObject::Create("box");
};

TEST_F(AnimatorTest, GoesThroughItsStates) {
  Json states;
  ASSERT_TRUE(Json::Parse(R"({
    "Idle": {"keys": {"": {"scale": [[0, 1]]}}},
    "Highlight": {"seconds": 1, "then": "Idle", "keys": {
      "": {"scale": [[0, 1], [0.5, 2, "Linear"], [1, 1]]},
      "Glow": {"active": [[0, true], [0.75, false]], "CanvasGroup.alpha": [[0, 0], [1, 1, "Linear"]]}}}
  })",
                          states));
  SceneObject* glow = SceneObject::Create("Glow", box);
  CanvasGroup* group = glow->Add<CanvasGroup>();
  box->SetActive(false);
  Animator* animator = box->Add<Animator>();
  animator->states = states;
  animator->triggers = {{"show", "Highlight"}};
  // Sent while the object is off, the trigger is not kept for later: the animator still begins in
  // Idle.
  animator->Trigger("show");
  box->SetActive(true);
  EXPECT_EQ(animator->State(), "Idle");

  // "show" leads to Highlight by way of the triggers; further down the state is called by its own
  // name.
  animator->Trigger("show");
  EXPECT_EQ(animator->State(), "Highlight");
  Run(.25f);
  // Halfway to the key at 0.5 s the scale is halfway from 1 to 2.
  EXPECT_NEAR(box->transform.LocalScale().x, 1.5f, 1e-3);
  EXPECT_NEAR(*group->alpha, .25f, 1e-3);
  EXPECT_TRUE(glow->IsActive());
  Run(.5f);
  EXPECT_FALSE(glow->IsActive());
  // An unknown name must leave Highlight running, so that it ends after its full second and goes
  // on to Idle.
  animator->Trigger("no such state");
  Run(.25f);
  EXPECT_EQ(animator->State(), "Idle");
  EXPECT_EQ(box->transform.LocalScale().x, 1);

  // Switched off in the middle, it begins anew.
  animator->Trigger("Highlight");
  Run(.5f);
  box->SetActive(false);
  box->SetActive(true);
  EXPECT_EQ(animator->State(), "Idle");
  Run(1);
  EXPECT_EQ(box->transform.LocalScale().x, 1);
}

std::string told;
class Shelter : public Component {
 public:
  void Hear(const std::string& what) { told += what; }
  // Handlers are found by name, so "Hear" must be listed here for the calls in the JSON to reach
  // the method.
  static void Describe(Members<Shelter>& m) { m.handler("Hear", &Shelter::Hear); }
};
REGISTER(Shelter, Component);

TEST_F(AnimatorTest, NoCallIsLostHoweverSlowTheFramesAre) {
  Json states;
  ASSERT_TRUE(Json::Parse(R"({
    "Rest": {},
    "Jump": {"seconds": 0.5, "then": "Rest", "calls": [
      [0, {"call": "Hear", "with": "a"}], [0.21, {"call": "Hear", "with": "b"}], [0.22, {"call": "Hear", "with": "c"}],
      [0.5, {"call": "Hear", "with": "d"}]]},
    "Wave": {"seconds": 0.15, "loop": true, "calls": [[0.02, {"call": "Hear", "with": "1"}], [0.14, {"call": "Hear", "with": "2"}]]}
  })",
                          states));
  box->Add<Shelter>();
  box->SetActive(false);
  Animator* animator = box->Add<Animator>();
  animator->states = states;
  box->SetActive(true);
  // Frames of 0.1 s put "b" at 0.21 and "c" at 0.22 into the same frame, and "d" at the very end
  // of the state; they still have to come once each and in order. "a" at 0 comes with the trigger
  // itself.
  for (float frame : {1 / 60.f, 0.1f}) {
    told.clear();
    animator->Trigger("Jump");
    EXPECT_EQ(told, "a");
    while (animator->State() == "Jump") Frame::Run(frame);
    EXPECT_EQ(told, "abcd") << frame;
  }
  told.clear();
  animator->Trigger("Wave");
  // 0.6 s hold four rounds of 0.15 s. A frame may run across the end of a round, as from 0.1 to
  // 0.2, where "2" at 0.14 is followed by "1" of the next round at 0.17.
  for (int i = 0; i < 6; i++) Frame::Run(0.1f);
  EXPECT_EQ(told, "12121212");
}
}  // namespace
