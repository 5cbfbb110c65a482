#include "titles/critterly/windows/CRVHintPickerPopup.h"

#include "services/adverts/AdsUIController.h"
#include "titles/critterly/board/CRVGameUIController.h"
#include "ui/tutorial/GameMaskOverlay.h"

namespace Critterly {
namespace {
constexpr float bgDimAlpha = 0.5f;
bool IsKnown(const CRVLetterTile& tile) { return !tile.HasCrate(); }
}  // namespace

CRVHintPickerPopup* CRVHintPickerPopup::Showing() { return Objects::First<CRVHintPickerPopup>(); }

void CRVHintPickerPopup::Enabled() {
  WGWindow::Enabled();
  uiAnchor->transform.SetAnchoredPosition(uiAnchor->transform.AnchoredPosition() +
                                          Vec2{0, AdsUIController::GetBannerAdHeight()});
  std::vector<SceneObject*> lifted;
  for (const auto& column : CRVGameUIController::Instance()->Columns())
    for (const auto& tile : column->GetLetterTiles())
      if (IsKnown(*tile)) lifted.push_back(tile->object);
  lifted.push_back(uiAnchor.get());
  GameMaskOverlay& overlay = *GameMaskOverlay::Instance();
  overlay.SetOptions(Color{0, 0, 0, bgDimAlpha}, 0.15f, 0.15f);
  overlay.SetBlockRaycasts(true);
  overlay.ShowOverlay(*this, lifted);
}

void CRVHintPickerPopup::Disabled() {
  OnCancelClicked();
  WGWindow::Disabled();
}

void CRVHintPickerPopup::DoPowerupPreview(const CRVLetterTile* clickedTile) {
  if (!selectedTiles.empty()) return;
  for (const auto& column : CRVGameUIController::Instance()->Columns())
    for (const auto& tile : column->GetLetterTiles()) {
      const bool same = tile->Letter() == clickedTile->Letter();
      tile->ToggleSelection(same);
      tile->ToggleOverlay(!same, same ? 0 : 0.1f, bgDimAlpha);
      if (same) selectedTiles.push_back(tile);
    }
  chooseLetterText->SetActive(false);
  confirmGroup->SetActive(true);
}

void CRVHintPickerPopup::OnCancelClicked() {
  for (const auto& tile : selectedTiles)
    if (tile) tile->ToggleSelection(false);
  selectedTiles.clear();
  chooseLetterText->SetActive(true);
  confirmGroup->SetActive(false);
  if (CRVGameUIController* board = CRVGameUIController::Instance())
    for (const auto& column : board->Columns())
      if (column)
        for (const auto& tile : column->GetLetterTiles())
          if (tile) tile->ToggleOverlay(false, 0.1f, bgDimAlpha);
}

void CRVHintPickerPopup::OnHintButtonClicked() { CloseWindow(); }

void CRVHintPickerPopup::Describe(Members<CRVHintPickerPopup>& m) {
  using W = CRVHintPickerPopup;
  m.field("chooseLetterText", &W::chooseLetterText).field("confirmGroup", &W::confirmGroup);
  m.field("uiAnchor", &W::uiAnchor).handler("OnCancelClicked", &W::OnCancelClicked);
  m.handler("OnHintButtonClicked", &W::OnHintButtonClicked);
}
REGISTER(CRVHintPickerPopup, WGWindow);
}  // namespace Critterly
