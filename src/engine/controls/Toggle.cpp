/*
 * Switches that show whether they are on, and groups that keep at most one of theirs on. A tap or
 * a call ends in SetOn, which shows the new state, switches the others of the group off and then
 * reports. The group holds no list: a toggle belongs to it by pointing at it, and Toggles searches
 * for those on each call.
 */
#include "engine/controls/Toggle.h"

#include "engine/objects/SceneObject.h"

std::vector<Toggle*> ToggleGroup::Toggles() const {
  std::vector<Toggle*> toggles = Objects::All<Toggle>(true);
  std::erase_if(toggles, [this](Toggle* toggle) { return toggle->group != this; });
  return toggles;
}

Toggle* ToggleGroup::Chosen() const {
  for (Toggle* toggle : Toggles())
    if (toggle->IsOn()) return toggle;
  return nullptr;
}

void ToggleGroup::Describe(Members<ToggleGroup>& m) { m.field("allowsNone", &ToggleGroup::allowsNone); }
REGISTER(ToggleGroup, Component);

void Toggle::SetOn(bool value) {
  // This also ends the calls within a group: the others are set to off, and those that already are
  // return here.
  if (std::exchange(on, value) == value) return;
  Show(!IsActiveAndEnabled());
  // The others report first, so that whoever hears of this one finds it alone.
  if (on && group)
    for (Toggle* other : group->Toggles())
      if (other != this) other->SetOn(false);
  changed.Run(value);
}

void Toggle::OnPointerClick(const PointerEvent&) {
  // Only a tap respects allowsNone. SetOn(false) from code can still leave a group with none on.
  if (IsInteractable() && !(on && group && !group->allowsNone)) SetOn(!on);
}

void Toggle::Enabled() {
  Selectable::Enabled();
  // The knob jumps to its side, because on may have changed while the toggle was not shown.
  Show(true);
}

void Toggle::Show(bool atOnce) {
  if (shownOn) shownOn->SetActive(on);
  if (shownOff) shownOff->SetActive(!on);
  if (!knob) return;
  Transform& place = knob->transform;
  // A travel of 60 puts the knob at 30 or -30, and its height is kept. Starting from where it
  // stands lets a slide that is interrupted turn round without a jump.
  Vec2 from = place.AnchoredPosition(), to{on ? travel / 2 : -travel / 2, from.y};
  slide.Kill();
  if (atOnce)
    place.SetAnchoredPosition(to);
  else
    slide = Tween::To(
                knob.get(), from, [&place](Vec2 at) { place.SetAnchoredPosition(at); }, to, 0.15f)
                .Unscaled();
}

void Toggle::Describe(Members<Toggle>& m) {
  m.field("changed", &Toggle::changed)
      .field("group", &Toggle::group)
      .field("shownOn", &Toggle::shownOn)
      .field("shownOff", &Toggle::shownOff)
      .field("knob", &Toggle::knob)
      .field("travel", &Toggle::travel)
      .field("on", &Toggle::on)
      .handler("SetOn", &Toggle::SetOn);
}
REGISTER(Toggle, Selectable);
