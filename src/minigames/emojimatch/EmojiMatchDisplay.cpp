#include "minigames/emojimatch/EmojiMatchDisplay.h"

void EmojiMatchDisplay::SetState(MatchDisplayState state) {
  for (size_t i = 0; i < backgrounds.size(); i++) backgrounds[i]->SetActive(i == static_cast<size_t>(state));
  correct_check->SetActive(state == MatchDisplayState::Correct);
  incorrect_x->SetActive(state == MatchDisplayState::Incorrect);
}

void EmojiMatchDisplay::Describe(Members<EmojiMatchDisplay>& m) {
  m.field("backgrounds", &EmojiMatchDisplay::backgrounds)
      .field("circle", &EmojiMatchDisplay::circle)
      .field("correct_check", &EmojiMatchDisplay::correct_check)
      .field("incorrect_x", &EmojiMatchDisplay::incorrect_x);
}

void EmojiMatchCardDisplay::Init(const std::vector<std::string>& emojidata) {
  emojis.Show(emojidata.size());
  for (size_t i = 0; i < emojidata.size(); i++) emojis[i].DisplayEmoji(emojidata[i]);
  SetState(MatchDisplayState::Unselected);
}

void EmojiMatchPhraseDisplay::Init(const std::string& phrase) {
  phraseText->text = phrase;
  SetState(MatchDisplayState::Unselected);
}

REGISTER(EmojiMatchDisplay, Component);
REGISTER(EmojiMatchCardDisplay, EmojiMatchDisplay);
REGISTER(EmojiMatchPhraseDisplay, EmojiMatchDisplay);
