#include "engine/input/Keys.h"

#include <SDL.h>

#include <set>

#include "engine/log/Guard.h"
#include "engine/objects/SceneObject.h"

namespace {
std::set<int> heldKeys, pressedKeys, releasedKeys;
Ref<SceneObject> selected;

int Usual(int key) { return key == SDLK_AC_BACK ? Keys::Back : key; }

// Until one of the selected object's components is satisfied.
template <class Call>
bool Tell(SceneObject* object, Call call) {
  bool done = false;
  if (object)
    for (Component* component : object->Components())
      if (KeyHandler* handler =
              component->IsActiveAndEnabled() && !done ? dynamic_cast<KeyHandler*>(component) : nullptr)
        Guard([&] { done = call(*handler); });
  return done;
}
}  // namespace

bool Keys::IsHeld(int key) { return heldKeys.contains(key); }
bool Keys::WasPressed(int key) { return pressedKeys.contains(key); }
bool Keys::WasReleased(int key) { return releasedKeys.contains(key); }

SceneObject* Keys::Selected() { return selected.get(); }

void Keys::Select(SceneObject* object) {
  if (selected == object) return;
  SceneObject* before = selected.get();
  selected = object;
  Tell(before, [](KeyHandler& handler) { return handler.OnDeselected(), false; });
  // A handler may have selected yet another one.
  if (selected == object) Tell(object, [](KeyHandler& handler) { return handler.OnSelected(), false; });
}

void Keys::SetTyping(bool on) {
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
  if (on)
    SDL_StartTextInput();
  else
    SDL_StopTextInput();
}

void Keys::Copy(const std::string& text) {
  if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_SetClipboardText(text.c_str());
}

void Keys::BeginFrame() {
  pressedKeys.clear();
  releasedKeys.clear();
}

void Keys::Press(int key, bool repeated) {
  key = Usual(key);
  if (Tell(selected.get(), [&](KeyHandler& handler) { return handler.OnKey(key); }) || repeated) return;
  if (heldKeys.insert(key).second) pressedKeys.insert(key);
}

void Keys::Release(int key) {
  key = Usual(key);
  if (heldKeys.erase(key)) releasedKeys.insert(key);
}

void Keys::Type(const std::string& text) {
  Tell(selected.get(), [&](KeyHandler& handler) { return handler.OnText(text), false; });
}

void Keys::Compose(const std::string& text) {
  Tell(selected.get(), [&](KeyHandler& handler) { return handler.OnComposing(text), false; });
}
