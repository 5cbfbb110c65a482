#include "events/ui/EventListItemContent.h"

void EventListItemContentProgressbar::SetupSlider(const std::string& words, float value) {
  bool hasBar = value >= 0;
  track->SetActive(hasBar);
  text->object->SetActive(hasBar);
  longText->object->SetActive(!hasBar);
  (hasBar ? text : longText)->text = words;
  slider->target = 1;
  slider->SetCurrent(std::clamp(value, 0.f, 1.f));
}

void EventListItemContentProgressbar::ShowPrizes(const std::vector<EventPrize>& prizes) {
  prize->SetActive(!prizes.empty());
  if (!prizes.empty()) prizePicture->picture = prizes[0].Picture();
}

void EventListItemContentProgressbar::Describe(Members<EventListItemContentProgressbar>& m) {
  using P = EventListItemContentProgressbar;
  m.field("text", &P::text)
      .field("longText", &P::longText)
      .field("track", &P::track)
      .field("slider", &P::slider)
      .field("prize", &P::prize)
      .field("prizePicture", &P::prizePicture);
}
REGISTER(EventListItemContentProgressbar, Component);
