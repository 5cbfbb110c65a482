#pragma once

#include "titles/critterly/board/CRVLetterTile.h"
#include "ui/windows/WGWindow.h"

namespace Critterly {
// Lets the player point at a letter: all of its kind light up. So far nothing in the game asks for one.
class CRVHintPickerPopup : public WGWindow {
 public:
  static CRVHintPickerPopup* Showing();
  void DoPowerupPreview(const CRVLetterTile* clickedTile);

  static void Describe(Members<CRVHintPickerPopup>& m);

 private:
  void Enabled() override;
  void Disabled() override;
  void OnCancelClicked();
  void OnHintButtonClicked();

  Ref<SceneObject> chooseLetterText, confirmGroup, uiAnchor;
  std::vector<Ref<CRVLetterTile>> selectedTiles;
};
}  // namespace Critterly
