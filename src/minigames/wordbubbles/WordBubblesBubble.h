#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// A soap bubble with a piece of a word: over the pond, or in the row.
class WordBubblesBubble : public Component {
 public:
  Ref<Button> button;

  void Setup(const std::string& text, const std::string& look);
  void Swell(float delay = 0);  // it appears

  static void Describe(Members<WordBubblesBubble>& m);

 private:
  Ref<Text> myLetter;
  Ref<Image> image;
};
