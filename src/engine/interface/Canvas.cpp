/*
 * Scales root canvases so that their design fits the camera's view, and finds the canvas and
 * camera that an object belongs to. Enabled canvases stand in a shared list, which a hook in the
 * layout step goes through whenever the change counters or the screen size differ from the last
 * run. Created and Enabled fit at once, so that sizes hold before the next layout step.
 */
#include "engine/interface/Canvas.h"

#include "engine/app/Frame.h"
#include "engine/interface/Mask.h"
#include "engine/objects/SceneObject.h"

namespace {
std::vector<Canvas*> canvases;
}

void Canvas::Created() { Fit(); }
void Canvas::Enabled() {
  canvases.push_back(this);
  Fit();
}
void Canvas::Disabled() { std::erase(canvases, this); }

Canvas* Canvas::Above(const SceneObject* object) { return object ? object->GetAbove<Canvas>() : nullptr; }
Camera* Canvas::CameraOf(const SceneObject* object) {
  Canvas* canvas = Above(object);
  return canvas ? canvas->GetCamera() : Camera::Main();
}

bool Canvas::IsRoot() const { return !Above(object->Parent()); }

Canvas* Canvas::Root() {
  // The climb starts at the parent, since Above also finds a canvas on the object itself and would
  // never get further.
  Canvas* root = this;
  while (Canvas* above = Above(root->object->Parent())) root = above;
  return root;
}

Camera* Canvas::GetCamera() const {
  const Canvas* root = const_cast<Canvas*>(this)->Root();
  return root->camera ? root->camera.get() : Camera::Main();
}

bool Canvas::SortsItself() const { return !layer->empty() || order != 0; }

// The rectangle grows beyond the design on one side only, so that nothing designed is ever cut off.
void Canvas::Fit() {
  if (!fits || !IsRoot()) return;
  // While a scene is being created its camera is not on yet; its objects may ask for their sizes all the same.
  static const Camera usual;
  Camera* before = GetCamera();
  Vec2 view = before ? before->ViewSize() : usual.ViewSize();
  Vec2 room = view / design;
  // With a design of 1080 by 1920 and a view of 14.4 by 19.2, room is 0.0133 by 0.01; the smaller
  // becomes the scale, and the rectangle grows to 1440 by 1920.
  float scale = std::min(room.x, room.y);
  // The parent's scale is divided out below, so a zero in it has to end the fitting first.
  Vec2 outer = object->Parent() ? object->Parent()->transform.WorldScale() : Vec2{1, 1};
  if (scale <= 0 || outer.x == 0 || outer.y == 0) return;
  Transform& place = transform();
  place.SetLocalScale({scale / outer.x, scale / outer.y, 1});
  place.SetSize(design * (room / scale));
  if (before) place.SetPosition(before->transform().Position() + Vec3{0, 0, distance});
}

struct CanvasFitter {
  static void Run() {
    static std::pair<unsigned, Vec2> fitted;
    std::pair present(Transform::changes + Stage::changes, Camera::ScreenSize());
    if (std::exchange(fitted, present) == present) return;
    for (Canvas* canvas : canvases) canvas->Fit();
  }
};
static const Frame::Hook fitting(Frame::Step::Layout, CanvasFitter::Run, -10);

void Canvas::Describe(Members<Canvas>& m) {
  m.field("design", &Canvas::design)
      .field("camera", &Canvas::camera)
      .field("distance", &Canvas::distance)
      .field("fits", &Canvas::fits)
      .field("layer", &Canvas::layer)
      .field("order", &Canvas::order);
}
REGISTER(Canvas, Component);
REGISTER(TapReceiver, Component);
REGISTER(Mask, Component);
