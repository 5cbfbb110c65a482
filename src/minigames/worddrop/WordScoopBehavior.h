#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "minigames/worddrop/WordDropWords.h"

// A scoop with a word: one that falls, or one that was caught.
class WordScoopBehavior : public Component {
 public:
  void SetScoop(DroppedWord newWord, float secondsToFall);
  void Show(const std::string& text, const std::string& picture);
  void Fall(float seconds) { fallen += seconds / fallTime; }
  float Fallen() const { return fallen; }  // a share of the way
  const DroppedWord& Word() const { return word; }
  const std::string& ScoopSprite() const { return *sr->picture; }

  static void Describe(Members<WordScoopBehavior>& m);

 private:
  static constexpr int flavours = 6;

  Ref<Text> myText;
  Ref<Image> sr;
  DroppedWord word;
  float fallTime = 1, fallen = 0;
};
