#pragma once

#include "engine/objects/Component.h"

// A ring of symbols behind a window. The symbols are the children of its object, the one in the middle is shown.
class SlotMachineReel : public Component {
 public:
  void SpinToIndex(int targetIndex, int extraRounds, Action callBack);

  static void Describe(Members<SlotMachineReel>& m);

 private:
  void Enabled() override { Show(shown); }
  void Show(float symbol);  // between two whole numbers two symbols can be seen
  Routine Run(float target, int extraRounds, Action callBack);
  int Count() const { return static_cast<int>(object->Children().size()); }

  float objectHeight = 0;  // of a symbol
  float spinSpeed = 3000;
  float shown = 0;
};
