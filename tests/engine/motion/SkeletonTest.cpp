/*
 * Writes a small figure with two parts and two clips to a temporary folder, loads it through
 * Resources and checks where its leaf is drawn. The leaf hangs on the body, so clips that move or
 * turn the body show in the leaf's place. Drawing goes into a bitmap of the test's own, while time
 * passes through Frame::Run.
 */
#include "engine/motion/Skeleton.h"

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/Resources.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
class SkeletonTest : public testing::Test {
 protected:
  SkeletonTest() {
    folder.Write("figure.json", R"({
      "parts": {"body": {"at": [50, 20]}, "leaf": {"at": [0, 30], "size": [10, 10], "on": "body"}},
      "clips": {
        "rise": {"seconds": 1, "keys": {"body": {"position": [[0, 0, 0], [1, 0, 40, "Linear"]]}}},
        "turn": {"seconds": 0.5, "keys": {"body": {"rotation": [[0, 0], [0.5, 90, "Linear"]]}}}
      }
    })");
    Resources::SetRoots({folder.path});
    SceneObject* object = SceneObject::Create("figure");
    // Kept off until the data is named, so that the figure comes to life with its file already
    // known.
    object->SetActive(false);
    figure = object->Add<Skeleton>();
    figure->data = "figure";
    object->SetActive(true);
  }
  ~SkeletonTest() override {
    Frame::End();
    Resources::SetRoots({});
  }
  static void Run(float seconds) {
    for (int i = 0; i < int(std::lround(seconds * 60)); i++) Frame::Run(1 / 60.f);
  }
  // Whether the leaf's middle is drawn there.
  bool LeafAt(int x, int y) {
    Painter painter;
    Bitmap screen(100, 100, 0);
    // The matrix turns y upwards, as y becomes 100 - y; pixel rows are read from 99 - y to match.
    figure->Draw(painter, {1, 0, 0, -1, 0, 100}, {});
    painter.Draw(screen);
    auto white = [&](int across) { return screen.At(x + across, 99 - y) == 0xffffffff; };
    // The leaf is 10 wide, so 3 to either side lies within it and 7 lies outside.
    return white(0) && white(-3) && white(3) && !white(7);
  }

  TestFolder folder;
  Skeleton* figure;
};

TEST_F(SkeletonTest, PartsCarryOneAnother) {
  EXPECT_TRUE(LeafAt(50, 50));
  figure->Play("rise");
  Run(.5f);
  // The body has risen half of 40, so the leaf is at 20 + 20 + 30.
  EXPECT_TRUE(LeafAt(50, 70));
  figure->Play("turn");
  Run(.5f);
  // The new clip does not keep the rise: the body is back at (50, 20), and a quarter turn swings
  // the leaf from 30 above it to 30 to its left.
  EXPECT_TRUE(LeafAt(20, 20));
}

TEST_F(SkeletonTest, IsDrawnAnewOnceItHasVisiblyMoved) {
  EXPECT_TRUE(LeafAt(50, 50));
  figure->Play("rise");
  int drawn = 0;
  for (int i = 0; i < 60; i++) {
    unsigned before = Stage::repaints;
    Frame::Run(1 / 600.f);  // a fifteenth of a pixel
    drawn += Stage::repaints != before;
  }
  // In 0.1 s the body rises 4 pixels; 15 repaints in 60 frames mean one for about each quarter of
  // a pixel.
  EXPECT_NEAR(drawn, 15, 2);
  EXPECT_TRUE(LeafAt(50, 54));
}

TEST_F(SkeletonTest, PlaysOneAfterTheOther) {
  figure->Play("turn");
  // Loops from 0.5 s at double speed, so a round takes 0.25 s.
  figure->Queue("rise", true, .5f, 2);
  Run(.5f);
  EXPECT_EQ(figure->Playing(), "rise");
  // From its middle at twice the speed, and again from there.
  Run(.125f);
  // 0.125 s are 7.5 frames, rounded to 8, so the clip is a little past 0.75 s and the leaf a
  // little above 80. It is 10 high, which leaves room for that.
  EXPECT_TRUE(LeafAt(50, 80));
  Run(.25f);
  EXPECT_TRUE(LeafAt(50, 80));
  figure->Queue("no such clip");
  figure->Queue("turn");
  EXPECT_EQ(figure->Playing(), "rise");
  // A looping clip gives way to the next in the queue at the end of its round, and the unknown
  // name is passed over.
  Run(.2f);
  EXPECT_EQ(figure->Playing(), "turn");
  Run(1);
  EXPECT_EQ(figure->Playing(), "");
  figure->Play("rise", true);
  Run(.5f);
  figure->Clear();
  Run(1);
  // Clearing stops the clip but leaves the figure in the pose it had reached.
  EXPECT_TRUE(LeafAt(50, 70));
}
}  // namespace
