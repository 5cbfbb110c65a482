#pragma once

#include "engine/controls/Button.h"

// A row of stars that light up under the finger, up to the one that it touches.
class StarRating : public Component, public DragHandler {
 public:
  int Rating() const { return rating; }
  void SetRating(int value);  // 0: none is lit
  CallbackList<> changed;

  static void Describe(Members<StarRating>& m);

 private:
  void Created() override;
  void OnDrag(const PointerEvent& event) override;

  std::vector<Ref<Button>> stars;
  std::vector<Ref<SceneObject>> lights;
  int rating = 0;
};
