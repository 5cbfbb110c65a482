#include <SDL.h>

#include "engine/app/Application.h"
#include "engine/input/Input.h"
#include "engine/input/Keys.h"
#include "engine/input/Pointer.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace {
// Events as SDL brings them, without a real screen.
class PlatformTest : public InterfaceFixture {
 protected:
  void SetUp() override {
    InterfaceFixture::SetUp();
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
    Frames();
  }
  void TearDown() override {
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    InterfaceFixture::TearDown();
  }
  static void Mouse(uint32_t type, int x, int y, uint32_t which = 0) {
    SDL_Event event{};
    event.type = type;
    event.button = {.type = type, .which = which, .button = SDL_BUTTON_LEFT, .x = x, .y = y};
    SDL_PushEvent(&event);
  }
  static void Window(uint8_t what) {
    SDL_Event event{};
    event.window = {.type = SDL_WINDOWEVENT, .event = what};
    SDL_PushEvent(&event);
  }
};

TEST_F(PlatformTest, MouseFingerAndKeysArrive) {
  Mouse(SDL_MOUSEBUTTONDOWN, 100, 60);
  Frames();
  EXPECT_TRUE(Pointer::IsHeld());
  EXPECT_EQ(Pointer::Position(), (Vec2{100, 900}));
  Mouse(SDL_MOUSEBUTTONUP, 100, 60, SDL_TOUCH_MOUSEID);
  SDL_Event key{};
  key.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_ESCAPE}};
  SDL_PushEvent(&key);
  Frames();
  EXPECT_TRUE(Pointer::WasReleased());
  EXPECT_TRUE(Keys::WasPressed(Keys::Back));
  key.key.type = SDL_KEYUP;
  SDL_PushEvent(&key);
  Frames();
}

TEST_F(PlatformTest, AMinimisedGameSleepsUntilItIsBack) {
  Window(SDL_WINDOWEVENT_MINIMIZED);
  Frames();
  EXPECT_TRUE(Application::IsPaused());
  Window(SDL_WINDOWEVENT_FOCUS_LOST);
  Window(SDL_WINDOWEVENT_RESTORED);
  Input::SleepWhilePaused();
  EXPECT_FALSE(Application::IsPaused());
}
}  // namespace
