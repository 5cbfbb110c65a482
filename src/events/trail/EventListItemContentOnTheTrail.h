#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// A small trail in the list of events, with the wagon on it.
class EventListItemContentOnTheTrail : public Component {
 public:
  void Setup(float progress, const std::string& words, bool wagonBroken);

  static void Describe(Members<EventListItemContentOnTheTrail>& m);

 private:
  Ref<Image> slider, wagon;
  Ref<Text> levels;
};
