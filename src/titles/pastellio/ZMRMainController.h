#pragma once

#include "levels/LevelScene.h"
#include "titles/pastellio/ZMRGame.h"
#include "titles/pastellio/ZMRLevelProgress.h"

// Leads through a level of Pastellio. What a word or hint brings is decided and saved at once; then it is shown.
class ZMRMainController : public LevelScene {
 public:
  static ZMRMainController* Instance();

  CallbackList<const std::string&> onWordSubmitted;   // one that counts
  CallbackList<const std::string&> onExtraWordFound;  // the first ones have a lesson
  CallbackList<> onLetterTileRemoved;                 // while words are left
  CallbackList<> onHintedUsed;

  ZMRGame* Game() { return game.get(); }  // none after the last level
  bool IsLevelCompleted() const { return isLevelCompleted; }
  bool HasLongWordsInCurrentLevel() const;
  int HintsUsed() const override { return progress.trackingLevelComplete.hintsUsed; }

  void CheckAnswer(const std::string& word, const ZMRLevel::Path& swiped);
  void HintClick();
  int PlayedLevel() const override { return game ? game->Level().level + 1 : 0; }
  void GoOn(bool chapterClear) override;
  std::vector<std::string> HiddenWords() const override;
  bool Swipe(const std::string& word) override;

  void HackGrantWord();
  void HackCompleteLevel();
  // What stands on the field, for the developers' panel.
  static std::string LevelInfo();

 protected:
  void Start() override;

 private:
  Routine LoadBoard();
  Routine ShowGifts(std::vector<ZMRGame::Letter> gifts);
  void Apply(const ZMRGame::Turn& turn);
  void Finish();
  void SaveLevel();
  void ShowMoreLevelsMessage();

  std::unique_ptr<ZMRGame> game;
  ZMRLevelProgress progress;
  bool isLevelCompleted = false;
};
