/*
 * Declares the controller that joins the run, the columns of tiles and the buttons of a level. Its
 * methods fall into groups that share one state: building, spelling, turns and helpers. Those that
 * return a Routine go on after the call has returned, so they mark the board as busy through the
 * flags, and what a tap starts asks IsBusy first.
 */
#pragma once

#include "core/singletons/MonoSingleton.h"
#include "levels/LevelScene.h"
#include "titles/critterly/board/CRVGameUIResizer.h"
#include "titles/critterly/board/CRVMessageBanner.h"
#include "titles/critterly/board/CRVPowerupButton.h"
#include "titles/critterly/board/CRVWordDisplay.h"
#include "titles/critterly/play/CRVLevelRun.h"
#include "ui/widgets/ExtraProgress.h"

namespace Critterly {
// The board: shows the run that is played, takes its letters, and plays out what each turn has brought. While it does
// so, taps are ignored.
class CRVGameUIController : public MonoSingleton<CRVGameUIController, LevelScene> {
 public:
  // Asked for anew on each call, so no reference to an earlier run is kept here.
  CRVLevelRun& Run() const { return CRVLevelRun::Current(); }
  const std::vector<Ref<CRVGameColumn>>& Columns() const { return currentColumns; }
  CRVLetterTile* TileAtPlace(TileAt tile) const;
  Button* SubmitButton() const { return submitButton.get(); }
  const SceneObject* ShuffleButton() const { return buttonRefresh->object; }
  // True while the board is being built or something is playing out. Tiles on the screen may then
  // differ from those of the run.
  bool IsBusy() const { return initilizing || processingPetAnimation; }
  // Not the opposite of IsBusy: it stays true during the animation of a turn and turns false when
  // the level is won or lost.
  bool IsPlaying() const { return isPlaying; }

  // Can be called again on a board in use, since it stops all routines and clears the selection
  // first.
  void Init();  // builds the board of the present run

  void DeselectAllTiles();
  void OnGameEnded(LoseCondition reason);  // opens the window that tells so
  void ResumePlay();
  bool BringBackPets();  // false without the coins
  void RestartLevel();
  void SkipFTUX();
  void WinAfter(bool won);  // a developer has changed the run

  void OnRefreshHintClicked();
  void OnAddColumnClicked();
  void OnHintClicked();

  // Those with something in the way, for lessons.
  std::vector<CRVLetterTile*> GetTiles(bool (CRVLetterTile::*have)() const) const;
  void ToggleAllUI(bool active);

  void GoOn(bool chapterClear) override;
  int PlayedLevel() const override;
  bool Swipe(const std::string& word) override;
  int HintsUsed() const override { return CRVPlayer::Instance().PowerupsUsed(Powerup::Hint); }

  // Runs with false when no more tiles will come. The evening background listens to it.
  CallbackList<bool> onTileRefillStateChanged;

  static void Describe(Members<CRVGameUIController>& m);

 private:
  void Start() override;
  void OnWindowClosed();
  Routine CoolInit();
  CRVGameColumn* AddNewCol(int place);
  Routine AddLettersToColumn(int column);
  void Recalculate();

  // Spelling.
  void ClickTile(CRVLetterTile* tile);
  void SelectTile(CRVLetterTile* tile);
  void DeselectTile(CRVLetterTile* tile);
  void Show(CRVLetterTile& tile, bool selected);
  // Drops the tile at index and all those chosen after it.
  Routine DeselectFrom(size_t index);
  void CheckWord();
  // In the order of choosing, which is how the run reads the word.
  std::vector<TileAt> Places() const;
  void OnSubmitButtonClicked();

  // Turns.
  Routine PlayOut(std::vector<TurnStep> steps);
  void Clear(const TurnStep& step);
  Routine Capture(const TurnStep& step, int before);
  Routine CarryOff(const TurnStep& step);
  Routine Win();
  void MoveOn();
  void DoPlayerTurnComplete();
  void UpdateProgressUI(bool skipAnimation);
  void UpdateTileRefillStatus();
  void OnLevelProgressClicked();
  void OnVoluntaryRetryClicked();

  bool StartPowerup(Powerup type);
  Routine RefreshHint(std::vector<TileAt> changed);
  // The place is an index into both the run's columns and those on the screen.
  Routine AddColumnHint(int place, bool replaces);
  void TellPowerup();
  void FinishPowerup();

  Ref<SceneObject> CRVColumn, columnParent;
  Ref<CRVLetterTile> CRVTile;
  Ref<CRVPetTile> CRVPet;
  Ref<CRVGameUIResizer> resizer;
  Ref<CanvasGroup> topUICG, hintCG, progressCG;
  Ref<SceneObject> freeCoinsButton, howToPlayButton, tutorialLevelTwoDescription;
  Ref<Text> levelLabel, levelProgressText;
  Ref<ExtraProgress> levelProgressBar;
  Ref<SceneObject> levelProgressRefillIcon, levelProgressObject, levelProgressRays;
  Ref<Button> levelProgressButton, submitButton, buttonRetry;
  Ref<CRVPowerupButton> buttonRefresh, buttonAddColumn, buttonWordHint;
  Ref<SceneObject> petEscapeTransform, petAnimationTransform;
  Ref<CRVMessageBanner> messageBanner;
  Ref<CRVWordDisplay> myDisplay;

  // Same order and indices as the run's colData.
  std::vector<Ref<CRVGameColumn>> currentColumns;
  // In the order of choosing, at most MAX_LETTERS of them.
  std::vector<Ref<CRVLetterTile>> currentSelectedTiles;
  // initilizing lasts from Init to the end of CoolInit, and processingPetAnimation covers turns,
  // helpers and deselecting. inFTUX holds during a lesson, when helpers, retry and taking letters
  // back are off.
  bool initilizing = false, processingPetAnimation = false, isPlaying = false, inFTUX = false;
  // What the screen shows, which may lag behind the run until the turn has played out.
  bool isTileRefillActive = false;
  // Falls behind the run's own count while pets are still on their way to the house.
  int petsShown = 0;  // that are home for the eye
};
}  // namespace Critterly
