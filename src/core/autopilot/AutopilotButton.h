#pragma once  // answered by debug/autopilot/AutopilotButton.cpp, as that asks features

#include "engine/controls/Selectable.h"

class Camera;

// What automated play knows of one control. A template may bring it with "exclude", for a button that must never be
// pressed by itself: one that quits the game, say.
class AutopilotButton : public Component {
 public:
  static constexpr const char* TEST_TEXT = "Hello, brave new world!!";  // typed into input fields

  const std::string& Route() const { return route; }  // "/Canvas/Menu/PlayButton"
  Camera* GetCamera() const { return camera.get(); }
  float CameraDepth() const;  // -1 without a camera
  bool SkipExecuteClick() const;

  bool CanBePressed() const;
  bool Press(bool hiddenClick);  // false when a finger cannot reach it
  virtual void OnValueChanged(bool value);
  virtual void OnButtonClick(bool hiddenClick);  // hidden ones were instructed, the others chosen freely

  int GetCount(bool hidden) const;
  int GetTotalCount() const { return GetCount(false) + GetCount(true); }
  std::string ToText() const;

  static void Describe(Members<AutopilotButton>& m);

 private:
  void Start() override;

  Ref<Selectable> selectable;
  Ref<Camera> camera;
  std::string route;
  bool exclude = false;
};
