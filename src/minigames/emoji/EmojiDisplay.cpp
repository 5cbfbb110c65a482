#include "minigames/emoji/EmojiDisplay.h"

#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"

std::string EmojiManagerMinigames::GetEmojiPicture(std::string_view key) {
  std::string name = Resources::Json("minigames/emoji_lookup")[Strings::Upper(Strings::Trim(key))].ToText();
  if (name.empty()) Log::Error("no translated key value for " + std::string(key));
  return name.empty() ? "" : "emoji/" + name;
}

void EmojiDisplay::DisplayEmoji(std::string_view key) {
  picture = EmojiManagerMinigames::GetEmojiPicture(key);
  SetEnabled(!picture->empty());
}

REGISTER(EmojiDisplay, Image);
