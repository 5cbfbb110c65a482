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
  animator->Trigger("show");
  box->SetActive(true);
  EXPECT_EQ(animator->State(), "Idle");

  animator->Trigger("show");
  EXPECT_EQ(animator->State(), "Highlight");
  Run(.25f);
  EXPECT_NEAR(box->transform.LocalScale().x, 1.5f, 1e-3);
  EXPECT_NEAR(*group->alpha, .25f, 1e-3);
  EXPECT_TRUE(glow->IsActive());
  Run(.5f);
  EXPECT_FALSE(glow->IsActive());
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
}  // namespace
