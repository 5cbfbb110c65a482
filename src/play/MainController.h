#pragma once

#include <memory>

#include "core/Hook.h"
#include "engine/interface/Text.h"
#include "levels/GameLevel.h"
#include "levels/LevelScene.h"
#include "play/LevelCounters.h"

// The next level comes, or with true the next chapter.
struct LevelLeft : Hook<LevelLeft, bool> {
  using Hook::Hook;
};

// Leads through a level: chooses it, starts board and wheel, counts what the player does, and at the end moves the
// player on, pays, and opens the window that leads to the next level.
class MainController : public LevelScene {
 public:
  // The one in play: during a daily challenge its own controller. None outside of levels.
  static MainController* Instance();
  virtual bool IsForDailyChallenge() const { return false; }
  bool IsInPlay() const override { return this == Instance(); }

  const std::shared_ptr<GameLevel>& GetLevel() const { return gameLevel; }
  bool IsComplete() const override;  // from the last word on
  bool IsLevelComplete() const { return isGameComplete; }
  int HintsUsed() const override { return counters.hintsUsed; }
  static bool IsChapterComplete();  // by the level just completed
  static bool CompletedAllKnownLevels();
  static bool SpanishInfinityMode();  // the Spanish levels come again
  std::string GetLevelWord() const;
  void SetLevelName(const std::string& text, bool visible);
  SceneObject* LevelNameGroup() const { return levelNameGroup.get(); }

  // What others follow, in the order in which it happens. A daily challenge tells only of onLevelComplete.
  CallbackList<Json&> onTrackStart;  // what analytics hears; each adds what it knows of the level
  CallbackList<> onBegun;            // board and wheel are there
  CallbackList<Json&> onTrackEnd;    // once the board's onLevelComplete has run
  CallbackList<> onWon;              // the player still stands at this level
  CallbackList<> onLevelComplete;    // has moved on: the same as `completed`, for as long as the level lives
  CallbackList<Decimal&, Json&> onPayForChapter;  // in all, and by source; each adds what it pays on top

  // What the player does in the level. Each change is saved at once.
  const LevelCounters& Counters() const { return counters; }
  virtual void Count(int LevelCounters::*counter, int more = 1);
  void Note(bool LevelCounters::*fact, bool value = true);
  void AddCompletedWord(const std::string& word);
  int extraRequiredWordsUsed = 0;  // rows of the board that are extra words
  bool extraRequiredWordsPostPurchase = false;
  Decimal paidForChapter;  // by this level, whose end still has to show it

  // Steps of the level.
  virtual void OnWordRegionLoaded();
  virtual void OnComplete();
  void GoOn(bool chapterClear) override;
  int PlayedLevel() const override;
  std::vector<std::string> HiddenWords() const override;
  bool Swipe(const std::string& word) override;
  virtual void OnLevelClearClosed();
  void OnChapterClearClosed();
  void OnCategoryPackCompletedClosed();
  static void UpdateExtraWordProgress();  // the reward for extra words was collected
  void SkipToLevel(int level);            // only ahead
  void SkipTutorial() {}

  // The places in the present chapter, from 1, of the levels that require extra words.
  virtual std::vector<int> GetExtraWordLevels();
  static int GetHintsPerChapterThreshold();  // so many still count as none

  void HackSetLevelToLastLevelOfChapter();

  static void Describe(Members<MainController>& m);

 protected:
  void Created() override;
  void Start() override;
  void ShowPearCounter();
  void TrackLevelGenerationLevelStart();  // tells those who make levels

  Ref<Text> chapterNameText, levelNameText;
  std::shared_ptr<GameLevel> gameLevel;
  bool isGameComplete = false;
  LevelCounters counters;

 private:
  void OnLocalize();
  void ChooseLevel();
  void ShowLabels();
  void LoadBoard();
  void AdvanceLevel();
  void FinishChapter();
  void PayForChapter();

  void SaveCounters() const;
  bool IsHard() const;

  void TrackLevelStart();
  void TrackLevelComplete();
  void TrackStreakPears();
  void AddExtraWordProperties(Json& event);

  std::string currentLanguage;
  Ref<SceneObject> levelNameGroup, topRightInfoGroup, goldenPearsGroup, goldenMultiplierGroup, levelLabelHard;
  Ref<SceneObject> hintButton;
};
