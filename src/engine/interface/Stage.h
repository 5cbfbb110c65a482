#pragma once

#include <functional>
#include <vector>

#include "engine/drawing/Picture.h"
#include "engine/values/Geometry.h"

class Camera;
class Graphic;
class Painter;

// All that can be seen at the moment, in the order in which it lies on the screen: by the depth of its camera, then by
// layer, order and nearness; within a canvas later siblings lie on top.
namespace Stage {
// Counts the changes of anything that can be seen, places and sizes aside. A picture of which nothing has changed is
// not even collected again.
extern unsigned changes;

// Counts those that leave everything in its place, size and order, and only have it drawn anew: colours, and movements
// within a graphic. Layouts and controls need not look at them.
extern unsigned repaints;

// Off for scripts that are in a hurry and look at no picture. Taps find their targets all the same.
extern bool drawing;

// Draws what has changed, as each frame does. While the game is paused whoever changes something calls it.
void Show();

// The game as it is now, drawn anew, without what lies in front of it.
Picture Capture();

// Drawn in front of all that, by whatever stands for the platform around the game. It counts `changes` up itself.
extern std::function<void(Painter&)> inFront;

struct Hit {
  Graphic* graphic;
  Camera* camera;
  int layer;  // its place in Layers.h
  int order;
};
// What takes taps at a screen point, front to back; with a reach also what lies no more than so many pixels beside it.
std::vector<Hit> HitsAt(Vec2 screenPoint, float reach = 0);
}  // namespace Stage
