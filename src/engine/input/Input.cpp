#include "engine/input/Input.h"

#include <SDL.h>

#include <deque>

#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Keys.h"
#include "engine/input/Pointer.h"
#include "engine/interface/Stage.h"

namespace {
using Kind = InputEvent::Kind;
std::deque<InputEvent> queue;

Vec2 FromWindow(int x, int y) {
  Vec2 pixel = Screen::FromWindow({float(x), float(y)});
  return {pixel.x, float(Screen::Height()) - pixel.y};
}

void AddWindowEvent(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_MINIMIZED:
      return Input::Add({Kind::Pause});
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
      return Input::Add({Kind::Resume});
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      return Input::Add({Kind::Focus});
    case SDL_WINDOWEVENT_FOCUS_LOST:
      return Input::Add({Kind::FocusLost});
    case SDL_WINDOWEVENT_LEAVE:
      return Input::Add({Kind::Leave});
  }
}

bool Pastes(const SDL_Keysym& key) {
  return (key.sym == SDLK_v && key.mod & (KMOD_CTRL | KMOD_GUI)) || (key.sym == SDLK_INSERT && key.mod & KMOD_SHIFT);
}
void AddClipboard() {
  char* text = SDL_GetClipboardText();
  if (text) Input::Add({.kind = Kind::Text, .text = text});
  SDL_free(text);
}

// SDL tells the first finger's doings as those of a mouse, so that one path serves both.
void AddPlatformEvent(const SDL_Event& event) {
  switch (event.type) {
    case SDL_MOUSEMOTION:
      return Input::Add({Kind::Move, FromWindow(event.motion.x, event.motion.y)});
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT) return;
      Input::Add({event.type == SDL_MOUSEBUTTONDOWN ? Kind::Press : Kind::Release,
                  FromWindow(event.button.x, event.button.y)});
      if (event.type == SDL_MOUSEBUTTONUP && event.button.which == SDL_TOUCH_MOUSEID) Input::Add({Kind::Leave});
      return;
    case SDL_MOUSEWHEEL:
      return Input::Add({Kind::Wheel, {event.wheel.preciseX, event.wheel.preciseY}});
    case SDL_KEYDOWN:
      Input::Add({Kind::KeyDown, {}, event.key.keysym.sym, event.key.repeat != 0});
      if (Pastes(event.key.keysym)) AddClipboard();
      return;
    case SDL_KEYUP:
      return Input::Add({Kind::KeyUp, {}, event.key.keysym.sym});
    case SDL_TEXTINPUT:
      return Input::Add({.kind = Kind::Text, .text = event.text.text});
    case SDL_TEXTEDITING:
      return Input::Add({.kind = Kind::Composing, .text = event.edit.text});
    case SDL_WINDOWEVENT:
      return AddWindowEvent(event.window);
    case SDL_QUIT:
      return Input::Add({Kind::Quit});
  }
}

void ReadPlatform() {
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
  SDL_Event event;
  while (SDL_PollEvent(&event)) AddPlatformEvent(event);
}

void TakeUp(const InputEvent& event) {
  if (Input::first && Input::first(event)) return;
  switch (event.kind) {
    case Kind::Move:
      return Pointer::Move(event.point);
    case Kind::Press:
      return Pointer::Press(event.point);
    case Kind::Release:
      return Pointer::Release(event.point);
    case Kind::Leave:
      return Pointer::Leave();
    case Kind::Wheel:
      return Pointer::Wheel(event.point);
    case Kind::KeyDown:
      return Keys::Press(event.key, event.repeated);
    case Kind::KeyUp:
      return Keys::Release(event.key);
    case Kind::Text:
      return Keys::Type(event.text);
    case Kind::Composing:
      return Keys::Compose(event.text);
    case Kind::Pause:
    case Kind::Resume:
      return Application::SetPaused(event.kind == Kind::Pause);
    case Kind::Focus:
    case Kind::FocusLost:
      return Application::SetFocused(event.kind == Kind::Focus);
    case Kind::Quit:
      return Application::Quit();
    case Kind::NextFrame:
      return;
  }
}

const Frame::Hook hook(Frame::Step::Events, Input::Run);
}  // namespace

std::function<bool(const InputEvent&)> Input::first;

void Input::Add(InputEvent event) { queue.push_back(std::move(event)); }
bool Input::Waiting() { return !queue.empty(); }

void Input::Run() {
  ReadPlatform();
  Pointer::BeginFrame();
  Keys::BeginFrame();
  while (!queue.empty()) {
    InputEvent event = std::move(queue.front());
    queue.pop_front();
    if (event.kind == Kind::NextFrame) return;
    TakeUp(event);
  }
}

void Input::SleepWhilePaused() {
  while (Application::IsPaused() && !Application::IsQuitting()) {
    SDL_Event event;
    if (SDL_WaitEvent(&event)) AddPlatformEvent(event);
    while (!queue.empty() && Application::IsPaused() && !Application::IsQuitting()) {
      TakeUp(queue.front());
      queue.pop_front();
    }
    Stage::Show();  // the window was uncovered, or somebody else shows something over the game
  }
}
