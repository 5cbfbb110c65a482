#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Tween.h"

class Cell;
class LineWord;

// Lets the player choose the cell whose letter a hint shows. Meanwhile everything but the board lies in the dark.
class HintPickerController : public MonoSingleton<HintPickerController> {
 public:
  static bool IsPickingHint() { return Instance() && Instance()->picking; }
  CallbackList<bool> onPickOverlayStateChanged;  // true: the player chooses now

  void OnHintPickButtonClicked(bool free);
  void HintCellPicked(LineWord& row, Cell& cell);
  void OnHintPickConfirmButtonClicked();
  void OnHintPickCancelButtonClicked();  // another cell, then
  void OnHintPickCloseButtonClicked();

  SceneObject* GameHintPickerButton() const { return gameHintPickerButton.get(); }
  const std::string& TileSpotHighlightDisabled() const { return tileSpotHighlightDisabled; }  // shows the chosen cell

  static void Describe(Members<HintPickerController>& m);

 private:
  void Update() override;
  void Disabled() override;
  void Choose(LineWord* row, Cell* cell);
  void LiftBoard();
  void PutAway();

  Ref<CanvasGroup> hintPickerGroup;
  Ref<SceneObject> closeButton, buttonsGroup, gameHintPickerButton;
  Ref<Text> hintPickerText;
  std::string tileSpotHighlightDisabled;

  Ref<Component> wordRegionCanvas, wordRegionRaycaster;  // only while the board is lifted
  Ref<LineWord> selectedLine;
  Ref<Cell> selectedCell;
  Tween fade;
  bool picking = false, isFreeOne = false;
};
