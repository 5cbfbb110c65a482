#include "engine/interface/Camera.h"

#include "engine/drawing/Screen.h"
#include "engine/objects/SceneObject.h"

namespace {
std::vector<Camera*> cameras;
}

void Camera::Enabled() { cameras.push_back(this); }
void Camera::Disabled() { std::erase(cameras, this); }

const std::vector<Camera*>& Camera::Active() {
  std::stable_sort(cameras.begin(), cameras.end(), [](Camera* a, Camera* b) { return *a->depth < *b->depth; });
  return cameras;
}

Camera* Camera::Main() {
  for (Camera* camera : Active())
    if (camera->object->tag == "MainCamera") return camera;
  return cameras.empty() ? nullptr : cameras.front();
}

// Without a screen the game is as large as its design.
Vec2 Camera::ScreenSize() {
  return Screen::Width() > 0 ? Vec2{float(Screen::Width()), float(Screen::Height())} : Vec2{1080, 1920};
}

// A screen of another shape shows more on two of its sides.
float Camera::PixelsPerUnit() {
  Vec2 screen = ScreenSize();
  return std::min(screen.x / 1080, screen.y / 1920);
}

Vec2 Camera::ViewSize() const {
  Vec2 screen = ScreenSize();
  return {2 * orthographicSize * screen.x / screen.y, 2 * orthographicSize};
}

Matrix Camera::ToPixels() const {
  Vec2 screen = ScreenSize(), at = transform().Position().xy();
  float scale = screen.y / (2 * orthographicSize);
  return {scale, 0, 0, -scale, screen.x / 2 - at.x * scale, screen.y / 2 + at.y * scale};
}

Vec3 Camera::WorldToViewport(Vec3 point) const {
  Vec3 from = point - transform().Position();
  Vec2 view = ViewSize();
  return {from.x / view.x + 0.5f, from.y / view.y + 0.5f, from.z};
}

Vec3 Camera::ViewportToWorld(Vec3 point) const {
  Vec2 view = ViewSize();
  return transform().Position() + Vec3{(point.x - 0.5f) * view.x, (point.y - 0.5f) * view.y, point.z};
}

Vec3 Camera::WorldToScreen(Vec3 point) const {
  Vec3 part = WorldToViewport(point);
  return Vec3(part.xy() * ScreenSize(), part.z);
}

Rect Camera::WorldToScreen(Rect rectangle) const {
  Vec2 min = WorldToScreen(Vec3(rectangle.Min())).xy();
  Vec2 max = WorldToScreen(Vec3(rectangle.Min() + rectangle.Size())).xy();
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}

Vec3 Camera::ScreenToWorld(Vec3 point) const {
  Vec2 screen = ScreenSize();
  return ViewportToWorld({point.x / screen.x, point.y / screen.y, point.z});
}

void Camera::Describe(Members<Camera>& m) {
  m.field("orthographicSize", &Camera::orthographicSize).field("depth", &Camera::depth);
}
REGISTER(Camera, Component);
