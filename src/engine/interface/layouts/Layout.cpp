/*
 * Runs the enabled layouts once a frame, if anything has changed, until they settle. Enabled and
 * Disabled keep the shared list, which LayoutStep sorts by depth and goes through one axis at a
 * time. Ask is how layouts learn sizes: it calls Measure on an object's layouts, and these may ask
 * their children in turn, so needs travel up before sizes are handed down. RebuildNow does the
 * same work at once for one part of the tree.
 */
#include "engine/interface/layouts/Layout.h"

#include "engine/app/Frame.h"
#include "engine/interface/Graphic.h"
#include "engine/objects/SceneObject.h"

namespace {
std::vector<Layout*> layouts;

int Depth(const SceneObject* object) {
  int depth = 0;
  while ((object = object->Parent())) depth++;
  return depth;
}
}  // namespace

void Layout::Enabled() { layouts.push_back(this); }
void Layout::Disabled() { std::erase(layouts, this); }

struct LayoutStep {
  static unsigned Changes() { return Transform::changes + Stage::changes; }

  // Widths come first, as the height of a text follows from its width, and outer layouts before the inner ones. What an
  // inner one makes of it may move the outer ones again.
  static void Arrange(const std::vector<Layout*>& layouts) {
    std::vector<std::pair<int, Layout*>> ordered;
    for (Layout* layout : layouts) ordered.emplace_back(Depth(layout->object), layout);
    // Stable, so layouts at the same depth keep the order in which they were enabled.
    std::stable_sort(ordered.begin(), ordered.end(), [](auto& a, auto& b) { return a.first < b.first; });
    // Ends with the first round that changes nothing; the limit stops layouts that keep undoing
    // each other's work.
    for (int round = 0; round < 5; round++) {
      unsigned before = Changes();
      for (Axis axis : {Axis::X, Axis::Y})
        for (auto& [depth, layout] : ordered) layout->Arrange(axis);
      if (Changes() == before) return;
    }
  }

  static void Run() {
    // Starts at a value unlike that of fresh counters, so that the first frame is arranged.
    static unsigned arranged = -1u;
    if (layouts.empty() || arranged == Changes()) return;
    Arrange(layouts);
    // Read again after the work, as arranging moves the counters itself; otherwise each change
    // would cost a further run in the next frame.
    arranged = Changes();
  }
};
static const Frame::Hook arranging(Frame::Step::Layout, LayoutStep::Run);

void Layout::RebuildNow(SceneObject* object) {
  std::vector<Layout*> below;
  for (Layout* layout : layouts)
    if (layout->object->IsBelow(object)) below.push_back(layout);
  // All forget before any arranges, so that children moved by hand go back even where their slots
  // are the same.
  for (Layout* layout : below) layout->Forget();
  LayoutStep::Arrange(below);
}

Span Layout::Ask(const SceneObject& object, Axis axis) {
  Span span;
  object.Each<Component>([&](Component& component) {
    if (!component.IsEnabled()) return;
    Span own;
    if (auto* layout = dynamic_cast<Layout*>(&component))
      own = layout->Measure(axis);
    else if (auto* graphic = dynamic_cast<Graphic*>(&component))
      own.preferred = Along(graphic->PreferredSize(), axis);
    // Several components on one object do not add up; the largest need counts for each value.
    span.least = std::max(span.least, own.least);
    span.preferred = std::max(span.preferred, own.preferred);
    span.flexible = std::max(span.flexible, own.flexible);
  });
  // Comes after the components because it overrides them, even with a smaller value. Zero counts
  // as given, only negative values are passed over.
  if (LayoutElement* element = object.Get<LayoutElement>(); element && element->IsEnabled()) {
    bool across = axis == Axis::X;
    auto take = [](float& value, float given) {
      if (given >= 0) value = given;
    };
    take(span.least, across ? element->minWidth : element->minHeight);
    take(span.preferred, across ? element->width : element->height);
    take(span.flexible, across ? element->flexibleWidth : element->flexibleHeight);
  }
  // A minimum of 120 lifts a preferred 80 to 120, so users of a Span can count on this order.
  span.preferred = std::max(span.preferred, span.least);
  return span;
}

void LayoutElement::Describe(Members<LayoutElement>& m) {
  m.field("minWidth", &LayoutElement::minWidth)
      .field("minHeight", &LayoutElement::minHeight)
      .field("width", &LayoutElement::width)
      .field("height", &LayoutElement::height)
      .field("flexibleWidth", &LayoutElement::flexibleWidth)
      .field("flexibleHeight", &LayoutElement::flexibleHeight)
      .field("ignored", &LayoutElement::ignored);
}
REGISTER(LayoutElement, Component);

void FitContent::Arrange(Axis axis) {
  if (!(axis == Axis::X ? width : height)) return;
  Vec2 size = transform().Size();
  // This layout's own Measure asks for nothing, so its present size does not feed back into the
  // answer.
  Along(size, axis) = Ask(*object, axis).preferred;
  // In a parent 400 wide, a margin of 20 allows at most 360.
  if (margin >= 0 && object->Parent())
    Along(size, axis) = std::min(Along(size, axis), Along(object->Parent()->transform.Size(), axis) - 2 * margin);
  transform().SetSize(size);
}

void FitContent::Describe(Members<FitContent>& m) {
  m.field("width", &FitContent::width).field("height", &FitContent::height).field("margin", &FitContent::margin);
}
REGISTER(FitContent, Component);
