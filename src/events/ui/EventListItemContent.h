#pragma once

#include "events/ui/EventPages.h"

// What an event tells of itself in its row of the list: how far the player has come, and for what.
class EventListItemContentProgressbar : public Component {
 public:
  void SetupSlider(const std::string& words, float value);  // below 0: no bar, and room for more words
  void ShowPrizes(const std::vector<EventPrize>& prizes);

  static void Describe(Members<EventListItemContentProgressbar>& m);

 private:
  Ref<Text> text, longText;
  Ref<SceneObject> track, prize;
  Ref<ExtraProgress> slider;
  Ref<Image> prizePicture;
};
