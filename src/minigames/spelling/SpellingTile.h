#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// A letter in the tray or in the row, or the place where one belongs.
class SpellingTile : public Component {
 public:
  enum class Look { Empty, Next, Letter, Chosen, Hinted, Right };
  void Show(Look newLook, char newLetter = ' ');  // one that has just come jumps a little
  void SetSize(float size);
  void Highlight(bool on) { highlight->SetActive(on); }

  Ref<Button> button;

  static void Describe(Members<SpellingTile>& m);

 private:
  Ref<SceneObject> face, highlight, next;
  Ref<Image> paper;
  Ref<Text> letter;
  float scale = 1;
};
