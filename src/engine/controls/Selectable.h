#pragma once

#include "engine/input/Keys.h"
#include "engine/input/Pointer.h"
#include "engine/interface/Graphic.h"

// What all controls share: they can be switched off, and they show how the pointer stands to them. A state is shown by
// a picture of its own or else by a tint, and a pressed control takes what stands on it down with it.
class Selectable : public Component, public PressHandler, public HoverHandler, public KeyHandler {
 public:
  enum class State { Normal, Highlighted, Pressed, Disabled };

  Shown<bool> interactable = true;
  Ref<Graphic> target;  // shows the state; when left out the graphic beside the control

  // A star stands for the normal picture's name: "*_pressed".
  std::string highlightedPicture, pressedPicture, disabledPicture;
  Color highlightedTint{1, 1, 1, 1}, pressedTint{0.8f, 0.8f, 0.8f, 1}, disabledTint{1, 1, 1, 0.5f};
  float fade = 0.1f;  // seconds from tint to tint
  float sink = 0;     // how deep a press goes, in design units

  bool IsInteractable() const;  // and the groups above allow it
  State GetState() const { return state; }

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPointerEnter(const PointerEvent& event) override;
  void OnPointerExit(const PointerEvent& event) override;

  static void Describe(Members<Selectable>& m);

 protected:
  void Enabled() override;
  void Disabled() override;
  // Override to show more of the state, and call this one too. At once: without fades, as when the control appears.
  virtual void ShowState(State state, bool atOnce);

 private:
  friend struct StateWatch;
  void Refresh(bool atOnce = false);

  State state = State::Normal;
  bool held = false, inside = false;
  Tween rise;
};
