#pragma once

#include "engine/interface/Image.h"

// Levels name emoji with plain words, so that they can be read: MOON stands for the picture "emoji/2/crescent-moon".
namespace EmojiManagerMinigames {
std::string GetEmojiPicture(std::string_view key);  // empty, with an error in the log, for a word that has none
}

// Shows an emoji, or nothing for a word that has none: {"size": [200, 200], "EmojiDisplay": {"fit": "inside"}}
class EmojiDisplay : public Image {
 public:
  void DisplayEmoji(std::string_view key);
};
