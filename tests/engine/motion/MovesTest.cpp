/*
 * Checks the ready-made tweens that move, turn, scale, fade and fill scene objects. Each test
 * starts tweens on a fresh box and either lets frames pass or completes them at once, then
 * compares the result with the goal. The tests also cover what ends a tween early, such as the
 * destruction of its object, and how a coroutine waits for one.
 */
#include "engine/motion/Moves.h"

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/motion/Fades.h"

namespace {
class MovesTest : public testing::Test {
 protected:
  ~MovesTest() override { Frame::End(); }
  static void Run(float seconds) {
    for (int i = 0; i < int(std::lround(seconds * 60)); i++) Frame::Run(1 / 60.f);
  }
  SceneObject* box = SceneObject::Create("box");
};

TEST_F(MovesTest, MoveAnObject) {
  SceneObject* parent = SceneObject::Create("parent");
  // With the parent 100 to the right, world and local positions differ, so a tween that took one
  // for the other would miss its goal.
  parent->transform.SetLocalPosition({100, 0});
  box->SetParent(parent, SceneObject::Keep::Local);
  Transform& at = box->transform;
  struct Case {
    const char* name;
    Tween tween;
    std::function<bool()> arrived;
  };
  // Each case is checked in the other space where there is one: world (150, 20, 3) is local (50,
  // 20, 3), and local (5, 6) is world (105, 6). The goals differ from where the case before left
  // the box, or the check that it has not yet arrived would fail.
  for (auto& [name, tween, arrived] : {
           Case{"world", MoveTo(box, {150, 20, 3}, 1), [&] { return at.LocalPosition() == Vec3(50, 20, 3); }},
           Case{"local", LocalMoveTo(box, {5, 6}, 1), [&] { return at.Position() == Vec3(105, 6); }},
           Case{"anchored", AnchoredMoveTo(box, {7, 8}, 1),
                [&] {
                  return at.AnchoredPosition() == Vec2{7, 8};
                }},
           Case{"scale", ScaleTo(box, 1.5f, 1), [&] { return at.LocalScale() == Vec3(1.5f, 1.5f, 1.5f); }},
           Case{"size", SizeTo(box, {30, 40}, 1),
                [&] {
                  return at.Size() == Vec2{30, 40};
                }},
           Case{"jump", JumpTo(box, 1, {.to = {9, 9}, .power = 5}), [&] { return at.LocalPosition() == Vec3(9, 9); }},
           Case{"path", PathTo(box, 1, {.points = {{0, 9}, {101, 9}}}), [&] { return at.Position() == Vec3(101, 9); }},
       }) {
    // The elements of an initializer list are const, so the tween is copied before it is played.
    Tween running = tween;
    running.Play();
    EXPECT_FALSE(arrived()) << name;
    running.Complete();
    EXPECT_TRUE(arrived()) << name;
  }
}

TEST_F(MovesTest, TurnTheShorterWay) {
  box->transform.SetLocalRotation(350);
  RotateTo(box, 10, 1).Ease(Ease::Linear);
  Run(.5f);
  // From 350 to 10 the shorter way leads up through 360. The remainder is near 0 whether the angle
  // is kept as 360 or as 0, while the long way would be at 180 here.
  EXPECT_NEAR(std::remainder(box->transform.LocalRotation(), 360), 0, 1e-2);
  Run(.5f);
  EXPECT_EQ(box->transform.LocalRotation(), 10);
  RotateBy(box, -720, 1);
  Run(1);
  // A turn by an amount is not shortened: 10 - 720 gives -710, two full turns back.
  EXPECT_EQ(box->transform.LocalRotation(), -710);
}

TEST_F(MovesTest, OutliveSwitchingOffButNotTheObject) {
  int reports = 0;
  auto report = [&] { reports++; };
  ScaleTo(box, 2, .5f).OnComplete(report);
  box->SetActive(false);
  Run(.5f);
  EXPECT_EQ(reports, 1);
  EXPECT_EQ(box->transform.LocalScale().x, 2);

  // The reference is taken before the object goes, so it can later stand for a target that no
  // longer exists.
  Ref<SceneObject> gone = box;
  ScaleTo(box, 3, .5f).OnComplete(report);
  box->Destroy();
  Run(1);
  EXPECT_EQ(reports, 1);

  EXPECT_FALSE(ScaleTo(gone, 3, .5f).OnComplete(report).IsActive());  // nothing is left to move
}

TEST_F(MovesTest, ChangeLooks) {
  Image* image = box->Add<Image>();
  CanvasGroup* group = box->Add<CanvasGroup>();
  image->color = {1, 0, 0, 1};
  FadeTo(image, .25f, .1f);
  FadeTo(group, .5f, .1f);
  FillTo(Ref(image), .75f, .1f);
  Run(.1f);
  // Fading touches the alpha alone and leaves red as it was; ColorTo below replaces all four
  // parts, alpha included.
  EXPECT_EQ(*image->color, (Color{1, 0, 0, .25f}));
  EXPECT_EQ(*group->alpha, .5f);
  EXPECT_EQ(*image->amount, .75f);
  ColorTo(image, {0, 1, 0, 1}, .1f);
  Run(.1f);
  EXPECT_EQ(*image->color, (Color{0, 1, 0, 1}));
}

class Grower : public Component {
 public:
  std::string told;
  Routine Wait() {
    // The callback runs before the waiting routine goes on, hence "grown" before "on".
    Tween grow = ScaleTo(this, 2, .5f).OnComplete([this] { told += "grown "; });
    co_await grow;
    told += "on ";
    co_await ScaleTo(this, 3, .5f);
    told += "end";
  }
};
REGISTER(Grower, Component);

TEST_F(MovesTest, CanBeWaitedFor) {
  Grower* grower = box->Add<Grower>();
  grower->Wait();
  Run(.4f);
  EXPECT_EQ(grower->told, "");
  Run(.2f);
  EXPECT_EQ(grower->told, "grown on ");
  // The second tween is killed 0.1 s into its half second. The routine must still be released, or
  // it would wait for an end that does not come.
  Tweens::Kill(box);
  Run(.1f);
  EXPECT_EQ(grower->told, "grown on end");
}
}  // namespace
