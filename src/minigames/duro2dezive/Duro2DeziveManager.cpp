#include "minigames/duro2dezive/Duro2DeziveManager.h"

#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "engine/values/Format.h"

void Duro2DeziveManager::Start() {
  SpellingScreen::Start();
  pool.emplace(Resources::Json("minigames/Duro2Dezive/emojis_levels"));
}

std::unique_ptr<SpelledWord> Duro2DeziveManager::NewPuzzle(int level) {
  currentLevel = pool->Draw(level);
  LightUp();
  return std::make_unique<Riddle>(currentLevel.StrippedAnswer(), currentLevel.GetNumberOfTiles());
}

// The balls clear one after the other.
Routine Duro2DeziveManager::LightUp() {
  EmojiDisplay* displays[] = {emojiDisplay_1.get(), emojiDisplay_2.get()};
  Image* glows[] = {glow_1.get(), glow_2.get()};
  for (int i : {0, 1}) {
    displays[i]->DisplayEmoji(currentLevel.emojis[i]);
    displays[i]->object->SetActive(false);
    glows[i]->object->SetActive(false);
  }
  for (EmojiDisplay* display : displays) {
    display->object->SetActive(true);
    display->transform().SetLocalScale(0.6f);
    ScaleTo(display, 1, 0.25f).Ease(Ease::BackOut);
    co_await Played(0.18f);
  }
}

void Duro2DeziveManager::Cheer() {
  continuesUsed = 0;  // counted from the last right answer on
  for (Image* glow : {glow_1.get(), glow_2.get()}) {
    glow->object->SetActive(true);
    glow->transform().SetLocalScale(0.5f);
    ScaleTo(glow, 1, 0.3f).Ease(Ease::BackOut);
  }
}

std::string Duro2DeziveManager::CurrentLevelInfo() const {
  return FormatText("Answer: {0}, Emojis: {1} + {2}", currentLevel.answer, currentLevel.emojis[0],
                    currentLevel.emojis[1]);
}

void Duro2DeziveManager::Describe(Members<Duro2DeziveManager>& m) {
  using D = Duro2DeziveManager;
  m.field("emojiDisplay_1", &D::emojiDisplay_1)
      .field("emojiDisplay_2", &D::emojiDisplay_2)
      .field("glow_1", &D::glow_1)
      .field("glow_2", &D::glow_2);
}
REGISTER(Duro2DeziveManager, SpellingScreen);
