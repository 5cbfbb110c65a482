#include "play/hints/HintPickerController.h"

#include "audio/WGSoundController.h"
#include "economy/CurrencyController.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/interface/Canvas.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintPrice.h"
#include "ui/Localization.h"
#include "ui/backkey/DeviceKeypressManager.h"

void HintPickerController::OnHintPickButtonClicked(bool free) {
  WordRegion* board = WordRegion::Instance();
  if (picking || !board || !board->IsReady()) return;
  if (!free && CurrencyController::GetBalance() < HintPrice::Picker())
    return WGStoreProxy::OfferCoins(TrackerPurchasePoints::Game_HPK_OOC);

  isFreeOne = free;
  picking = true;
  Choose(nullptr, nullptr);
  LiftBoard();
  closeButton->SetActive(!free);  // who is being taught chooses one
  if (!free) DeviceKeypressManager::AddBackAction({this, &HintPickerController::OnHintPickCloseButtonClicked});

  hintPickerGroup->object->SetActive(true);
  hintPickerGroup->interactable = true;
  fade.Kill();
  fade = FadeTo(hintPickerGroup, 1, 0.2f);
  onPickOverlayStateChanged.Run(true);
}

// Above the darkness, where its cells can be seen and touched.
void HintPickerController::LiftBoard() {
  if (wordRegionCanvas) return;
  SceneObject& board = *WordRegion::Instance()->object;
  auto* canvas = board.Add<Canvas>();
  canvas->layer = "Foreground";
  canvas->order = 2;
  wordRegionCanvas = canvas;
  wordRegionRaycaster = board.Add<TapReceiver>();
}

void HintPickerController::HintCellPicked(LineWord& row, Cell& cell) {
  Choose(&row, &cell);
  PunchScale(&cell, 0.25f, {.strength = {0.15f, 0.15f, 0}});
  WGSoundController::Play(ButtonClip::Default);
}

void HintPickerController::Choose(LineWord* row, Cell* cell) {
  if (selectedCell) selectedCell->SetPickerHintSpriteSwap(true);
  selectedLine = row;
  selectedCell = cell;
  if (cell) cell->SetPickerHintSpriteSwap(false);
  buttonsGroup->SetActive(cell);
  hintPickerText->text =
      cell ? Localization::Localize("hintpicker_confirm_choice", "Confirm your choice")
           : Localization::Localize("hintpicker_pick_empty", "Pick an empty box to reveal that letter");
}

void HintPickerController::OnHintPickConfirmButtonClicked() {
  if (selectedCell) WordRegion::Instance()->HintClick(isFreeOne, selectedLine.get(), selectedCell.get(), true);
  OnHintPickCloseButtonClicked();
}

void HintPickerController::OnHintPickCancelButtonClicked() { Choose(nullptr, nullptr); }

void HintPickerController::OnHintPickCloseButtonClicked() {
  if (!std::exchange(picking, false)) return;
  DeviceKeypressManager::RemoveBackAction({this, &HintPickerController::OnHintPickCloseButtonClicked});
  hintPickerGroup->interactable = false;
  fade.Kill();
  fade = FadeTo(hintPickerGroup, 0, 0.15f);
  fade.OnComplete(this, &HintPickerController::PutAway);
  onPickOverlayStateChanged.Run(false);
}

void HintPickerController::PutAway() {
  Choose(nullptr, nullptr);
  hintPickerGroup->object->SetActive(false);
  SceneObject::Destroy(wordRegionRaycaster.get());
  SceneObject::Destroy(wordRegionCanvas.get());
}

void HintPickerController::Update() {
  if (!picking) return;
  // In place of the button that has opened this, also when the window gets another size.
  closeButton->transform.SetPosition(gameHintPickerButton->transform.Position());
  // The hint meter may show the level's last letter meanwhile.
  if (!WordRegion::Instance()->IsReady()) OnHintPickCloseButtonClicked();
}

// The level can be left at any time.
void HintPickerController::Disabled() {
  DeviceKeypressManager::RemoveBackAction({this, &HintPickerController::OnHintPickCloseButtonClicked});
}

void HintPickerController::Describe(Members<HintPickerController>& m) {
  m.field("hintPickerGroup", &HintPickerController::hintPickerGroup)
      .field("closeButton", &HintPickerController::closeButton)
      .field("buttonsGroup", &HintPickerController::buttonsGroup)
      .field("gameHintPickerButton", &HintPickerController::gameHintPickerButton)
      .field("hintPickerText", &HintPickerController::hintPickerText)
      .field("tileSpotHighlightDisabled", &HintPickerController::tileSpotHighlightDisabled)
      .handler("OnHintPickConfirmButtonClicked", &HintPickerController::OnHintPickConfirmButtonClicked)
      .handler("OnHintPickCancelButtonClicked", &HintPickerController::OnHintPickCancelButtonClicked)
      .handler("OnHintPickCloseButtonClicked", &HintPickerController::OnHintPickCloseButtonClicked);
}
REGISTER(HintPickerController, Component);
