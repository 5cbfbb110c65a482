#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/interface/Text.h"
#include "engine/motion/Animator.h"
#include "events/piggy/PiggyBank.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ExtraProgress.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindow.h"

// The piggy bank on its stall. A full one is for sale and any other shows how far it is, unless an operation below has
// asked for something else.
class PiggyBankPopup : public WGWindow {
 public:
  static inline TrackerPurchasePoints purchasePoint = TrackerPurchasePoints::Unknown;

  void SetupPreview();                 // a new bank presents itself
  void SetupInterstitial(int before);  // pears drop into the bank, which held so many; then it goes by itself

  static void Describe(Members<PiggyBankPopup>& m);

 private:
  void Created() override;
  void Start() override;

  void Choose();
  void ShowPage(const Ref<SceneObject>& page);
  void ShowProgress(float gained);
  void ShowReady();
  Routine DropPears();
  void DropPear(float x);
  void OnSaleEnded();
  void OnOpenButtonClick(bool connected);
  void OnPurchaseFailed(Message message);
  void OnPurchaseCompleted(const PurchaseModel& purchase);
  void Collect();

  PiggyBank bank;
  std::optional<int> before;
  bool isNew = false, hasStarted = false, isBuying = false;

  Ref<SceneObject> panel, previewWindow, notReadyWindow, readyWindow, interstitialWindow;
  Ref<Animator> pig;
  Ref<SceneObject> pear;  // one to copy
  Ref<SceneObject> progress;
  Ref<ExtraProgress> progressBar;
  Ref<Text> progressBarText, previewText;
  Ref<Text> coinText, pearText, percentageFreeText, valueText, openButtonText;
  Ref<Countdown> timer;
  Ref<PaneNetworkedButton> openButton;
  Ref<SceneObject> sale, reduction;
  Ref<CurrencyCollectAnimationInstantiator> coinAnimation, goldAnimation;
};
