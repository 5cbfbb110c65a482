#pragma once

#include <memory>

#include "engine/motion/Particles.h"
#include "engine/values/Decimal.h"
#include "levels/GameLevel.h"
#include "play/board/BoardEvents.h"
#include "play/board/BoardWords.h"
#include "play/board/WordRegionBase.h"

class WGCompliment;

// The board of a level: it judges every word that the player spells, shows what was found, remembers it, and notices
// the end of the level.
class WordRegion : public WordRegionBase {
 public:
  enum class Kind { Normal, DailyChallenge, Crossword };
  virtual Kind GetKind() const { return Kind::Normal; }
  static WordRegion* Instance();  // the one in play; none outside of levels

  // The rows are there at the end of this frame. At the end of the next one `onLevelLoadComplete` runs, with the
  // callback as its last.
  virtual void Load(std::shared_ptr<GameLevel> level, Action loadComplete = {});
  virtual void CheckAnswer(const std::string& word);
  void CheckGameComplete();  // also saves the progress

  const std::shared_ptr<GameLevel>& GetLevel() const { return gameLevel; }
  std::string GetFirstIncompleteWord() const;       // empty when all are found
  std::vector<std::string> GetHiddenWords() const;  // in the order of the board
  std::vector<std::string> GetCompletedWords() const;
  const std::vector<std::string>& GetValidWords() const { return words.extra; }  // accepted beside the rows
  int GetTotalAcceptableWords() const;
  bool IsReady() const { return ready && !completion; }  // loaded, with words still to be found
  static std::string ScrubStar(const std::string& word);

  SceneObject* SafeTransform() const;
  void SetActive(bool state) { object->SetActive(state); }
  void TryShowWordDefinition(const Cell& cell);

  // Everything that other features follow, in the order in which they were added.
  BoardEvents<std::string, bool> onValidWordSubmitted;  // an answer, also when a hint completed it, or an extra word
  BoardEvents<> onInvalidWordSubmitted;                 // three letters or more that are no word of the level
  BoardEvents<std::string> onWordFoundAction;           // an answer that the player spelled
  BoardEvents<> onWordFound;                            // the same, once it is saved
  BoardEvents<std::string> onExtraWordFoundAction;
  BoardEvents<GameLevel&> onLevelLoaded;
  BoardEvents<> onLevelLoadComplete;                       // once a load
  BoardEvents<GameLevel&> onLevelComplete;                 // the board is full; the player still stands at this level
  BoardEvents<LineWord*&, bool> onHintAsked;               // the row to help with, if one is chosen; from the picker
  BoardEvents<std::string, int, bool, bool> onHintedUsed;  // answer, cell, free, from the picker
  BoardEvents<std::string, bool> onWordHinted;  // a hint, or an answer across, has completed it; by the player's doing
  BoardEvents<Decimal> onCheckHintRefund;       // the coins just paid
  BoardEvents<Vec3> onHintUsedAtLocation;

  // Letters that the player did not spell. Each of them may complete its row, and so the level.
  // Asked for by the player, who pays unless it is free. Without a cell the board chooses one.
  virtual void HintClick(bool free, LineWord* row = nullptr, Cell* cell = nullptr, bool isPickerHint = false);
  // Given by a feature; the letter comes flying from `start`, or else from the hint button.
  virtual void DoFreeHint(LineWord* row, Cell* cell, SceneObject* start = nullptr);
  bool DoRandomFreeHint(SceneObject* start = nullptr);      // false when there is no letter left
  virtual void MegalHint(LineWord& row) { BookHint(row); }  // the mega hint has won a letter of it
  virtual void HintReward();                                // where the most letters are known
  void ShowHintAt(const Cell& cell);                        // its letter arrives
  // While a lesson about hints is open only free ones are given.
  void OnHintDemoEnable() { hintDemoOpen = true; }
  Routine OnHintDemoDisable();

  // Extra words that this level requires: starred rows of their own.
  virtual int CalculateRequiredExtraWords() const;
  virtual BoardWords Require(std::vector<std::string> chosenBefore, int needed) const {
    return {*gameLevel, std::move(chosenBefore), needed};
  }
  const std::vector<std::string>& GetExtraRequiredList() const { return words.required; }
  virtual void SaveLevelProgress();
  static void ClearLevelProgress();

  bool canHint = true;                         // the mega hint forbids others while it runs
  bool pauseLevelCompleteFlow = false;         // while true the end of the level waits
  static inline bool hackTapToReveal = false;  // on developer devices a tap shows a letter

  virtual void HackGrantWord();  // another word is found
  virtual void HackCompleteLevel(bool notifyLevelCompleteImmediately = true);
  static std::string DebugGetExtraRequiredWordsInfo();
  virtual void UpdateProgressBar() {}

  static void Describe(Members<WordRegion>& m);

 protected:
  void LateUpdate() override { ScaleToFit(); }
  virtual void UpdateOverlayUI(LineWord* /*row*/, bool /*hintUsed*/) {}

  std::shared_ptr<GameLevel> gameLevel;
  BoardWords words;
  int correctChainCount = 0;  // answers since the last wrong word

 private:
  Routine BuildRows();
  Routine FinishLoading();
  Routine CompleteLevel();
  void Cheer();
  BoardWords ChooseWords() const;
  std::vector<std::string> FindProgress() const;
  void AddRow(const SceneObject& rowType, const SceneObject& cellType, const BoardWords::Row& row,
              const std::string* progress);
  std::vector<std::string> GetWords(bool shown) const;
  void CheckOther(const std::string& word);
  void ShowFound(LineWord& row);
  void MaybeCompliment(const LineWord& row);
  void CheckCrossed(bool isReward = false);

  void BuyLetter(bool free, LineWord& row, Cell& cell, bool isPickerHint);
  void CountHint(bool free, bool isPickerHint);
  void FinishHint(LineWord& row, const Cell& cell);
  void BookHint(LineWord& row, bool isReward = false);
  void ShowCompletedByHint(LineWord& row, bool isReward);

  Ref<WGCompliment> compliment;
  Ref<Particles> hintEffect;  // where a letter appears
  Ref<SceneObject> safeTransform;
  std::optional<Routine> completion;
  bool ready = false;
  bool hintDemoOpen = false;
  size_t hackedWords = 0;  // granted by the debug panel
};
