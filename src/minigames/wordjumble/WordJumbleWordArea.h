#pragma once

#include "minigames/spelling/SpellingTile.h"
#include "minigames/wordjumble/WordJumbleLevel.h"
#include "ui/lists/Repeated.h"

// A word of the jumble: places to fill, and its letters below them. A solved one turns to gold and stays.
class WordJumbleWordArea : public Component {
 public:
  void Init(JumbledWord newWord, bool teaches, Action onChange);
  void Hint();
  bool IsCompleted() const { return word->IsRight(); }
  const SpelledWord& Word() const { return *word; }
  const SpellingTile* Key(int key) const { return &inputTiles[key]; }
  const SpellingTile* Place(int place) const { return &answerTiles[place]; }

  static void Describe(Members<WordJumbleWordArea>& m);

 private:
  void LetterTileClicked(int key);
  void AnswerLetterClicked(int place);
  void Changed();
  void Show();

  std::optional<JumbledWord> word;
  bool guided = false;  // only the next letter can be tapped
  Action changed;
  Repeated<SpellingTile> answerTiles, inputTiles;
  Ref<SceneObject> checkMark;
};
