#pragma once

#include "events/ui/EventPages.h"

// What an event would add to a reward, below the window that hands it over, and the way to get that.
//   {"include": "ui/events/BonusOffer", "name": "BonusOffer"}
class EventBonusOffer : public Component {
 public:
  // Empty where there is nothing to miss. `onGained` hears when the player has got it here.
  void Show(EventBonus::For what, int stars, Action onGained);

  static void Describe(Members<EventBonusOffer>& m);

 private:
  void Created() override;
  void Destroyed() override;
  void Refresh();

  Ref<Button> button;
  Ref<EventOffer> offer;
  Ref<Text> words;
  Ref<WGEventHandler> seller;
  EventBonus::For what = EventBonus::For::Video;
  int stars = 0;
  Action onGained;
};
