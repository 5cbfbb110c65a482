#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/interface/Stage.h"
#include "engine/values/Geometry.h"

class SceneObject;
class Selectable;

// What can be seen and touched. Rectangles and points are in screen pixels.
namespace Eyes {
struct Control {
  Selectable* control;
  std::string path;  // "Canvas/Menu/PlayButton"
  Camera* camera;
  Rect rectangle;
  bool interactable;
};
std::vector<Control> Controls();     // the active ones, in the order of the scenes' trees
std::vector<Control> CutControls();  // those that reach beyond the screen and can't be scrolled into sight

std::vector<std::string> Below(float height);  // the paths of all that reaches below it, and can't be scrolled away

struct ShownText {
  std::string text;  // without its tags
  SceneObject* object;
  Rect rectangle;
};
std::vector<ShownText> Texts();
bool Shows(std::string_view text);  // as part of any of them, in either letter case

struct Hit {
  SceneObject* object;
  Camera* camera;
  std::string layer;
  int order;
};
std::vector<Hit> HitsAt(Vec2 point);  // front to back

// Where a finger meets the object; none while it is switched off, disabled, covered or outside of the screen.
std::optional<Vec2> TapPoint(const SceneObject* object);
}  // namespace Eyes
