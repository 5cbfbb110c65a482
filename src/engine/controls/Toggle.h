#pragma once

#include "engine/controls/Selectable.h"

class Toggle;

// Of its toggles at most one is on. A tap cannot switch that one off, unless none is allowed.
class ToggleGroup : public Component {
 public:
  bool allowsNone = false;

  std::vector<Toggle*> Toggles() const;  // in hierarchy order
  Toggle* Chosen() const;                // the one that is on

  static void Describe(Members<ToggleGroup>& m);
};

// A switch between on and off. It shows one object while on and another while off, and may slide a knob from side to
// side.
class Toggle : public Selectable, public ClickHandler {
 public:
  CallbackList<bool> changed;  // whoever has changed it
  Ref<ToggleGroup> group;
  Ref<SceneObject> shownOn, shownOff;
  Ref<SceneObject> knob;
  float travel = 60;  // of the knob, in design units

  bool IsOn() const { return on; }
  void SetOn(bool value);
  void OnPointerClick(const PointerEvent&) override;

  static void Describe(Members<Toggle>& m);

 protected:
  void Enabled() override;

 private:
  void Show(bool atOnce);

  bool on = false;
  Tween slide;
};
