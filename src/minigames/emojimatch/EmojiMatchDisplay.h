#pragma once

#include "engine/interface/Text.h"
#include "minigames/emoji/EmojiDisplay.h"
#include "ui/lists/Repeated.h"

enum class MatchDisplayState { Unselected, Selected, Correct, Incorrect };

// A picture or a saying, with the brass knob where its cord is tied.
class EmojiMatchDisplay : public Component {
 public:
  void SetState(MatchDisplayState state);
  Vec3 GetLinePosition() const { return circle->transform.Position(); }

  static void Describe(Members<EmojiMatchDisplay>& m);

 private:
  std::vector<Ref<SceneObject>> backgrounds;  // one for each state
  Ref<SceneObject> circle, correct_check, incorrect_x;
};

class EmojiMatchCardDisplay : public EmojiMatchDisplay {
 public:
  void Init(const std::vector<std::string>& emojidata);
  static void Describe(Members<EmojiMatchCardDisplay>& m) { m.field("emojis", &EmojiMatchCardDisplay::emojis); }

 private:
  Repeated<EmojiDisplay> emojis;
};

class EmojiMatchPhraseDisplay : public EmojiMatchDisplay {
 public:
  void Init(const std::string& phrase);
  static void Describe(Members<EmojiMatchPhraseDisplay>& m) {
    m.field("phraseText", &EmojiMatchPhraseDisplay::phraseText);
  }

 private:
  Ref<Text> phraseText;
};
