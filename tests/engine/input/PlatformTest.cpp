/*
 * Pushes SDL events into SDL's own queue and checks what reaches the pointer, the keys, text
 * handlers and the application's pause state. Mouse and Window build the events, and running a
 * frame or sleeping while paused takes them in. The tests let go of keys they pressed, so that
 * none is left held at the end.
 */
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
    // SDL reads this hint when the video subsystem starts, so it has to be set before the next
    // line.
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
    // Assigning the button part replaces the whole struct, type included, so the type is given
    // again here.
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
  // SDL counts y from the top and Pointer from the bottom: 960 - 60 = 900.
  EXPECT_EQ(Pointer::Position(), (Vec2{100, 900}));
  // This id marks mouse events that SDL makes from touches; such a release must end the press as
  // well.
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

TEST_F(PlatformTest, WhatIsPastedArrivesAsIfTyped) {
  class Ear : public Component, public KeyHandler {
   public:
    std::string heard;
    void OnText(const std::string& text) override { heard += text; }
    // Brackets keep text still being composed apart from text that is final.
    void OnComposing(const std::string& text) override { heard += "(" + text + ")"; }
  };
  REGISTER(Ear, Component);
  auto* ear = SceneObject::Create("Ear")->Add<Ear>();
  Keys::Select(ear->object);
  SDL_SetClipboardText("from a friend");
  // The first V comes without Ctrl and must add nothing, since a key press alone is not text. The
  // second pastes, so the clipboard's words are heard once.
  for (uint16_t held : {KMOD_NONE, KMOD_LCTRL}) {
    SDL_Event key{};
    key.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_v, .mod = held}};
    SDL_PushEvent(&key);
  }
  SDL_Event composed{};
  composed.edit = {.type = SDL_TEXTEDITING, .text = "ni"};
  SDL_PushEvent(&composed);
  Frames();
  EXPECT_EQ(ear->heard, "from a friend(ni)");
  SDL_Event key{};
  key.key = {.type = SDL_KEYUP, .keysym = {.sym = SDLK_v}};
  SDL_PushEvent(&key);
  Frames();
}

TEST_F(PlatformTest, AMinimisedGameSleepsUntilItIsBack) {
  Window(SDL_WINDOWEVENT_MINIMIZED);
  Frames();
  EXPECT_TRUE(Application::IsPaused());
  Window(SDL_WINDOWEVENT_FOCUS_LOST);
  Window(SDL_WINDOWEVENT_RESTORED);
  // The restoring event is already queued, so the sleep can end; it has to get past the focus loss
  // in front of it first.
  Input::SleepWhilePaused();
  EXPECT_FALSE(Application::IsPaused());
}
}  // namespace
