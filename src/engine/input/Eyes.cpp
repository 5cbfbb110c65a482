#include "engine/input/Eyes.h"

#include "engine/controls/ScrollView.h"
#include "engine/controls/Selectable.h"
#include "engine/drawing/RichText.h"
#include "engine/input/Pointer.h"
#include "engine/interface/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Layers.h"
#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Strings.h"

namespace {
Rect ScreenRect(const SceneObject* object) {
  Camera* camera = Canvas::CameraOf(object);
  return camera ? camera->WorldToScreen(object->transform.WorldBounds()) : Rect();
}

bool OnScreen(Rect rect) {
  Vec2 screen = Camera::ScreenSize();
  return rect.x < screen.x && rect.y < screen.y && rect.x + rect.width > 0 && rect.y + rect.height > 0;
}

// What the groups and canvases above it leave of its opacity.
float Opacity(const SceneObject* object) {
  float alpha = 1;
  for (; object; object = object->Parent()) {
    const Canvas* canvas = object->Get<Canvas>();
    if (canvas && !canvas->IsEnabled()) return 0;
    const CanvasGroup* group = object->Get<CanvasGroup>();
    if (group && group->IsEnabled()) alpha *= group->alpha;
  }
  return alpha;
}

bool IsShown(const Graphic& graphic) {
  float alpha = graphic.color->a * graphic.Tint().a * Opacity(graphic.object);
  return alpha > 0.01f && OnScreen(ScreenRect(graphic.object));
}

std::string Plain(const Text& text) {
  std::string plain;
  for (const Letter& letter : ReadLetters(*text.text, {}, text.rich)) Strings::Append(plain, letter.character);
  return plain;
}
}  // namespace

std::vector<Eyes::Control> Eyes::Controls() {
  std::vector<Control> controls;
  for (Selectable* control : Objects::All<Selectable>())
    if (control->IsActiveAndEnabled())
      controls.push_back({control, control->object->Path(), Canvas::CameraOf(control->object),
                          ScreenRect(control->object), control->IsInteractable()});
  return controls;
}

std::vector<Eyes::Control> Eyes::CutControls() {
  std::vector<Control> controls = Controls();
  std::erase_if(controls, [screen = Camera::ScreenSize()](const Control& seen) {
    Rect rect = seen.rectangle;
    bool fits = rect.x > -1 && rect.y > -1 && rect.x + rect.width < screen.x + 1 && rect.y + rect.height < screen.y + 1;
    const SceneObject* object = seen.control->object;
    return fits || object->GetAbove<ScrollView>() || Opacity(object) == 0;
  });
  return controls;
}

std::vector<std::string> Eyes::Below(float height) {
  std::vector<std::string> paths;
  float middle = Camera::ScreenSize().y / 2;  // what reaches above that is a background to tap
  auto look = [&](const SceneObject* object, Rect rectangle) {
    bool low = rectangle.y < height && rectangle.y + rectangle.height < middle;
    if (low && !object->GetAbove<ScrollView>()) paths.push_back(object->Path());
  };
  for (const Control& seen : Controls())
    if (seen.control->target && IsShown(*seen.control->target)) look(seen.control->object, seen.rectangle);
  for (const ShownText& seen : Texts()) look(seen.object, seen.rectangle);
  return paths;
}

std::vector<Eyes::ShownText> Eyes::Texts() {
  std::vector<ShownText> texts;
  for (Text* text : Objects::All<Text>())
    if (text->IsActiveAndEnabled() && !text->text->empty() && IsShown(*text))
      texts.push_back({Plain(*text), text->object, ScreenRect(text->object)});
  return texts;
}

bool Eyes::Shows(std::string_view part) {
  std::string wanted = Strings::Lower(part);
  for (const ShownText& shown : Texts())
    if (Strings::Lower(shown.text).find(wanted) != std::string::npos) return true;
  return false;
}

std::vector<Eyes::Hit> Eyes::HitsAt(Vec2 point) {
  std::vector<Hit> hits;
  for (const Stage::Hit& hit : Stage::HitsAt(point))
    hits.push_back({hit.graphic->object, hit.camera, std::string(Layers[hit.layer]), hit.order});
  return hits;
}

// A finger tries the middle first; something small may lie just there.
std::optional<Vec2> Eyes::TapPoint(const SceneObject* object) {
  const Selectable* control = object->Get<Selectable>();
  if (!object->IsActiveInHierarchy() || (control && !control->IsInteractable())) return {};
  const SceneObject* face = control && control->target ? control->target->object : object;
  Rect rect = ScreenRect(face);
  for (Vec2 part : {Vec2{.5f, .5f}, Vec2{.25f, .5f}, Vec2{.75f, .5f}, Vec2{.5f, .25f}, Vec2{.5f, .75f}}) {
    Vec2 point = rect.Min() + rect.Size() * part;
    if (!OnScreen({point.x, point.y, 0.1f, 0.1f})) continue;
    std::vector<Stage::Hit> hits = Stage::HitsAt(point);
    if (hits.empty() || !hits.front().graphic->object->IsBelow(object)) continue;
    SceneObject* taker = Pointer::TakerAt(point);
    if (taker && object->IsBelow(taker)) return point;
  }
  return {};
}
