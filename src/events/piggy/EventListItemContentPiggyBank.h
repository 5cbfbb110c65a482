#pragma once

#include "events/ui/EventListItemContent.h"

// The bank's progress in the list of events. A full one glows.
class EventListItemContentPiggyBank : public EventListItemContentProgressbar {
 public:
  void SetupSlider(const std::string& words, float value);

  static void Describe(Members<EventListItemContentPiggyBank>& m);

 private:
  Ref<SceneObject> bankFullGlow;
};
