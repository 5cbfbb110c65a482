/*
 * Builds a forest from a JSON drawing and lets it grow stage by stage. Show places all trees and
 * things at once and hides those beyond the given growth, so growing later only switches on
 * objects that already stand in the right order. GrowTo raises the wanted stage and throws seeds;
 * one Grow routine follows until the shown stage has caught up, planting trees with the spade and
 * fading in things. Show must come before GrowTo, since it fills the lists and sets the number of
 * stages.
 */
#include "titles/grovewick/forest/GVWForestContent.h"

#include "audio/WGSoundController.h"
#include "engine/drawing/Colors.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "engine/values/Format.h"
#include "titles/grovewick/GVWGameEcon.h"
#include "ui/CUtils.h"

namespace Grovewick {
namespace {
// Positions are turned to count from the middle: the corner 0, 0 of the drawing becomes -540, 740.
constexpr Vec2 drawn{1080, 1480};

// The drawing counts downwards from its upper left corner.
Vec2 FromCentre(float x, float y) { return {x - drawn.x / 2, drawn.y / 2 - y}; }

Image* AddPicture(SceneObject& object, const std::string& picture) {
  Image* image = object.Add<Image>();
  image->picture = picture;
  image->takesTaps = false;
  return image;
}
}  // namespace

void GVWForestContent::Show(int forestID, int growth) {
  // Routines stop first, because they work on the objects that are destroyed next.
  StopRoutines();
  for (auto* all : {&trees, &things})
    for (Standing& one : std::exchange(*all, {}))
      if (one.object) one.object->DestroyNow();
  const Forest& forest = GVWGameEcon::forests[static_cast<size_t>(forestID)];
  const Json drawings = Resources::Json("game/Grovewick/config/Forests");
  const Json& drawing = drawings["forests"][forestID];
  stages = forest.stages;
  sky->color = Colors::Find(drawing["sky"].AsText()).value_or(Color());
  ground->picture = forest.Picture("forests");
  ground->transform().SetSize(ground->PreferredSize());  // some reach into the sky

  for (const Json& tree : drawing["trees"].Items()) trees.push_back(Place(tree, drawings["objects"]));
  for (const Json& thing : drawing["things"].Items()) things.push_back(Place(thing, drawings["objects"]));
  // Whatever stands nearer lies before the rest.
  std::vector<const Standing*> order;
  for (auto* all : {&trees, &things})
    for (const Standing& one : *all) order.push_back(&one);
  // Here y counts upwards, so a greater one is farther away and comes first. The pointers hold
  // because nothing is added to either list after they are taken.
  std::ranges::stable_sort(order, [](auto* a, auto* b) { return a->foot.y > b->foot.y; });
  for (const Standing* one : order) one->object->SetSiblingIndex(stage->Children().size());
  // The dark lies over all of them, and Reveal lifts one thing above it.
  dark->object->SetSiblingIndex(stage->Children().size());

  shown = wanted = growth;
  for (auto* all : {&trees, &things})
    for (size_t i = 0; i < all->size(); i++) (*all)[i].object->SetActive(i < Grown(*all, growth));
}

// Its foot is the point that grows least.
GVWForestContent::Standing GVWForestContent::Place(const Json& thing, const Json& objects) {
  // An entry holds name, x, y and size; its look holds picture, left, top, width and height,
  // measured from the foot.
  const std::string name = thing[0].AsText();
  const Json& look = objects[name];
  const Vec2 foot = FromCentre(thing[1].AsFloat(), thing[2].AsFloat());
  const float size = thing[3].AsFloat(), left = look[1].AsFloat(), top = look[2].AsFloat(), width = look[3].AsFloat(),
              height = look[4].AsFloat();
  SceneObject* object = SceneObject::Create(name, stage.get());
  object->transform.SetAnchoredPosition(foot);
  // Without a size of its own it scales around the foot, from which shadow and body hang.
  object->transform.SetSizeDelta({0, 0});
  object->transform.SetLocalScale(size);
  SceneObject* shadow = SceneObject::Create("Shadow", object);
  shadow->transform.SetSizeDelta({std::min(width, 240.f) * 0.96f, std::min(width, 240.f) * 0.17f});
  shadow->transform.SetAnchoredPosition({left + width * 0.54f, -2});
  AddPicture(*shadow, "shapes/circle")->color = Color{0.06f, 0.13f, 0.18f, 0.3f};
  SceneObject* body = SceneObject::Create("Body", object);
  body->transform.SetSizeDelta({width, height});
  body->transform.SetPivot({0, 0});
  // Top counts downwards, and the pivot is the lower left corner: top -200 and height 210 put the
  // lower edge at -10, just below the foot.
  body->transform.SetAnchoredPosition({left, -(top + height)});
  AddPicture(*body, look[0].AsText());
  return {object, foot, size};
}

size_t GVWForestContent::Grown(const std::vector<Standing>& all, int stage) const {
  // Multiplies before it divides, so the last stage has them all: 7 trees over 3 stages stand as
  // 0, 2, 4 and 7. The stage must lie between 0 and stages, or callers index past the list.
  return all.size() * static_cast<size_t>(stage) / static_cast<size_t>(stages);
}

void GVWForestContent::GrowTo(int growth, SceneObject& hand, Action then) {
  // Counts from the wanted stage, not the shown one, so trees that still wait for the spade get no
  // second seeds.
  for (size_t i = Grown(trees, wanted); i < Grown(trees, growth); i++) Throw(trees[i], hand);
  wanted = growth;
  whenGrown = std::move(then);
  // A running routine reads wanted on each turn and goes on by itself. A newer action takes the
  // place of one that still waits.
  if (!IsGrowing()) growing = Grow();
}

void GVWForestContent::Throw(const Standing& tree, SceneObject& hand) {
  for (int i = 0; i < 3; i++) {
    SceneObject* flying = seed->Instantiate(stage.get(), true);
    flying->transform.SetPosition(hand.transform.Position());
    const Vec3 from = flying->transform.Position(), to = tree.object->transform.Position();
    const float delay = 0.12f * static_cast<float>(i);
    PathTo(flying, 0.6f, {.points = {CUtils::GetMiddlePoint(from, to, -0.4f), to}})
        .Delay(delay)
        .OnComplete(flying, [flying] { flying->Destroy(); });
  }
}

Routine GVWForestContent::Grow() {
  while (shown < wanted) {
    const int next = shown + 1;
    const size_t firstTree = Grown(trees, shown), firstThing = Grown(things, shown);
    shown = next;
    // Only the first tree of the last wanted stage is planted slowly: on the way from 1 to 3,
    // those of stage 2 are all quick.
    for (size_t i = firstTree; i < Grown(trees, next); i++) co_await Plant(i, i == firstTree && shown == wanted);
    for (size_t i = firstThing; i < Grown(things, next); i++) co_await Reveal(things[i]);
  }
  std::exchange(whenGrown, {})();
}

// The spade digs while the seeds are on their way. Who taps fast sees trees shoot up one after the other, each a note
// higher.
Routine GVWForestContent::Plant(size_t number, bool alone) {
  // A copy, so no reference into the list is held across the waits below.
  const Standing tree = trees[number];
  spade->SetActive(true);
  spade->SetSiblingIndex(stage->Children().size());
  spade->transform.SetAnchoredPosition(tree.foot + Vec2{8, 70 * tree.size});
  spade->transform.SetLocalScale(tree.size);
  for (int strokes = alone ? 3 : 1; strokes > 0; strokes--) {
    WGSoundController::Play("Spade");
    co_await AnchoredMoveTo(spade, tree.foot + Vec2{0, 26 * tree.size}, 0.12f);
    co_await AnchoredMoveTo(spade, tree.foot + Vec2{12, 74 * tree.size}, 0.12f);
  }
  spade->SetActive(false);
  tree.object->SetActive(true);
  tree.object->transform.SetLocalScale(0);
  WGSoundController::Play("Tree", static_cast<int>(number % 8));
  co_await ScaleTo(tree.object, tree.size * 0.9f, alone ? 0.35f : 0.2f).Ease(Ease::QuadOut);
  // Not awaited, so the next tree can start while this one still swings.
  ScaleTo(tree.object, tree.size, 0.4f).Ease(Ease::BackOut);
  ShakeRotation(tree.object, 0.9f, {.strength = {0, 0, 5}, .vibrato = 5, .randomness = 0});  // it sways and stands
  if (alone) co_await Seconds{0.3f};
}

Routine GVWForestContent::Reveal(Standing thing) {
  // The thing rises above the dark for a while and needs its old index to return to its depth
  // among the others.
  const size_t place = thing.object->SiblingIndex();
  CanvasGroup* group = thing.object->GetOrAdd<CanvasGroup>();
  group->alpha = 0;
  thing.object->SetActive(true);
  thing.object->SetSiblingIndex(stage->Children().size());
  FadeTo(Ref<Graphic>(dark), 0.5f, 0.25f);
  co_await FadeTo(Ref<CanvasGroup>(group), 1, 0.6f);
  co_await FadeTo(Ref<Graphic>(dark), 0, 0.25f);
  thing.object->SetSiblingIndex(place);
}

// Only the width counts: a component 540 wide scales the drawing by 0.5, which makes it 740 high.
void GVWForestContent::SizeChanged() { stage->transform.SetLocalScale(transform().Size().x / drawn.x); }

void GVWForestContent::Describe(Members<GVWForestContent>& m) {
  using F = GVWForestContent;
  m.field("stage", &F::stage)
      .field("spade", &F::spade)
      .field("seed", &F::seed)
      .field("sky", &F::sky)
      .field("ground", &F::ground)
      .field("dark", &F::dark);
}
REGISTER(GVWForestContent, Component);
}  // namespace Grovewick
