#pragma once

#include "minigames/duro2dezive/TwoEmojiLevel.h"
#include "minigames/emoji/EmojiDisplay.h"
#include "minigames/spelling/SpellingScreen.h"

// Two emoji: an owl sees two pictures in its crystal balls, and the player spells what they make together.
class Duro2DeziveManager : public SpellingScreen {
 public:
  std::string CurrentLevelInfo() const;
  std::string ReturnWordPool() const { return pool->Text(); }

  static void Describe(Members<Duro2DeziveManager>& m);

 private:
  void Start() override;
  std::unique_ptr<SpelledWord> NewPuzzle(int level) override;
  std::string Written() const override { return currentLevel.Lines(); }
  TrackerPurchasePoints HintPoint() const override { return TrackerPurchasePoints::MG_Duro2dezive_Hint_OOC; }
  bool Teaches() const override { return SpellingScreen::Teaches() && PuzzlesSolved() == 0; }
  float FirstHandSeconds() const override { return 1.5f; }
  void Cheer() override;
  Routine LightUp();

  std::optional<TwoEmojiPool> pool;
  TwoEmojiLevel currentLevel;
  Ref<EmojiDisplay> emojiDisplay_1, emojiDisplay_2;
  Ref<Image> glow_1, glow_2;
};
