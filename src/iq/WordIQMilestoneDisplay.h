#pragma once

#include "engine/interface/Image.h"

// The cap that tells by its colour how far the Word IQ has come.
class WordIQMilestoneDisplay : public Component {
 public:
  void UpdateMilestoneDisplay(int milestone);

  static void Describe(Members<WordIQMilestoneDisplay>& m) {
    m.field("mortarBoard", &WordIQMilestoneDisplay::mortarBoard);
  }

 private:
  Ref<Image> mortarBoard;
};
