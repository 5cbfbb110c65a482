/*
 * Drives tweens and sequences directly through Tweens::Step, without scene objects, and checks
 * values, order of callbacks and lifetimes. Most tests move the x of a Box whose log collects what
 * the callbacks tell. Step takes game time and real time separately, and Run passes the same
 * amount for both. Linear easing is used where a value is checked on the way, so that it can be
 * worked out in the head.
 */
#include "engine/motion/Tween.h"

#include <gtest/gtest.h>

#include "engine/motion/Sequence.h"
#include "engine/motion/Ways.h"

namespace {
// Being Tracked lets a tween notice that its target is gone; tests destroy boxes in mid-flight and
// rely on it.
struct Box : Tracked {
  float x = 0;
  Vec3 place;
  std::string log;
  void Note(const std::string& what) { log += what + " "; }
  void Done() { Note("done"); }
};

class TweenTest : public testing::Test {
 protected:
  // Tweens are kept in one place for the whole program, so those of this test must end before the
  // next. The box still lives here, as members go after the destructor's body.
  ~TweenTest() override { Tweens::KillAll(), Tweens::Step(0, 0); }

  Tween Move(float to, float seconds) {
    // The lambdas hold a plain pointer to the box. Naming the box as the target is what keeps them
    // from being called once it is gone.
    return Tween::To(
               box.get(), [b = box.get()] { return b->x; }, [b = box.get()](float x) { b->x = x; }, to, seconds)
        .Ease(Ease::Linear);
  }
  Tween Noted(const std::string& name, float seconds) {
    // Leaves "name" in the log at the start and "name!" at the end, so the log shows how steps
    // overlap.
    return Move(1, seconds).OnStart([=, this] { box->Note(name); }).OnComplete([=, this] { box->Note(name + "!"); });
  }
  static void Run(float seconds) {
    for (int i = 0; i < int(std::lround(seconds * 60)); i++) Tweens::Step(1 / 60.f, 1 / 60.f);
  }

  std::unique_ptr<Box> box = std::make_unique<Box>();
};

TEST_F(TweenTest, EndsInThreeWays) {
  Tween tween = Move(1, 1).OnComplete(box.get(), &Box::Done);
  Run(.5f);
  tween.Kill();
  Run(1);
  // Killing leaves the value where it was, halfway, and reports nothing.
  EXPECT_NEAR(box->x, .5f, 1e-5);
  EXPECT_EQ(box->log, "");

  box->x = 0;
  tween = Move(.7f, 1).OnComplete(box.get(), &Box::Done).OnComplete([this] { box->Note("too"); });
  Run(.5f);
  tween.Complete();
  // The second call finds the tween already ended: the goal is reached once and each callback is
  // told once, in the order they were added.
  tween.Complete();
  Run(1);
  EXPECT_EQ(box->x, .7f);
  EXPECT_EQ(box->log, "done too ");

  int reports = 0;
  tween = Move(1, 1).OnComplete([&] { reports++; });
  Run(.5f);
  box.reset();
  Run(1);
  EXPECT_EQ(reports, 0);
  EXPECT_FALSE(tween.IsActive());
  // A handle may outlast its tween; completing it then must neither write to the lost box nor
  // report.
  tween.Complete();
  EXPECT_EQ(reports, 0);
  EXPECT_EQ(Tweens::Count(), 0);
}

TEST_F(TweenTest, TakesItsStartAfterTheDelay) {
  Move(10, 1).Delay(.5f);
  Run(.25f);
  box->x = 8;
  Run(.75f);
  // The start is read when the delay is over, so it is 8, and half a second later the way to 10 is
  // half done. Had it been read at the beginning, x would be 5.
  EXPECT_NEAR(box->x, 9, 1e-4);
}

TEST_F(TweenTest, EndsOnTheFrameThatItsLengthAsksFor) {
  for (float seconds : {.1f, .2f, .3f, .35f, .5f, .75f, 1.f, 3.3f}) {
    Tween tween = Move(1, seconds);
    // Adding up 1/60 in floats drifts a little either way, yet 0.35 s must end on frame 21
    // exactly: still active after 20, ended with the next.
    Run(seconds - 1 / 60.f);
    EXPECT_TRUE(tween.IsActive()) << seconds;
    Run(1 / 60.f);
    EXPECT_FALSE(tween.IsActive()) << seconds;
  }
}

TEST_F(TweenTest, FollowsItsClock) {
  Tween game = Move(1, .1f), real = Move(1, .1f).Unscaled(), held = Move(1, .1f).Paused();
  // Game time stands while ten frames of real time pass, more than the six that a tenth of a
  // second needs.
  for (int i = 0; i < 10; i++) Tweens::Step(0, 1 / 60.f);
  EXPECT_TRUE(game.IsActive());
  EXPECT_FALSE(real.IsActive());
  Run(1);
  EXPECT_FALSE(game.IsActive());
  EXPECT_TRUE(held.IsActive());
  held.Play();
  Run(.1f);
  EXPECT_FALSE(held.IsActive());
}

TEST_F(TweenTest, Repeats) {
  Move(1, 1).Loops(3, Loop::YoYo).OnComplete(box.get(), &Box::Done);
  Run(1.25f);
  // The second round runs backwards, so a quarter into it x is at 0.75. The third runs forwards
  // again and ends at 1, and the end is reported once for all three.
  EXPECT_NEAR(box->x, .75f, 1e-4);
  Run(1);
  EXPECT_NEAR(box->x, .25f, 1e-4);
  EXPECT_EQ(box->log, "");
  Run(.75f);
  EXPECT_EQ(box->x, 1);
  EXPECT_EQ(box->log, "done ");

  box->x = 0;
  Tween endless = Move(1, 1).Endless();
  endless.Complete();  // has no end to go to
  Run(100.5f);
  // The tolerance is wider because errors add up over 6030 steps.
  EXPECT_NEAR(box->x, .5f, 1e-2);
}

TEST_F(TweenTest, SurvivesWhatCallbacksDo) {
  Tween second;
  // The first callback throws and the second must still run. That one kills a tween not yet
  // stepped in this frame, adds a hundred while the tweens are being stepped, and kills those
  // again, which tries the list of running tweens hard.
  Move(1, .1f).OnComplete([] { throw std::runtime_error("on purpose"); }).OnComplete([&] {
    second.Kill();
    for (int i = 0; i < 100; i++) Noted("new", .1f);
    Tweens::Kill(box.get());
    Noted("last", .1f);
  });
  second = Noted("second", .2f);
  Run(.1f);
  // "last" was made during the step and begins with the next one; of the hundred none ever starts.
  EXPECT_EQ(box->log, "second ");
  Run(.1f);
  EXPECT_EQ(box->log, "second last last! ");
}

TEST_F(TweenTest, MovesOtherValues) {
  Color color{1, 0, 0, 1};
  // Without a target nothing ends these tweens early, so the locals they refer to must live until
  // the tweens are through, which the full second below sees to.
  Tween::To(
      nullptr, [&] { return color; }, [&](Color c) { color = c; }, Color{0, 1, 0, 0}, 1)
      .Ease(Ease::Linear);
  Vec2 size{10, 10};
  // A goal can be a function of the start: 10 read at the beginning makes 20 the end.
  auto doubled = [](Vec2 from) { return from * 2; };
  Tween::To(
      nullptr, [&] { return size; }, [&](Vec2 s) { size = s; }, doubled, 1);
  int shown = 0;
  Tween::To(
      nullptr, 3, [&](float value) { shown = int(value); }, 7, 1);
  Run(.5f);
  EXPECT_NEAR(color.g, .5f, 1e-4);
  Run(.5f);
  EXPECT_EQ(color, (Color{0, 1, 0, 0}));
  EXPECT_EQ(size, (Vec2{20, 20}));
  // The cast cuts off, so 6.9999 would show as 6; the last step has to give the goal exactly.
  EXPECT_EQ(shown, 7);
}

TEST_F(TweenTest, EasesBetweenZeroAndOne) {
  struct Case {
    Ease ease;
    float quarter, half, threeQuarters;
  };
  for (auto [ease, quarter, half, threeQuarters] : {
           Case{Ease::Linear, .25f, .5f, .75f},
           Case{Ease::QuadIn, .0625f, .25f, .5625f},
           Case{Ease::QuadOut, .4375f, .75f, .9375f},
           Case{Ease::QuadInOut, .125f, .5f, .875f},
           Case{Ease::QuintOut, .7627f, .96875f, .99902f},
           Case{Ease::BackOut, .8174f, 1.0877f, 1.0641f},
           Case{Ease::SineInOut, .14645f, .5f, .85355f},
           Case{Ease::CubicInOut, .0625f, .5f, .9375f},
           Case{Ease::QuartOut, .68359f, .9375f, .99609f},
           Case{Ease::ExpoIn, .00552f, .03125f, .17678f},
           Case{Ease::BounceOut, .47266f, .76563f, .97266f},
           Case{Ease::CircIn, .03175f, .13397f, .33856f},
       }) {
    // The ends are compared exactly. The plain formula 2^(10(t - 1)) for ExpoIn would give about
    // 0.001 at 0, which would show as a small jump at the start.
    EXPECT_EQ(Eased(ease, 0), 0);
    EXPECT_NEAR(Eased(ease, .25f), quarter, 1e-4);
    EXPECT_NEAR(Eased(ease, .5f), half, 1e-4);
    EXPECT_NEAR(Eased(ease, .75f), threeQuarters, 1e-4);
    EXPECT_EQ(Eased(ease, 1), 1);
  }
  // Kept out of the table because it goes to 1 and returns to 0, so its end differs from the
  // others.
  EXPECT_EQ(Eased(Ease::Flash, .5f), 1);
  EXPECT_EQ(Eased(Ease::Flash, 1), 0);
}

TEST_F(TweenTest, SequencesKeepTheirOrder) {
  // Join starts b together with a, the step before it, and Insert puts e at 0.1 s without moving
  // the rest. The interval then runs from 0.5 to 1.0 s, followed by the call, c until 1.1 and d
  // until 1.2.
  Sequence(box.get())
      .Append(Noted("a", .5f))
      .Join(Noted("b", .2f))
      .Interval(.5f)
      .Call([this] { box->Note("call"); })
      .Append(Sequence(nullptr).Append(Noted("c", .1f)).Append(Noted("d", .1f)))
      .Insert(.1f, Noted("e", .3f))
      .OnComplete(box.get(), &Box::Done);
  Run(.95f);
  EXPECT_EQ(box->log, "a b e b! e! a! ");
  Run(.3f);
  EXPECT_EQ(box->log, "a b e b! e! a! call c c! d d! done ");
}

TEST_F(TweenTest, SequencesEnd) {
  // A sequence without steps still reports its end, or whoever waits for it would wait forever.
  Sequence(box.get()).OnComplete([this] { box->Note("empty"); });
  Run(.1f);
  EXPECT_EQ(box->log, "empty ");

  box->log.clear();
  Sequence(box.get()).Append(Noted("a", 1)).Append(Noted("b", 1)).OnComplete(box.get(), &Box::Done).Complete();
  // Completing plays the steps through in order, with their starts and ends, rather than leaping
  // over them.
  EXPECT_EQ(box->log, "a a! b b! done ");

  // A step whose target goes or is killed leaves the others alone; the owner takes all with it.
  box->log.clear();
  Box owner;
  auto gone = std::make_unique<Box>();
  Sequence(&owner)
      .Append(Tween::To(
          gone.get(), 0, [g = gone.get()](float x) { g->x = x; }, 1, 1))
      .Append(Move(5, 1))
      .OnComplete(&owner, &Box::Done);
  Run(.5f);
  gone.reset();
  // Also reaches the move inside the sequence that has not begun. Its second still passes, so the
  // sequence ends after 2 s while x stays at the 3 set below.
  Tweens::Kill(box.get());
  box->x = 3;
  Run(1.5f);
  EXPECT_EQ(box->x, 3);
  EXPECT_EQ(owner.log, "done ");

  auto brief = std::make_unique<Box>();
  Sequence(brief.get()).Append(Noted("a", 1)).Call([b = brief.get()] { b->Done(); });
  // The sequence's target goes before the first step, so "a" does not start and the call does not
  // touch the lost box.
  brief.reset();
  Run(2);
  EXPECT_EQ(box->log, "");
}

TEST_F(TweenTest, SequencesRepeatFromTheirStart) {
  auto sequence = [&](Loop loop) {
    box->x = 0;
    box->log.clear();
    return Sequence(box.get())
        .Append(Move(4, .4f))
        .Call([this] { box->Note("top"); })
        .Append(Move(2, .2f))
        .Loops(2, loop);
  };
  sequence(Loop::Restart);
  Run(.6f + .3f);
  // Halfway through the second round's first move, x is 3 if that move sets out from 0 again. From
  // the 2 where the first round ended it would be 3.5 or so.
  EXPECT_NEAR(box->x, 3, 1e-3);
  Run(.3f);
  EXPECT_EQ(box->x, 2);
  EXPECT_EQ(box->log, "top top ");

  sequence(Loop::YoYo);
  Run(.6f + .1f);
  // Backwards, the last move comes first: a tenth of a second takes x half the way from 2 back to
  // 4. Another 0.3 s bring it to the middle between 4 and 0.
  EXPECT_NEAR(box->x, 3, 1e-3);
  Run(.3f);
  EXPECT_NEAR(box->x, 2, 1e-3);
  Run(.2f);
  EXPECT_EQ(box->x, 0);
  // The call is made on the way back too.
  EXPECT_EQ(box->log, "top top ");

  // One long frame plays every round.
  sequence(Loop::Restart).Loops(5);
  // Five rounds of 0.6 s fit into this single step, and no call may be skipped.
  Tweens::Step(10, 10);
  EXPECT_EQ(box->log, "top top top top top ");
}

TEST_F(TweenTest, FollowsWays) {
  auto along = [&](auto way, float seconds) {
    return Tween::Along(
               box.get(), [this] { return box->place; }, [this](Vec3 p) { box->place = p; }, way, seconds)
        .Ease(Ease::Linear);
  };
  along(JumpWay{.to = {10, 0}, .power = 5, .jumps = 2}, 1);
  Run(.25f);
  // Two jumps of 5 each cover the 10 units, so a quarter of the time is the top of the first, and
  // half of it is the landing in between.
  EXPECT_NEAR((box->place - Vec3(2.5f, 5)).Length(), 0, 1e-3);
  Run(.25f);
  EXPECT_NEAR((box->place - Vec3(5, 0)).Length(), 0, 1e-3);
  Run(.5f);
  EXPECT_EQ(box->place, Vec3(10, 0));

  // Even speed, whatever the distances.
  along(PathWay{.points = {{10, 10}, {40, 10}}, .kind = PathWay::Kind::Straight}, 4);
  Run(1);
  // The way is 10 up and 30 across, 40 in 4 s. After 1 s it is at the first corner; with equal
  // time for each stretch it would be only halfway there.
  EXPECT_NEAR((box->place - Vec3(10, 10)).Length(), 0, 1e-2);
  Run(3);

  // A curve passes through its points.
  along(PathWay{.points = {{50, 20}, {60, 10}}}, 1);
  Run(.5f);
  EXPECT_NEAR((box->place - Vec3(50, 20)).Length(), 0, .1f);
  Run(.5f);
  EXPECT_EQ(box->place, Vec3(60, 10));

  // There and back to the very same place.
  along(PunchWay{.strength = {0, 2}, .vibrato = 1}, .3f);
  Run(.1f);
  EXPECT_NEAR((box->place - Vec3(60, 12)).Length(), 0, 1e-3);
  Run(.2f);
  EXPECT_EQ(box->place, Vec3(60, 10));

  // Trembles within its strength, less and less, and ends in its place.
  float early = 0, late = 0;
  int frame = 0;
  along(ShakeWay{.strength = {8, 8}, .vibrato = 30}, 1).OnStep([&] {
    float distance = (box->place - Vec3(60, 10)).Length();
    // The first 30 of the 60 frames count as early, the rest as late. The strength of 8 has faded
    // to about half by then, hence the limit of 4.1.
    float& widest = frame++ < 30 ? early : late;
    widest = std::max(widest, distance);
  });
  Run(1);
  EXPECT_GT(early, 4);
  EXPECT_LT(early, 8);
  EXPECT_LT(late, 4.1f);
  EXPECT_EQ(box->place, Vec3(60, 10));
}
}  // namespace
