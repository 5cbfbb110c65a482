#pragma once

#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"

// A few words about another object. The bubble stands above it, or hangs below where there is no room, and always stays
// on the screen; its tip shows what it speaks of. ui/SpeechBubble is one.
class SpeechBubble : public Component {
 public:
  void Say(const std::string& words, const SceneObject& about);

  static void Describe(Members<SpeechBubble>& m);

 private:
  Ref<Text> label;
  Ref<SceneObject> tipDown, tipUp;
};
