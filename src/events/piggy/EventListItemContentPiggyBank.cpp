#include "events/piggy/EventListItemContentPiggyBank.h"

void EventListItemContentPiggyBank::SetupSlider(const std::string& words, float value) {
  EventListItemContentProgressbar::SetupSlider(words, value);
  bankFullGlow->SetActive(value >= 1);
}

void EventListItemContentPiggyBank::Describe(Members<EventListItemContentPiggyBank>& m) {
  m.field("bankFullGlow", &EventListItemContentPiggyBank::bankFullGlow);
}
REGISTER(EventListItemContentPiggyBank, EventListItemContentProgressbar);
