#pragma once

#include "engine/interface/layouts/GroupLayout.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/spelling/SpelledWord.h"
#include "minigames/spelling/SpellingTile.h"
#include "ui/lists/Repeated.h"

// The screen of all games in which a word is spelled from a tray: tray, row, hints, verdict, and the lesson at level 0.
// A game gives it words, and shows what they are about.
class SpellingScreen : public MinigameScreen {
 public:
  const SpelledWord* Puzzle() const { return puzzle.get(); }
  bool IsJudged() const { return judged; }
  const SpellingTile* Key(int key) const { return &keyboardTiles[key]; }
  void OnTileSelected(int key);
  void OnTileDeselected(int place);
  void OnHint();

  static void Describe(Members<SpellingScreen>& m);

 protected:
  virtual std::unique_ptr<SpelledWord> NewPuzzle(int level) = 0;
  virtual TrackerPurchasePoints HintPoint() const = 0;
  virtual float VerdictSeconds() const { return 1.5f; }  // from a wrong answer to the end of the run
  // The word as it stands in the row: blanks part words, and a line break begins another row.
  virtual std::string Written() const { return puzzle->Word(); }
  virtual void Cheer() {}  // the word is right
  virtual bool Teaches() const { return Level() == 0; }
  virtual float FirstHandSeconds() const { return 3; }  // until a hand points at the lesson's first letter

  void Start() override;
  void Begin(int level) override;
  void Next(int level) override { SetUp(level); }
  void Resume() override { SetUp(Level()); }
  void Report(Json& session) override;
  void SetUp(int level);  // for games that have to wait for a puzzle

  int continuesUsed = 0;

 private:
  void PlaceRow();
  void ShowLetters();
  void Judge();
  void Praise();
  Routine Reveal();
  Routine PointAtNext();

  std::unique_ptr<SpelledWord> puzzle;
  Repeated<SpellingTile> answerTiles, keyboardTiles;
  Ref<GridLayout> keyboardArea;
  Ref<SceneObject> answerGroup, checkMarkCorrect, checkMarkWrong, tutorialText, FTUXHand;
  Ref<Button> hintBtn;
  Ref<SceneObject> keeper;                   // of the stall, who nods or shakes the head
  std::vector<Ref<SceneObject>> besideTray;  // things on the table, which are smaller where the letters need room
  bool judged = true;  // there is no word to be spelled, or no longer
  std::optional<Routine> pointing;
};
