#include "engine/input/Pointer.h"

#include "engine/controls/Selectable.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Keys.h"
#include "engine/interface/Camera.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/Stage.h"
#include "engine/objects/SceneObject.h"

float Pointer::dragThreshold = 10;

namespace {
Vec2 position, pressedAt;
bool present = false;  // a lifted finger is nowhere
bool held = false, pressedNow = false, releasedNow = false;
bool dragging = false, clickable = false;
Ref<SceneObject> pressed, clicked, dragged, firstHit;
Ref<Camera> pressCamera;
std::vector<Ref<SceneObject>> entered;  // the foremost object first, then those above it
unsigned seenChanges = 0;

unsigned Changes() { return Stage::changes + Transform::changes; }

struct Target {
  SceneObject* object = nullptr;
  Camera* camera = nullptr;
};

template <class Handler>
SceneObject* Find(SceneObject* from) {
  for (SceneObject* object = from; object; object = object->Parent())
    for (Component* component : object->Components())
      if (component->IsActiveAndEnabled() && dynamic_cast<Handler*>(component)) return object;
  return nullptr;
}

// A finger that misses a small control by a little means it all the same: up to the size of a thumb, half the way to
// the next control, and never where another control or a board was really hit, or something covers the control or cuts
// it off.
Target Beside(Vec2 point, const Graphic* met) {
  float thumb = 130 * Camera::PixelsPerUnit();  // nine millimetres on a phone
  Target nearest;
  Rect face;
  float least = thumb;
  for (const Stage::Hit& hit : Stage::HitsAt(point, thumb / 2)) {
    if (hit.graphic == met) break;
    Rect rectangle = hit.camera->WorldToScreen(hit.graphic->transform().WorldBounds());
    float distance = rectangle.DistanceTo(point);
    if (distance >= least || !Find<Selectable>(hit.graphic->object)) continue;
    nearest = {hit.graphic->object, hit.camera};
    face = rectangle;
    least = distance;
  }
  if (!nearest.object) return {};
  Vec2 size{std::max(face.width, thumb), std::max(face.height, thumb)}, corner = face.Center() - size / 2;
  if (!Rect{corner.x, corner.y, size.x, size.y}.Contains(point)) return {};
  std::vector<Stage::Hit> seen = Stage::HitsAt(face.Center());
  bool open = !seen.empty() && Find<Selectable>(seen.front().graphic->object) == Find<Selectable>(nearest.object);
  return open ? nearest : Target();
}

Target Foremost(Vec2 point) {
  std::vector<Stage::Hit> hits = Stage::HitsAt(point);
  const Graphic* met = hits.empty() ? nullptr : hits.front().graphic;
  Target target = met ? Target{met->object, hits.front().camera} : Target();
  if (Find<PressHandler>(target.object)) return target;  // a control or a board; only clicks are heard by backgrounds
  Target beside = Beside(point, met);
  SceneObject* dragged = Find<DragHandler>(target.object);  // a list moves by its buttons, too
  return beside.object && (!dragged || beside.object->IsBelow(dragged)) ? beside : target;
}

PointerEvent Event(Target target, Vec2 movement = {}) {
  Camera* camera = target.camera ? target.camera : Camera::Main();
  return {position, movement, pressedAt, Pointer::WorldPosition(camera), camera, target.object, dragging, clickable};
}
PointerEvent Event(Vec2 movement = {}) { return Event({firstHit.get(), pressCamera.get()}, movement); }

template <class Handler>
void Tell(SceneObject* object, void (Handler::*operation)(const PointerEvent&), const PointerEvent& event) {
  if (!object) return;
  for (Component* component : object->Components())
    if (Handler* handler = component->IsActiveAndEnabled() ? dynamic_cast<Handler*>(component) : nullptr)
      Guard([&] { (handler->*operation)(event); });
}

// Tells the objects that the pointer has left and those that it has reached since the last time.
void Hover(Vec2 movement = {}) {
  seenChanges = Changes();
  Target target = present ? Foremost(position) : Target();
  if (entered.empty() && !target.object) return;
  std::vector<Ref<SceneObject>> now;
  for (SceneObject* object = target.object; object; object = object->Parent()) now.push_back(object);
  std::vector<Ref<SceneObject>> before = std::exchange(entered, now);
  auto tellOthers = [&](auto& objects, auto& others, auto operation) {
    for (Ref<SceneObject>& object : objects)
      if (std::find(others.begin(), others.end(), object) == others.end())
        Tell(object.get(), operation, Event(target, movement));
  };
  tellOthers(before, now, &HoverHandler::OnPointerExit);
  tellOthers(now, before, &HoverHandler::OnPointerEnter);
}

void BeginDrag(Vec2 movement) {
  dragging = true;
  clickable = false;
  Tell(dragged.get(), &DragHandler::OnBeginDrag, Event(movement));
  // A button in a list must not stay pressed while the list moves.
  if (pressed == dragged) return;
  Tell(pressed.get(), &PressHandler::OnPointerUp, Event(movement));
  pressed = nullptr;
}
}  // namespace

Vec2 Pointer::Position() { return position; }
bool Pointer::IsHeld() { return held; }
bool Pointer::WasPressed() { return pressedNow; }
bool Pointer::WasReleased() { return releasedNow; }
bool Pointer::IsDragging() { return dragging; }
void Pointer::CallOffClick() { clickable = false; }

Vec2 Pointer::WorldPosition(const Camera* camera) {
  if (!camera) camera = Camera::Main();
  return camera ? camera->ScreenToWorld(Vec3(position)).xy() : Vec2();
}

float Pointer::DragDistance() { return std::max(dragThreshold, std::floor(Screen::Density() * dragThreshold / 160)); }

SceneObject* Pointer::TakerAt(Vec2 point) {
  SceneObject* foremost = Foremost(point).object;
  SceneObject* taker = Find<ClickHandler>(foremost);
  return taker ? taker : Find<PressHandler>(foremost);
}

void Pointer::BeginFrame() {
  pressedNow = releasedNow = false;
  // What lies below a resting pointer may have changed.
  if (present && seenChanges != Changes()) Hover();
}

void Pointer::Move(Vec2 point) {
  Vec2 movement = point - position;
  position = point;
  present = true;
  Hover(movement);
  if (!held || !dragged) return;
  if (!dragging && (position - pressedAt).Length() >= DragDistance()) BeginDrag(movement);
  if (dragging) Tell(dragged.get(), &DragHandler::OnDrag, Event(movement));
}

void Pointer::Press(Vec2 point) {
  if (held) Release(position);  // its release was lost
  position = pressedAt = point;
  present = held = pressedNow = clickable = true;
  Hover();
  Target target = Foremost(point);
  firstHit = target.object;
  pressCamera = target.camera;
  pressed = Find<PressHandler>(target.object);
  clicked = Find<ClickHandler>(target.object);
  dragged = Find<DragHandler>(target.object);
  Keys::Select(Find<KeyHandler>(target.object));
  Tell(pressed.get(), &PressHandler::OnPointerDown, Event());
  Tell(dragged.get(), &DragHandler::OnCatch, Event());
}

void Pointer::Release(Vec2 point) {
  if (!held) return;
  if (point != position) Move(point);
  held = false;
  releasedNow = true;
  Tell(pressed.get(), &PressHandler::OnPointerUp, Event());
  if (clickable && clicked && clicked == Find<ClickHandler>(Foremost(point).object))
    Tell(clicked.get(), &ClickHandler::OnPointerClick, Event());
  if (dragging) Tell(dragged.get(), &DragHandler::OnEndDrag, Event());
  dragging = clickable = false;
  pressed = clicked = dragged = firstHit = nullptr;
}

void Pointer::Leave() {
  present = false;
  Hover();
}

void Pointer::Wheel(Vec2 amount) {
  Target target = Foremost(position);
  PointerEvent event = Event(target);
  event.wheel = amount;
  Tell(Find<WheelHandler>(target.object), &WheelHandler::OnWheel, event);
}
