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
  // A finger that has gone 108 pixels until it drags, the last 54 of them now.
  moved = 0;
  handler.OnBeginDrag({.position = {308, 0}, .movement = {54, 0}, .pressedAt = {200, 0}});
  handler.OnDrag({.movement = {54, 0}});
  EXPECT_FLOAT_EQ(moved, 0.1f);
  Screen::Close();
}
}  // namespace
