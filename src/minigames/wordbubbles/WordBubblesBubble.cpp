/*
 * Dresses a bubble with its text and picture and lets it swell into view.
 */
#include "minigames/wordbubbles/WordBubblesBubble.h"

#include "engine/motion/Moves.h"

void WordBubblesBubble::Setup(const std::string& text, const std::string& look) {
  myLetter->text = text;
  image->picture = look;
}

void WordBubblesBubble::Swell(float delay) {
  // Shrunk at once, so the bubble waits small, not full, until the delay is over.
  image->transform().SetLocalScale(0.3f);
  ScaleTo(image, 1, 0.3f).Ease(Ease::BackOut).Delay(delay);
}

void WordBubblesBubble::Describe(Members<WordBubblesBubble>& m) {
  m.field("button", &WordBubblesBubble::button)
      .field("myLetter", &WordBubblesBubble::myLetter)
      .field("image", &WordBubblesBubble::image);
}
REGISTER(WordBubblesBubble, Component);
