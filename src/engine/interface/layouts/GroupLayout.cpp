/*
 * Turns what children ask for into places. A concrete group answers Measure with its own needs and
 * Slots with a list of places along one axis; Arrange compares that list with the last one and
 * moves the children only if something differs. Lines share out room that is left over or lacking,
 * while grids give every cell the same size. Both go through Children, so that measuring and
 * placing count the same objects.
 */
#include "engine/interface/layouts/GroupLayout.h"

#include "engine/objects/SceneObject.h"

void Field<Borders>::Read(const Json& value, Borders& field, const Links&) {
  float all = value.AsFloat();
  field = value.IsArray()
              ? Borders{value[size_t{0}].AsFloat(), value[1].AsFloat(), value[2].AsFloat(), value[3].AsFloat()}
              : Borders{all, all, all, all};
}

Json Field<Borders>::Write(const Borders& field) {
  return Json::Array({double{field.left}, double{field.top}, double{field.right}, double{field.bottom}});
}

std::vector<SceneObject*> GroupLayout::Children() const {
  std::vector<SceneObject*> children;
  for (SceneObject* child : object->Children()) {
    LayoutElement* element = child->Get<LayoutElement>();
    // A LayoutElement that is switched off cannot keep its object out.
    if (child->IsActive() && !(element && element->IsEnabled() && element->ignored)) children.push_back(child);
  }
  return children;
}

float GroupLayout::Before(Axis axis) const { return axis == Axis::X ? padding->left : padding->top; }
float GroupLayout::Padding(Axis axis) const {
  return Before(axis) + (axis == Axis::X ? padding->right : padding->bottom);
}
float GroupLayout::Inner(Axis axis) const { return Along(transform().Size(), axis) - Padding(axis); }

float GroupLayout::Part(Axis axis) const {
  Align where = axis == Axis::X ? align : vertical;
  // The factor for leftover room: with 40 left, Center puts 20 before the content and End all 40.
  return where == Align::Start ? 0 : where == Align::Center ? 0.5f : 1;
}

void GroupLayout::Arrange(Axis axis) {
  Vec2 own = transform().Size();
  std::vector<Slot> slots = Slots(axis);
  // The group's own size goes in as a last entry, so that a resize counts as a difference even
  // when the slots are the same. It is taken off again before placing, or the group would move
  // itself.
  slots.push_back({object, 0, Along(own, axis)});
  if (slots == placed[int(axis)]) return;
  placed[int(axis)] = slots;
  slots.pop_back();

  Rect rectangle = transform().Rectangle();
  for (const Slot& slot : slots) {
    Transform& place = slot.child->transform;
    Vec2 size = place.Size();
    Along(size, axis) = slot.size;
    place.SetSize(size);
    Vec3 at = place.LocalPosition();
    // Slots count from the left or upper edge, positions run upwards and refer to the pivot. In a
    // rectangle from y -50 with height 100, a slot from 10 of size 20 with its pivot in the middle
    // lands at -50 + 100 - 10 - 10 = 30.
    if (axis == Axis::X)
      at.x = rectangle.x + slot.from + slot.size * place.Pivot().x;
    else
      at.y = rectangle.y + rectangle.height - slot.from - slot.size * (1 - place.Pivot().y);
    place.SetLocalPosition(at);
  }
}

void GroupLayout::Forget() {
  // An empty list equals no new one, as that holds at least the group's own entry; so the next
  // Arrange places everything.
  for (auto& slots : placed) slots.clear();
}

void GroupLayout::Describe(Members<GroupLayout>& m) {
  m.field("padding", &GroupLayout::padding)
      .field("align", &GroupLayout::align)
      .field("vertical", &GroupLayout::vertical);
}
REGISTER(GroupLayout, Component);

// Children that keep their sizes ask for these.
Span LineLayout::AskChild(const SceneObject& child, Axis axis) const {
  // Without resize the least is the present size too, so such a child gives up nothing when room
  // is short.
  float size = Along(child.transform.Size(), axis);
  Span span = Has(resize, axis) ? Ask(child, axis) : Span{size, size, 0};
  // Expand makes every child flexible, but keeps a larger share that it asked for itself.
  if (Has(expand, axis)) span.flexible = std::max(span.flexible, 1.f);
  return span;
}

Span LineLayout::Measure(Axis axis) const {
  Span all;
  auto children = Children();
  for (SceneObject* child : children) {
    Span span = AskChild(*child, axis);
    // Along the line the needs add up; across it the largest child decides.
    if (axis == Main())
      all = {all.least + span.least, all.preferred + span.preferred, all.flexible + span.flexible};
    else
      all = {std::max(all.least, span.least), std::max(all.preferred, span.preferred),
             std::max(all.flexible, span.flexible)};
  }
  float more = Padding(axis);
  // The size is unsigned, so an empty line must not get as far as subtracting 1.
  if (axis == Main() && !children.empty()) more += spacing * (children.size() - 1);
  return {all.least + more, all.preferred + more, all.flexible};
}

std::vector<GroupLayout::Slot> LineLayout::Slots(Axis axis) const {
  std::vector<Slot> slots;
  float room = Inner(axis), part = Part(axis), at = Before(axis);
  bool resizes = Has(resize, axis);
  if (axis != Main()) {
    for (SceneObject* child : Children()) {
      Span span = AskChild(*child, axis);
      // The upper bound is never below the least, as clamp requires. In a room of 100, a child
      // with least 20 and preferred 60 gets 60, or all 100 if it is flexible.
      float size = resizes
                       ? std::clamp(room, span.least, std::max(span.least, span.flexible > 0 ? room : span.preferred))
                       : span.preferred;
      slots.push_back({child, at + (room - size) * part, size});
    }
    return slots;
  }

  Span all = Measure(axis);
  // Both sides of this include the padding. Two children that prefer 100 and need 50, in a size of
  // 150, leave -50; given becomes 50 / 100 = 0.5 and each gets 75.
  float left = Along(transform().Size(), axis) - all.preferred;
  // Too little room is taken from those that can do with less.
  float given = left >= 0 ? 0 : all.preferred > all.least ? std::min(1.f, -left / (all.preferred - all.least)) : 0;
  float share = left > 0 && all.flexible > 0 ? left / all.flexible : 0;
  // Where nobody takes the extra room, alignment decides where it goes. If even the least sizes do
  // not fit, the sum is negative and the line sticks out by the same rule.
  if (share == 0) at += (left + given * (all.preferred - all.least)) * part;
  for (SceneObject* child : Children()) {
    Span span = AskChild(*child, axis);
    // The slot is the child's part of the line. A child that keeps its size is aligned within it,
    // and the next one starts after the slot, not after the child.
    float slot = span.preferred - given * (span.preferred - span.least) + share * span.flexible;
    float size = resizes ? slot : span.preferred;
    slots.push_back({child, at + (slot - size) * part, size});
    at += slot + spacing;
  }
  return slots;
}

void LineLayout::Describe(Members<LineLayout>& m) {
  m.field("spacing", &LineLayout::spacing).field("resize", &LineLayout::resize).field("expand", &LineLayout::expand);
}
REGISTER(LineLayout, GroupLayout);
REGISTER(HorizontalLayout, LineLayout);
REGISTER(VerticalLayout, LineLayout);

float GridLayout::Length(int cells, Axis axis) const {
  return cells == 0 ? 0 : cells * (Along(*cell, axis) + Along(*spacing, axis)) - Along(*spacing, axis);
}

// At least 1 in every case, since Measure and Slots divide by it. With rows fixed at 2, 5 children
// need (5 + 1) / 2 = 3 columns.
int GridLayout::Columns(int count) const {
  if (columns > 0) return columns;
  if (rows > 0) return std::max(1, (count + rows - 1) / rows);
  float pitch = cell->x + spacing->x;
  // The last column needs no spacing after it, so one is added to the room: 320 wide with cells of
  // 100 and spacing 10 gives 330 / 110 = 3. The small extra keeps rounding from losing a column.
  // Without a positive pitch all cells go in one row.
  return pitch <= 0 ? std::max(1, count) : std::max(1, int((Inner(Axis::X) + spacing->x + 0.001f) / pitch));
}

Span GridLayout::Measure(Axis axis) const {
  int count = int(Children().size()), across = Columns(count);
  // A first row that is not full asks only for the cells it has.
  float size = Padding(axis) + Length(axis == Axis::X ? std::min(count, across) : (count + across - 1) / across, axis);
  return {size, size, 0};
}

std::vector<GroupLayout::Slot> GridLayout::Slots(Axis axis) const {
  std::vector<Slot> slots;
  auto children = Children();
  int across = Columns(int(children.size()));
  // Inner and padding together are the full size, and Measure includes the padding as well, so
  // only the room around the cells is left to align.
  float at = Before(axis) + (Inner(axis) + Padding(axis) - Measure(axis).preferred) * Part(axis);
  for (size_t i = 0; i < children.size(); i++) {
    int index = axis == Axis::X ? int(i) % across : int(i) / across;
    slots.push_back({children[i], at + index * (Along(*cell, axis) + Along(*spacing, axis)), Along(*cell, axis)});
  }
  return slots;
}

void GridLayout::Describe(Members<GridLayout>& m) {
  m.field("cell", &GridLayout::cell)
      .field("spacing", &GridLayout::spacing)
      .field("columns", &GridLayout::columns)
      .field("rows", &GridLayout::rows);
}
REGISTER(GridLayout, GroupLayout);
