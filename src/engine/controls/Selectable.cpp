/*
 * Works out one state for a control from its own switch, the groups above it and the pointer, and
 * shows that state by picture, tint and depth. The pointer handlers only set held or inside and
 * then call Refresh, which derives the state anew and calls ShowState if it is another. Changes
 * elsewhere in the scene reach the controls through StateWatch, which refreshes the enabled ones
 * listed in active. Subclasses that override Enabled, Disabled or a pointer handler have to call
 * the one here, or the list and the flags go wrong.
 */
#include "engine/controls/Selectable.h"

#include "engine/app/Frame.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Strings.h"

namespace {
std::vector<Selectable*> active;
}

// Whether a control answers can change anywhere above it, and all that is visible: then it is counted.
struct StateWatch {
  static void Run() {
    static unsigned seen = 0;
    if (seen == Stage::changes + Transform::changes) return;
    // Counted by index because ShowState can be overridden: should it enable another control,
    // active grows and iterators would no longer hold.
    for (size_t i = 0; i < active.size(); i++) active[i]->Refresh();
    // Read again after the loop, so that changes made by the refreshing itself do not set off
    // another round.
    seen = Stage::changes + Transform::changes;
  }
};
static const Frame::Hook hook(Frame::Step::Layout, StateWatch::Run, -20);

bool Selectable::IsInteractable() const { return interactable && CanvasGroup::IsInteractable(object); }

void Selectable::Enabled() {
  active.push_back(this);
  // Has to come before Refresh, which may already show a state on the target.
  if (!target) target = object->Get<Graphic>();
  Refresh(true);
}

void Selectable::Disabled() {
  std::erase(active, this);
  held = inside = false;
  // Set directly, since Refresh would choose Disabled for a control that is switched off. Enabled
  // then starts from Normal and needs to show something only if the state differs.
  state = State::Normal;
  ShowState(state, true);
}

void Selectable::OnPointerDown(const PointerEvent&) {
  held = true;
  Refresh();
}
void Selectable::OnPointerUp(const PointerEvent&) {
  held = false;
  Refresh();
}
void Selectable::OnPointerEnter(const PointerEvent&) {
  inside = true;
  Refresh();
}
void Selectable::OnPointerExit(const PointerEvent&) {
  inside = false;
  Refresh();
}

// Only a control's own switch can be seen: a window that comes or goes keeps its colours while it does not answer.
void Selectable::Refresh(bool atOnce) {
  // Pressed needs both flags: a finger that slides off while down shows Normal, and Pressed again
  // when it comes back.
  State now = !interactable                  ? State::Disabled
              : !inside || !IsInteractable() ? State::Normal
              : held                         ? State::Pressed
                                             : State::Highlighted;
  if (std::exchange(state, now) != now) ShowState(now, atOnce);
}

void Selectable::ShowState(State state, bool atOnce) {
  struct Look {
    const std::string& picture;
    Color tint;
  };
  static const std::string none;
  // In the order of State, whose value is the index; a new state needs its row at the same place.
  const Look looks[] = {{none, {}},
                        {highlightedPicture, highlightedTint},
                        {pressedPicture, pressedTint},
                        {disabledPicture, disabledTint}};
  const Look& look = looks[static_cast<int>(state)];
  if (Image* image = dynamic_cast<Image*>(target.get()))
    image->instead = Strings::Replace(look.picture, "*", *image->picture);
  // A state with a picture gets the default tint, so that picture and tint do not both apply.
  if (target) target->CrossFadeTint(look.picture.empty() ? look.tint : Color(), atOnce ? 0 : fade);

  Transform& place = transform();
  // An older rise would go on writing the offset and lift a control that has just been pressed
  // again.
  rise.Kill();
  // A press goes down at once, and only the way back up is animated. BackOut overshoots a little
  // before it settles.
  if (state == State::Pressed || atOnce)
    place.SetContentOffset({0, state == State::Pressed ? -sink : 0});
  else if (place.ContentOffset().y != 0)
    rise = Tween::To(
               this, place.ContentOffset(), [&place](Vec2 offset) { place.SetContentOffset(offset); }, Vec2(), 0.25f)
               .Ease(Ease::BackOut)
               .Unscaled();
}

void Selectable::Describe(Members<Selectable>& m) {
  m.field("interactable", &Selectable::interactable)
      .field("target", &Selectable::target)
      .field("highlightedPicture", &Selectable::highlightedPicture)
      .field("pressedPicture", &Selectable::pressedPicture)
      .field("disabledPicture", &Selectable::disabledPicture)
      .field("highlightedTint", &Selectable::highlightedTint)
      .field("pressedTint", &Selectable::pressedTint)
      .field("disabledTint", &Selectable::disabledTint)
      .field("fade", &Selectable::fade)
      .field("sink", &Selectable::sink);
}
REGISTER(Selectable, Component);
