#include "engine/input/Hands.h"

#include <SDL_keyboard.h>

#include "engine/input/Input.h"
#include "engine/interface/Camera.h"

namespace {
using Kind = InputEvent::Kind;
constexpr Vec2 Design{1080, 1920};
}  // namespace

Vec2 Hands::FromDesign(Vec2 point) { return Camera::ScreenSize() / 2 + (point - Design / 2) * Camera::PixelsPerUnit(); }
Vec2 Hands::ToDesign(Vec2 point) { return Design / 2 + (point - Camera::ScreenSize() / 2) / Camera::PixelsPerUnit(); }

void Hands::Press(Vec2 point) { Input::Add({Kind::Press, point}); }
void Hands::Move(Vec2 point) { Input::Add({Kind::Move, point}); }

void Hands::Release(Vec2 point) {
  Input::Add({Kind::Release, point});
  Input::Add({Kind::Leave});
}

void Hands::Tap(Vec2 point) {
  Press(point);
  Input::Add({Kind::NextFrame});
  Release(point);
}

void Hands::Drag(const std::vector<Vec2>& points, int framesEach) {
  if (points.empty()) return;
  Press(points.front());
  for (size_t i = 1; i < points.size(); i++)
    for (int step = 1; step <= framesEach; step++) {
      Input::Add({Kind::NextFrame});
      Move(Lerp(points[i - 1], points[i], float(step) / float(framesEach)));
    }
  Input::Add({Kind::NextFrame});
  Release(points.back());
}

void Hands::Wheel(Vec2 amount) { Input::Add({Kind::Wheel, amount}); }

void Hands::Key(int key) {
  Input::Add({Kind::KeyDown, {}, key});
  Input::Add({Kind::NextFrame});
  Input::Add({Kind::KeyUp, {}, key});
}

bool Hands::Key(const std::string& name) {
  int key = SDL_GetKeyFromName(name.c_str());
  if (key == SDLK_UNKNOWN) return false;
  Key(key);
  return true;
}

void Hands::Type(const std::string& text) { Input::Add({.kind = Kind::Text, .text = text}); }

void Hands::Pause(bool paused) { Input::Add({paused ? Kind::Pause : Kind::Resume}); }
void Hands::Focus(bool focused) { Input::Add({focused ? Kind::Focus : Kind::FocusLost}); }
void Hands::Quit() { Input::Add({Kind::Quit}); }

bool Hands::Busy() { return Input::Waiting(); }
