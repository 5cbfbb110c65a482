#pragma once

#include "engine/input/Pointer.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// A board over which the player draws a finger. It tells of the whole way, also of what a quick finger passes between
// two frames; a finger that rests says nothing. Points are in the board's own units.
class TraceArea : public Component, public PressHandler {
 public:
  Callback<Vec2> pressed;  // where the finger comes down; `touched` hears of that too
  Callback<Vec2> touched;
  Callback<> released;
  float step = 20;  // no two points lie further apart

  bool IsHeld() const { return camera != nullptr; }
  void LetGo() { camera = nullptr; }  // without a word to anybody

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;

 private:
  void Update() override;
  void FollowTo(Vec2 world);

  Camera* camera = nullptr;  // while the finger is down
  Vec2 last;
};
