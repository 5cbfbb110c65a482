#include "engine/interface/Stage.h"

#include <numeric>

#include "engine/app/Frame.h"
#include "engine/drawing/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/Layers.h"
#include "engine/interface/Mask.h"
#include "engine/log/Guard.h"
#include "engine/objects/SceneObject.h"

unsigned Stage::changes = 0;
unsigned Stage::repaints = 0;
bool Stage::drawing = true;
std::function<void(Painter&)> Stage::inFront;

namespace {
// What is sorted as one: a canvas, or a graphic with a place of its own.
struct Sheet {
  Camera* camera;
  int layer, order;
  float z;
};

struct Clip {
  const Transform* rectangle;
  int outer;  // the clip around this one; -1 for none
};

// Drawn as one finished picture, in the size that the group has when it has grown.
struct Fade {
  float alpha;
  const Transform* growing;  // none within another fade or a clip
  int outer;                 // as with clips
};

struct Item {
  Graphic* graphic;
  int sheet;
  int clip;
  int fade;
  float alpha;
  bool takesTaps;
};

// What holds for an object and all below it.
struct Branch {
  Camera* camera = nullptr;
  bool inCanvas = false;
  int sheet = -1;
  int clip = -1;
  int fade = -1;
  float alpha = 1;
  bool receivesTaps = true;  // by its canvas
  bool blocksTaps = true;    // by its groups
};

std::vector<Sheet> sheets;
std::vector<Clip> clips;
std::vector<Fade> fades;
std::vector<Item> items;  // back to front
unsigned collected = -1u;

int AddSheet(Camera* camera, const std::string& layer, int order, const SceneObject& object) {
  sheets.push_back({camera, LayerIndex(layer), order, object.transform.Position().z});
  return int(sheets.size()) - 1;
}

// False when nothing below the canvas is to be seen.
bool Enter(Canvas& canvas, Branch& branch) {
  if (!canvas.IsActiveAndEnabled()) return false;
  SceneObject& object = *canvas.object;
  bool root = !std::exchange(branch.inCanvas, true);
  if (root) {
    branch.camera = canvas.GetCamera();
    if (!branch.camera || !branch.camera->IsActiveAndEnabled()) return false;
  } else {
    TapReceiver* receiver = object.Get<TapReceiver>();
    branch.receivesTaps = receiver && receiver->IsActiveAndEnabled();
  }
  if (root || canvas.SortsItself()) {
    branch.sheet = AddSheet(branch.camera, canvas.layer, canvas.order, object);
    branch.clip = -1;
  }
  return true;
}

void Enter(const CanvasGroup& group, Branch& branch) {
  if (!group.asOne || group.alpha <= 0 || group.alpha >= 1) {
    branch.alpha *= group.alpha;
    return;
  }
  bool grows = branch.fade < 0 && branch.clip < 0;
  fades.push_back({group.alpha, grows ? &group.transform() : nullptr, branch.fade});
  branch.fade = int(fades.size()) - 1;
}

void Add(Graphic& graphic, const Branch& branch) {
  Item item{&graphic,    branch.sheet, branch.clip,
            branch.fade, branch.alpha, branch.receivesTaps && branch.blocksTaps && graphic.takesTaps};
  if (!branch.inCanvas || !graphic.layer->empty() || graphic.order != 0) {
    Camera* camera = branch.camera ? branch.camera : Camera::Main();
    if (!camera) return;
    item.sheet = AddSheet(camera, graphic.layer, graphic.order, *graphic.object);
    item.clip = -1;
  }
  items.push_back(item);
}

void Walk(const SceneObject& object, Branch branch) {
  if (!object.IsActive()) return;
  if (Canvas* canvas = object.Get<Canvas>())
    if (!Enter(*canvas, branch)) return;
  if (CanvasGroup* group = object.Get<CanvasGroup>(); group && group->IsActiveAndEnabled()) {
    Enter(*group, branch);
    branch.blocksTaps = branch.blocksTaps && group->blocksTaps;
  }
  object.Each<Graphic>([&](Graphic& graphic) {
    if (graphic.IsActiveAndEnabled()) Add(graphic, branch);
  });
  if (Mask* mask = object.Get<Mask>(); mask && mask->IsActiveAndEnabled()) {
    clips.push_back({&object.transform, branch.clip});
    branch.clip = int(clips.size()) - 1;
  }
  if (!branch.inCanvas)
    if (Camera* camera = object.Get<Camera>()) branch.camera = camera;
  for (const SceneObject* child : object.Children()) Walk(*child, branch);
}

// Sheets in their order, each as a whole; what is equal stays in the order of the hierarchy.
void Sort() {
  std::vector<int> order(sheets.size()), rank(sheets.size());
  std::iota(order.begin(), order.end(), 0);
  const auto& cameras = Camera::Active();
  auto key = [&](int index) {
    const Sheet& sheet = sheets[index];
    auto camera = std::find(cameras.begin(), cameras.end(), sheet.camera) - cameras.begin();
    return std::tuple(camera, sheet.layer, sheet.order, -sheet.z);
  };
  std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return key(a) < key(b); });
  for (size_t i = 0; i < order.size(); i++) rank[order[i]] = int(i);
  std::stable_sort(items.begin(), items.end(), [&](auto& a, auto& b) { return rank[a.sheet] < rank[b.sheet]; });
}

unsigned Changes() { return Transform::changes + Stage::changes; }

// What only moves is drawn elsewhere, but still the same things in the same order.
void Collect() {
  unsigned present = Changes() - Transform::movements;
  if (std::exchange(collected, present) == present) return;
  sheets.clear();
  clips.clear();
  fades.clear();
  items.clear();
  for (Scene* scene : Scenes::Loaded())
    for (SceneObject* root : scene->Roots()) Walk(*root, {});
  Sort();
}

void PushClips(Painter& painter, const Matrix& toPixels, int clip) {
  if (clip < 0) return;
  PushClips(painter, toPixels, clips[clip].outer);
  painter.PushClip(toPixels * clips[clip].rectangle->LocalToWorld(), clips[clip].rectangle->Rectangle());
}

// From where a group's things are to where they would be had it grown.
Matrix ToGrown(const Transform* group) {
  Vec2 scale = group ? group->LocalScale().xy() : Vec2();
  if (scale.x * scale.y == 0) return {};
  const Matrix& own = group->LocalToWorld();
  return own * Matrix{1 / scale.x, 0, 0, 1 / scale.y, 0, 0} * own.Inverse();
}

// Tells how pixels are reached from inside of the fade.
Matrix BeginFades(Painter& painter, const Matrix& toPixels, int fade) {
  if (fade < 0) return toPixels;
  Matrix outer = BeginFades(painter, toPixels, fades[fade].outer), inner = outer * ToGrown(fades[fade].growing);
  painter.BeginPiece(fades[fade].alpha, outer * inner.Inverse());
  return inner;
}

void Draw(Painter& painter) {
  Collect();
  int clip = -1, fade = -1;
  const Camera* camera = nullptr;
  Matrix toPixels;
  auto endClips = [&] {
    for (; clip >= 0; clip = clips[clip].outer) painter.PopClip();
  };
  auto endFades = [&] {
    for (; fade >= 0; fade = fades[fade].outer) painter.EndPiece();
  };
  for (const Item& item : items) {
    if (item.fade != fade || sheets[item.sheet].camera != camera) {
      endClips();
      endFades();
      camera = sheets[item.sheet].camera;
      toPixels = BeginFades(painter, camera->ToPixels(), fade = item.fade);
    }
    if (item.clip != clip) {
      endClips();
      PushClips(painter, toPixels, clip = item.clip);
    }
    Color tint = item.graphic->Tint();
    tint.a *= item.alpha;
    Matrix toScreen = toPixels * item.graphic->ToWorld();
    if (tint.a <= 0 || toScreen.Determinant() == 0) continue;
    Guard([&] { item.graphic->Draw(painter, toScreen, tint); });
  }
  endClips();
  endFades();
}

const Frame::Hook hook(Frame::Step::Drawing, Stage::Show);
}  // namespace

// A picture that has not changed is not drawn again. While something was still drawn the last time, sizes may yet have
// to settle.
void Stage::Show() {
  static unsigned shown = -1u;
  static bool unsettled = true;
  if (!drawing || Screen::Width() == 0) return;
  if (shown == Changes() + repaints && !unsettled && !Screen::IsStale()) return;
  Draw(Screen::GetPainter());
  if (inFront) inFront(Screen::GetPainter());
  shown = Changes() + repaints;
  unsettled = Screen::Show();
}

Picture Stage::Capture() {
  Painter painter;
  Bitmap drawn(Screen::Width(), Screen::Height(), 0xff000000);
  drawn.opaque = true;
  for (int round = 0; round < 2; round++) {  // sizes that nobody has drawn yet settle in the second one
    Draw(painter);
    painter.Draw(drawn);
  }
  return Picture(std::move(drawn));
}

namespace {
bool ClipContains(int clip, Vec2 world) {
  for (; clip >= 0; clip = clips[clip].outer)
    if (!clips[clip].rectangle->Rectangle().Contains(clips[clip].rectangle->ToLocal(world))) return false;
  return true;
}

bool IsBeside(const Graphic& graphic, const Camera& camera, Vec2 screenPoint, float reach) {
  if (reach <= 0 || graphic.transform().LocalToWorld().Determinant() == 0) return false;
  return camera.WorldToScreen(graphic.transform().WorldBounds()).DistanceTo(screenPoint) <= reach;
}
}  // namespace

std::vector<Stage::Hit> Stage::HitsAt(Vec2 screenPoint, float reach) {
  Collect();
  std::vector<Hit> hits;
  for (auto item = items.rbegin(); item != items.rend(); ++item) {
    if (!item->takesTaps) continue;
    const Sheet& sheet = sheets[item->sheet];
    Vec2 world = sheet.camera->ScreenToWorld(Vec3(screenPoint)).xy();
    bool met = item->graphic->Contains(world) || IsBeside(*item->graphic, *sheet.camera, screenPoint, reach);
    if (met && ClipContains(item->clip, world)) hits.push_back({item->graphic, sheet.camera, sheet.layer, sheet.order});
  }
  return hits;
}
