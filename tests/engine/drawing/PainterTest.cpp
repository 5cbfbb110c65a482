/*
 * Draws shapes, pictures and text into a small bitmap and compares single pixels or whole frames.
 * Calls on the painter describe a frame in order; Draw() then brings it to the bitmap and returns
 * the parts it touched. The painter remembers the frame before, so a later Draw() may leave
 * unchanged places alone, and Forget() makes it draw everything again. Tests that wipe the bitmap
 * themselves have to call Forget(), as the painter cannot see that change. The last ones compare a
 * painter that has a past with what a new one would draw.
 */
#include "engine/drawing/Painter.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/drawing/TextLayout.h"

namespace {
constexpr uint32_t Black = 0xff000000, Red = 0xffff0000, Green = 0xff00ff00, Blue = 0xff0000ff, White = 0xffffffff;
constexpr Color RedColor{1, 0, 0, 1}, BlueColor{0, 0, 1, 1};

// A hundred pixels square; local units are pixels with y upwards.
class PainterTest : public testing::Test {
 protected:
  Painter painter;
  Bitmap screen{100, 100, Black};
  // Turns y around: local y becomes row 100 - y, so local 0 is the bottom edge.
  Matrix matrix{1, 0, 0, -1, 0, 100};

  // Takes y upwards like the local units: y 0 reads row 99, the lowest one.
  uint32_t At(int x, int y) { return screen.At(x, 99 - y); }
};

// Four coloured corners of 4 pixels around a white middle, with a margin of 2 below.
Picture Slices() {
  Bitmap bitmap(12, 14, White);
  for (int y = 0; y < 4; y++)
    for (int x = 0; x < 4; x++) {
      bitmap.Row(y)[x] = Red;
      bitmap.Row(y)[x + 8] = Green;
      bitmap.Row(y + 8)[x] = Blue;
      bitmap.Row(y + 8)[x + 8] = Black;
    }
  // The two lowest rows are the margin, in a colour that shows where it ends up.
  for (int x = 0; x < 12; x++) bitmap.Row(12)[x] = bitmap.Row(13)[x] = Green;
  Picture picture(std::move(bitmap));
  picture.slice = {4, 4, 4, 4};
  picture.margin = {0, 0, 0, 2};
  return picture;
}

TEST_F(PainterTest, NineSlicesKeepTheirCornersAndTheMarginLiesOutside) {
  // The rectangle covers x 10 to 69 and y 20 to 59. The margin is drawn outside it, in rows 19 and
  // 18, and row 17 stays black.
  painter.DrawPicture(matrix, {10, 20, 60, 40}, Slices());
  painter.Draw(screen);
  struct {
    int x, y;
    uint32_t color;
  } cases[] = {{10, 59, Red},   {13, 56, Red},  {15, 59, White}, {69, 59, Green}, {66, 56, Green}, {64, 59, White},
               {10, 20, Blue},  {13, 23, Blue}, {69, 20, Black}, {40, 40, White}, {40, 19, Green}, {40, 18, Green},
               {40, 17, Black}, {9, 40, Black}, {70, 40, Black}, {40, 60, Black}};
  for (auto& expected : cases)
    EXPECT_EQ(At(expected.x, expected.y), expected.color) << expected.x << ", " << expected.y;
}

TEST_F(PainterTest, CornersThatDoNotFitShrinkInBothDirections) {
  // Two corners of 4 need a height of 8, but there are only 4, so they shrink by half. They get
  // narrower too: 3 pixels in from the left it is already white.
  painter.DrawPicture(matrix, {10, 20, 60, 4}, Slices());
  painter.Draw(screen);
  EXPECT_EQ(At(10, 23), Red);
  EXPECT_EQ(At(13, 23), White);
}

TEST_F(PainterTest, ColoursMultiplyAndAlphaLetsTheGroundThrough) {
  painter.DrawRect(matrix, {0, 0, 100, 100}, BlueColor);
  // White times the tint gives red at half strength, over blue: about 128 of red and 127 of blue
  // remain.
  painter.DrawPicture(matrix, {0, 0, 50, 50}, Picture(Bitmap(50, 50, White)), {1, 0, 0, 0.5f});
  painter.Draw(screen);
  EXPECT_EQ(At(20, 20), 0xff80007f);
  EXPECT_EQ(At(60, 20), Blue);
}

TEST_F(PainterTest, AGradientFadesWithItsColours) {
  struct {
    // At 0 degrees the colours run from left to right, at 90 upwards and at -90 downwards.
    float angle;
    int fromX, fromY, toX, toY;
  } ways[] = {{0, 0, 50, 99, 50}, {90, 50, 0, 50, 99}, {-90, 50, 99, 50, 0}};
  for (auto& way : ways)
    for (float strength : {1.0f, 0.5f}) {
      // The colours are partly transparent, so what the round before left in the bitmap would mix
      // into this one.
      std::fill(screen.pixels.begin(), screen.pixels.end(), Black);
      PictureStyle style{.second = Color{0, 0, 1, strength / 2}, .angle = way.angle};
      painter.DrawRect(matrix, {0, 0, 100, 100}, {1, 0, 0, strength}, style);
      // Forget() drops the memory of the last frame but not the calls just made, which the next
      // Draw() still carries out.
      painter.Forget();
      painter.Draw(screen);
      EXPECT_NEAR(At(way.fromX, way.fromY) >> 16 & 255, 255 * strength, 3) << way.angle;
      EXPECT_NEAR(At(way.toX, way.toY) & 255, 255 * strength / 2, 3) << way.angle;
    }
}

TEST_F(PainterTest, WhatFadesAsOneHidesWhatLiesWithin) {
  // The piece is put together first and faded afterwards. Where both rectangles overlap, from x 40
  // to 59, only the blue one shows, at half strength and without a trace of red.
  painter.BeginPiece(0.5f);
  painter.DrawRect(matrix, {0, 0, 60, 100}, RedColor);
  painter.DrawRect(matrix, {40, 0, 60, 100}, BlueColor);
  painter.EndPiece();
  painter.Draw(screen);
  EXPECT_EQ(At(20, 50), 0xff800000);
  EXPECT_EQ(At(50, 50), 0xff000080);
}

TEST_F(PainterTest, ClipsIntersectAndEnd) {
  painter.PushClip(matrix, {10, 10, 40, 40});
  // Together the clips leave x 30 to 49 and y 10 to 49; the checks below take pixels on both sides
  // of these edges.
  painter.PushClip(matrix, {30, 0, 40, 100});
  painter.DrawRect(matrix, {0, 0, 100, 100}, RedColor);
  painter.PopClip();
  painter.PopClip();
  // Lies outside both clips, so it appears only if both have ended.
  painter.DrawRect(matrix, {90, 90, 10, 10}, BlueColor);
  painter.Draw(screen);
  EXPECT_EQ(At(30, 10), Red);
  EXPECT_EQ(At(49, 49), Red);
  EXPECT_EQ(At(29, 20), Black);
  EXPECT_EQ(At(50, 20), Black);
  EXPECT_EQ(At(95, 95), Blue);
}

TEST_F(PainterTest, PartlyFilledPictures) {
  using Fill = PictureStyle::Fill;
  // Unreversed, the fill begins at the left, at the bottom, or at the top going clockwise;
  // reversed, it starts from the opposite side or goes the other way round.
  struct {
    PictureStyle style;
    std::array<bool, 4> shown;  // upper right quarter, then clockwise
  } cases[] = {{{.fill = Fill::Horizontal, .amount = 0.5f}, {false, false, true, true}},
               {{.fill = Fill::Horizontal, .amount = 0.5f, .reversed = true}, {true, true, false, false}},
               {{.fill = Fill::Vertical, .amount = 0.5f}, {false, true, true, false}},
               {{.fill = Fill::Vertical, .amount = 0.5f, .reversed = true}, {true, false, false, true}},
               {{.fill = Fill::Radial, .amount = 0.25f}, {true, false, false, false}},
               {{.fill = Fill::Radial, .amount = 0.75f}, {true, true, true, false}},
               {{.fill = Fill::Radial, .amount = 0.25f, .reversed = true}, {false, false, false, true}}};
  for (auto& [style, shown] : cases) {
    painter.DrawPicture(matrix, {0, 0, 100, 100}, Picture(Bitmap(50, 50, White)), {}, style);
    // The bitmap is not wiped between the cases, so a quarter that must be empty also shows that
    // the white of the case before was cleared.
    painter.Draw(screen);
    std::array<bool, 4> seen{At(75, 75) == White, At(75, 25) == White, At(25, 25) == White, At(25, 75) == White};
    EXPECT_EQ(seen, shown) << int(style.fill) << " " << style.amount << " " << style.reversed;
  }
}

TEST_F(PainterTest, AMovedTextureRepeats) {
  Bitmap halves(10, 10, Red);
  for (int y = 0; y < 10; y++) std::fill_n(halves.Row(y) + 5, 5, Blue);
  // The window begins a quarter into the texture: x 10 reads at 0.35, in the red half, x 50 at
  // 0.75, in the blue half, and x 90 at 1.15, which wraps round to 0.15 and is red again.
  painter.DrawPicture(matrix, {0, 0, 100, 100}, Picture(std::move(halves)), {}, {.window = {0.25f, 0, 1, 1}});
  painter.Draw(screen);
  EXPECT_EQ(At(10, 50), Red);
  EXPECT_EQ(At(50, 50), Blue);
  EXPECT_EQ(At(90, 50), Red);
}

TEST_F(PainterTest, TurnedPicturesLieWhereTheMatrixPutsThem) {
  // Local x points up and local y to the left, so the red left half of the picture ends up below
  // the middle.
  Matrix quarter{0, -1, -1, 0, 50, 50};  // a quarter turn to the left around the middle
  Bitmap halves(40, 20, Red);
  for (int y = 0; y < 20; y++) std::fill_n(halves.Row(y) + 20, 20, Blue);
  painter.DrawPicture(quarter, {-20, -10, 40, 20}, Picture(std::move(halves)));
  painter.Draw(screen);
  EXPECT_EQ(At(50, 35), Red);
  EXPECT_EQ(At(50, 65), Blue);
  EXPECT_EQ(At(35, 50), Black);
}

TEST_F(PainterTest, TrianglesOfOneShapeMeetWithoutASeam) {
  // Half transparent on purpose: a pixel drawn by two neighbouring triangles would come out too
  // bright, and one drawn by neither too dark.
  std::vector<Vertex> fan{{{50, 50}, {1, 0, 0, 0.5f}, {}}};
  std::vector<int> indices;
  for (int i = 0; i < 7; i++) {
    float angle = i * 2 * float(M_PI) / 7 + 0.3f;
    fan.push_back({{50 + 45 * std::cos(angle), 50 + 45 * std::sin(angle)}, {1, 0, 0, 0.5f}, {}});
    // Each triangle joins the middle, point 0, with two neighbours on the rim; the remainder
    // closes the ring, as the last one is 0, 7, 1.
    indices.insert(indices.end(), {0, i + 1, (i + 1) % 7 + 1});
  }
  painter.DrawTriangles(matrix, fan, indices);
  painter.Draw(screen);
  // The block reaches about 39 pixels from the middle, while the sides of the shape come no nearer
  // than 45 * cos(pi / 7), about 40.5. So only the inner edges are tested.
  for (int y = 20; y < 80; y++)
    for (int x = 25; x < 75; x++) ASSERT_EQ(At(x, y), 0xff800000) << x << ", " << y;
  EXPECT_EQ(At(2, 2), Black);
}

TEST_F(PainterTest, EmojiKeepTheirColours) {
  TextLayout text;
  text.Set("\U0001F600", {.size = 80, .color = BlueColor}, {100, 100});
  painter.DrawText(matrix, {0, 0}, text);
  painter.Draw(screen);
  // Tinted with the blue text colour, the face would have no red left.
  EXPECT_GT(At(50, 70) >> 16 & 255, 200u);  // a yellow face
}

TEST_F(PainterTest, OnlyWhatChangedIsDrawnAgain) {
  // Describes the whole frame every time; only the place of the red square differs, so it alone
  // can cause drawing.
  auto frame = [&](float x) {
    painter.DrawRect(matrix, {0, 0, 100, 100}, BlueColor);
    painter.DrawRect(matrix, {x, 10, 10, 10}, RedColor);
    painter.DrawRect(matrix, {80, 80, 10, 10}, {0, 1, 0, 1});
    return painter.Draw(screen);
  };
  frame(10);
  screen.Row(50)[50] = White;  // stays if nothing is drawn there
  EXPECT_TRUE(frame(10).empty());
  // The old place, 10 to 19, and the new one, 15 to 24, overlap and come back as one part.
  auto parts = frame(15);
  ASSERT_EQ(parts.size(), 1u);
  EXPECT_EQ(At(12, 15), Blue);
  EXPECT_EQ(At(24, 15), Red);
  EXPECT_EQ(screen.At(50, 50), White);
  painter.Forget();
  frame(15);
  EXPECT_EQ(screen.At(50, 50), Blue);
}

// However things come, go and change places, a frame drawn over the one before equals one drawn from nothing.
TEST_F(PainterTest, PartialDrawingEqualsWholeDrawing) {
  uint32_t seed = 7;
  // A fixed seed makes every run go through the same frames, so a failing frame number can be
  // found again.
  auto random = [&](int below) { return int((seed = seed * 1664525 + 1013904223) >> 16) % below; };
  std::vector<std::pair<Rect, Color>> things;
  for (int frame = 0; frame < 200; frame++) {
    for (int change = random(3); change >= 0; change--) {
      size_t place = things.empty() ? 0 : random(int(things.size()));
      // Above twelve things one is taken out each time, which keeps the list short while it goes
      // on changing.
      if (things.size() > 12 || (!things.empty() && random(3) == 0)) things.erase(things.begin() + place);
      Rect rect{float(random(90)), float(random(90)), float(5 + random(40)), float(5 + random(40))};
      // Taking one out may have left the list shorter than the place chosen before, hence the
      // smaller of the two.
      things.insert(things.begin() + std::min(place, things.size()),
                    {rect, {random(2) * 1.0f, random(2) * 0.5f, 1, 0.6f}});
    }
    if (random(4) == 0) std::swap(things.front(), things.back());
    Painter fresh;
    Bitmap whole(100, 100, Black);
    for (Painter* each : {&painter, &fresh}) {
      for (size_t i = 0; i < things.size(); i++) {
        // Blurs and pieces come and go in stretches of frames, so the painter also meets frames in
        // which they have just begun or ended.
        if (i == 3 && frame % 50 > 25) each->Blur(10);
        if (i == 4 && frame % 20 > 9) each->BeginPiece(frame % 3 * 0.3f);
        if (i == 7) each->EndPiece();
        each->DrawRect(matrix, things[i].first, things[i].second);
      }
    }
    // This one draws over its last frame, the new painter on plain black; every pixel has to
    // agree.
    painter.Draw(screen);
    fresh.Draw(whole);
    ASSERT_EQ(screen.pixels, whole.pixels) << "frame " << frame;
  }
}

// Nothing may shine through, as what lies below was not drawn at all.
TEST_F(PainterTest, AGrowingGroundLeavesNoTraceOfTheFrameBefore) {
  Picture white(Bitmap(30, 30, White));
  for (float size : {40, 47, 59, 73, 88, 100}) {
    std::fill(screen.pixels.begin(), screen.pixels.end(), Black);
    painter.DrawPicture(matrix, {0, 0, size, size}, white);
    painter.Forget();
    painter.Draw(screen);
    // Looks along the topmost row inside the picture, where a softened edge would let the black
    // ground through.
    for (int i = 0; i < size; i++) ASSERT_GE(At(i, int(size) - 1) & 255, 250u) << size << ": " << i;
  }
}

// Such as spinning scraps of paper, and light that crosses a card.
TEST_F(PainterTest, PlainShapesKeepEdgesAndColoursWhileTheyGrow) {
  float half = std::sqrt(0.5f);
  // An eighth of a turn around (30, 50), so the square stands on its corner there and reaches size
  // * half to the right: 14 pixels for a size of 20.
  Matrix turned{half, half, half, -half, 30, 50};
  for (float size : {20, 25, 31, 40}) {
    std::fill(screen.pixels.begin(), screen.pixels.end(), Black);
    painter.DrawRect(turned, {-size / 2, -size / 2, size, size}, {1, 1, 1, 1});
    painter.DrawPicture(matrix, {60, 0, size, 10}, {}, {0, 0, 0, 1}, {.second = Color{1, 1, 1, 1}});
    painter.Forget();
    painter.Draw(screen);
    int corner = int(size * half);
    // Three pixels either way leave room for a softened edge while the size changes.
    EXPECT_EQ(screen.At(30 + corner - 3, 50), White) << size;
    EXPECT_EQ(screen.At(30 + corner + 3, 50), Black) << size;
    // Three quarters of the way from black to white is 255 * 0.75, about 191.
    EXPECT_NEAR(At(60 + int(size) * 3 / 4, 5) & 255, 191, 10) << size;
  }
}

TEST_F(PainterTest, ASizeThatCameToRestIsDrawnExactly) {
  Bitmap stripes(40, 40, White);
  // Stripes one pixel wide make even a slightly inexact scaling visible in the final comparison.
  for (int y = 0; y < 40; y++)
    for (int x = 0; x < 40; x += 2) stripes.Row(y)[x] = Black;
  Picture picture(std::move(stripes));
  TextLayout text;
  text.Set("Ag", {.size = 20}, {40, 40});
  auto draw = [&](Painter& painter, Bitmap& target, float scale) {
    Matrix scaled{scale, 0, 0, -scale, 0, 100};
    painter.DrawPicture(scaled, {0, 0, 40, 40}, picture);
    painter.DrawText(scaled, {40, 0}, text, RedColor);
    return !painter.Draw(target).empty();
  };
  // While the scale changes, a quicker and less exact result will do. The last round already uses
  // 1.2, so the next call repeats the same frame and must draw all the same.
  for (float scale : {0.5f, 0.71f, 0.93f, 1.2f}) draw(painter, screen, scale);
  EXPECT_TRUE(draw(painter, screen, 1.2f));   // once more, now exactly
  EXPECT_FALSE(draw(painter, screen, 1.2f));  // and then never again
  Painter fresh;
  Bitmap whole(100, 100, Black);
  // A new painter has seen no other scale, so its first frame serves as the measure.
  draw(fresh, whole, 1.2f);
  EXPECT_EQ(screen.pixels, whole.pixels);
}
}  // namespace
