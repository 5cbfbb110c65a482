#pragma once

#include "engine/input/Pointer.h"
#include "ui/windows/WGWindowManager.h"

// A speech bubble over a level in which play goes on. It points at something there, leads to its window, and leaves by
// itself: after a while, at the end of the level, and for any other window.
class LevelFlyout : public WGWindow, public PressHandler {
 public:
  void OnPointerDown(const PointerEvent&) override;

  static void Describe(Members<LevelFlyout>& m);

 protected:
  void Created() override;
  void Update() override;
  Routine PointAt(SceneObject* target, float seconds = 5);  // from the first frame on
  void Finish() { object->SetActive(false); }
  virtual const char* LeadsTo() const = 0;  // a window

  Ref<SceneObject> completeFlyout;  // the bubble

 private:
  void Place();

  Ref<SceneObject> target;
};
