#include "core/InputEventsHandler.h"

#include <gtest/gtest.h>

#include "engine/drawing/Screen.h"

namespace {
TEST(InputEventsHandlerTest, ADragIsToldInPartsOfTheScreensWidth) {
  ASSERT_TRUE(Screen::Open({.width = 1080, .height = 1920, .window = false}));
  InputEventsHandler handler;
  handler.OnDrag({.movement = {54, 300}});  // without a listener
  float moved = 0;
  handler.handleDragAction = [&](float part) { moved += part; };
  handler.OnDrag({.movement = {54, 300}});
  EXPECT_FLOAT_EQ(moved, 0.05f);
  handler.OnDrag({.movement = {-108, 0}});
  EXPECT_FLOAT_EQ(moved, -0.05f);
  Screen::Close();
}
}  // namespace
