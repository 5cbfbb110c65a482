/*
 * Draws a day's progress as a bar with the wagon at its end and the level count next to it.
 */
#include "events/trail/EventListItemContentOnTheTrail.h"

#include "engine/objects/SceneObject.h"

void EventListItemContentOnTheTrail::Setup(float progress, const std::string& words, bool wagonBroken) {
  float width = slider->object->Parent()->transform.Size().x, way = std::clamp(progress, 0.f, 1.f) * width;
  slider->transform().SetSizeDelta({way, 0});
  Transform& place = wagon->transform();
  // The bar may shrink to nothing, but the wagon stays 40 units inside either end: on a trail 400
  // wide, progress 0.05 gives a bar of 20 and a wagon at 40.
  place.SetAnchoredPosition({std::clamp(way, 40.f, width - 40), place.AnchoredPosition().y});
  place.SetLocalRotation(wagonBroken ? -10 : 0);
  wagon->picture = wagonBroken ? "events/trail/wagon_broken" : "events/trail/wagon";
  levels->text = words;
  levels->align = way < width / 2 ? Align::End : Align::Start;  // beside the wagon
}

void EventListItemContentOnTheTrail::Describe(Members<EventListItemContentOnTheTrail>& m) {
  using E = EventListItemContentOnTheTrail;
  m.field("slider", &E::slider).field("wagon", &E::wagon).field("levels", &E::levels);
}
REGISTER(EventListItemContentOnTheTrail, Component);
