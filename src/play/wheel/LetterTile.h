#pragma once

#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"

// One letter of the wheel. Titles with another kind of tile derive their own.
class LetterTile : public Component {
 public:
  virtual std::string Letter() const { return letterText->text; }
  virtual void SetLetter(const std::string& text) { letterText->text = text; }
  virtual void SetHighlight(bool on);

  bool IsHighlighted() const { return isHighlighted; }
  void FadeLetter();  // the level is over

  Ref<Text> letterText;
  Ref<Graphic> highlight;   // behind the letter
  Ref<SceneObject> bgRect;  // as large as what a finger may touch

  static void Describe(Members<LetterTile>& m);

 protected:
  void Start() override;

 private:
  bool isHighlighted = false;
};
