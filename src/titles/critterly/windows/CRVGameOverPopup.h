#pragma once

#include "economy/purchases/TrackerPurchasePoints.h"
#include "engine/interface/Text.h"
#include "titles/critterly/board/CRVPowerupButton.h"
#include "titles/critterly/pets/CRVCapturedPetDisplay.h"
#include "titles/critterly/play/CRVLevelRun.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/windows/WGWindow.h"

namespace Critterly {
// A pet got away, no word is left, or the player wants to begin anew. Beginning anew takes a life; a helper goes on.
class CRVGameOverPopup : public WGWindow {
 public:
  static void Open(LoseCondition condition);

  static void Describe(Members<CRVGameOverPopup>& m);

 private:
  void Created() override;
  void Start() override;
  void ShowEscape();
  void ShowHelpers();
  void ShowVideos();
  void OnRetryClicked();
  void OnCloseButtonClicked();
  void OnBringBackClicked();
  void OnHintAddColumnClicked();
  void OnHintRefreshClicked();
  void OnHintWordClicked();
  void OnWatchVideoClicked(bool connected);
  void OnVideoWatched();
  void Use(Powerup type);
  void GoToStore(TrackerPurchasePoints point);
  void TrackFailure() const;

  Ref<SceneObject> petEscapedWindow, noMoreWordsWindow, closeButton;
  Ref<CRVCapturedPetDisplay> petEscaped;
  Ref<Text> petEscapeInfoText, bringBackPriceText, headerText, noMoreWordsInfoText;
  std::vector<Ref<CRVPowerupButton>> helpers;  // new column, shuffle, word hint
  std::vector<Ref<PaneNetworkedButton>> videoButtons;
  LoseCondition loseCondition = LoseCondition::None;
};
}  // namespace Critterly
