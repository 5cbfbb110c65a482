#pragma once

#include <SDL_keycode.h>

#include <string>

class SceneObject;

// Components that want to hear of the keyboard while their object is the selected one.
struct KeyHandler {
  virtual void OnSelected() {}
  virtual void OnDeselected() {}
  // True when the key has served its purpose: nobody else sees it then.
  virtual bool OnKey(int) { return false; }
  virtual void OnText(const std::string&) {}
  virtual void OnComposing(const std::string&) {}  // what the keyboard may still change
  virtual ~KeyHandler() = default;
};

// The keyboard, by SDL's key codes. A phone's back key counts as Escape.
namespace Keys {
constexpr int Back = SDLK_ESCAPE;

bool IsHeld(int key);
bool WasPressed(int key);  // in this frame
bool WasReleased(int key);

// A press selects the nearest object with a KeyHandler, or none; code may select any object.
SceneObject* Selected();
void Select(SceneObject* object);

// Shows the keyboard of a phone, if there is one.
void SetTyping(bool on);
void Copy(const std::string& text);  // for others to paste

// For the queue of events.
void BeginFrame();
void Press(int key, bool repeated);
void Release(int key);
void Type(const std::string& text);
void Compose(const std::string& text);
}  // namespace Keys
