#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

enum class LetterTileState { IDLE, SELECTED };

// A balloon with a letter. Behind it hangs a lit one, whose light shines through when it fades.
class WordBalloonLetterTile : public Component {
 public:
  void Initialize(char letter, const std::string& look);
  void ChangeState(LetterTileState state);
  void Highlight();  // a hint; it stays
  void Pop();

  static void Describe(Members<WordBalloonLetterTile>& m);

 private:
  Ref<Text> label;
  Ref<Image> sprite;
  Ref<SceneObject> balloon, lit, burst;
  bool isHighlighted = false;
};
