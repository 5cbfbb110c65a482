#pragma once

#include "engine/interface/Camera.h"

// Holds interface objects. A root canvas stands before its camera and fits its design size to the view: its rectangle
// is what can be seen, in design units, and never smaller than the design. A canvas below another one serves to lift
// its objects out of their place among their siblings, or to take their taps away.
//
// Switching it off ends drawing and taps below it, nothing else.
class Canvas : public Component {
 public:
  Vec2 design{1080, 1920};
  Ref<Camera> camera;        // of a root canvas; none: the main one
  float distance = 100;      // before the camera
  bool fits = true;          // false: it stands in the world like any other object
  Shown<std::string> layer;  // one of Layers.h; a nested canvas without layer and order stays in its place
  Shown<int> order = 0;

  bool IsRoot() const;
  Canvas* Root();
  Camera* GetCamera() const;  // of the root canvas
  bool SortsItself() const;   // has a layer or order of its own

  static Canvas* Above(const SceneObject* object);     // the nearest one, also on the object itself
  static Camera* CameraOf(const SceneObject* object);  // through which it is seen

  static void Describe(Members<Canvas>& m);

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

 private:
  friend struct CanvasFitter;
  void Fit();
};

// Lets the graphics of a nested canvas take taps. Root canvases always do.
class TapReceiver : public Component {};
