/*
 * Shows the piggy bank on one of four pages and sells a full one. Start and both Setup methods
 * lead to Choose, which reads the bank afresh and picks pears dropping in, the offer, or the
 * progress so far. The open button starts a purchase that comes back through OnPurchaseCompleted
 * or OnPurchaseFailed. A completed one resizes the paper, counts up the coins in Collect and
 * closes the window. Amounts and prices come from the bank as Choose read it.
 */
#include "events/piggy/PiggyBankPopup.h"

#include <cmath>

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PurchaseProxy.h"
#include "economy/purchases/PurchasesHandler.h"
#include "economy/store/WGStoreController.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "offers/Prices.h"
#include "play/MainController.h"
#include "player/Player.h"
#include "ui/Localization.h"

void PiggyBankPopup::Created() {
  WGWindow::Created();
  openButton->onConnectionClick = {this, &PiggyBankPopup::OnOpenButtonClick};
}

// It may have waited for its turn, so only now it looks at the bank.
void PiggyBankPopup::Start() {
  // A Setup method called before this only leaves its values for Choose; one called later runs
  // Choose again.
  hasStarted = true;
  Choose();
}

void PiggyBankPopup::SetupPreview() {
  isNew = true;
  if (hasStarted) Choose();
}

void PiggyBankPopup::SetupInterstitial(int gainedBefore) {
  before = gainedBefore;
  if (hasStarted) Choose();
}

void PiggyBankPopup::Choose() {
  // Choose can run again while DropPears is waiting, and that older run would switch the page
  // later.
  StopRoutines();
  bank = PiggyBank::Current();
  if (!bank.isTriggered) return CloseWindow();
  progressBar->target = static_cast<float>(bank.target);
  previewText->text = FormatText(
      Localization::Localize("piggy_bank_popup_info", "Collect {0} Golden Pears and buy the Piggy Bank to open it"),
      bank.target);
  // This asks whether a count was given, not whether it is above zero, so a bank that held 0 pears
  // also gets the drop. It comes before the check for a full bank because DropPears ends with the
  // offer itself.
  if (before) return void(DropPears());
  if (bank.IsFull()) return ShowReady();
  ShowProgress(static_cast<float>(bank.Shown()));
  ShowPage(isNew ? previewWindow : notReadyWindow);
  pig->Trigger("Hop");
}

// The paper is as high as what is written on it.
void PiggyBankPopup::ShowPage(const Ref<SceneObject>& page) {
  for (auto* each : {&previewWindow, &notReadyWindow, &readyWindow, &interstitialWindow})
    (*each)->SetActive(*each == page);
  progress->SetActive(page != readyWindow);
  previewText->object->SetActive(page == previewWindow || page == notReadyWindow);
  // Only the step from the falling pears to the offer is animated; otherwise the paper takes its
  // size at once.
  bool grows = before && page == readyWindow;
  SizeTo(panel, page->transform.Size(), grows ? 0.3f : 0);
}

void PiggyBankPopup::ShowProgress(float gained) {
  progressBar->SetCurrent(gained);
  // Rounded up because the tween passes fractions: on the way from 10 to 13, a value of 10.2 reads
  // as 11.
  progressBarText->text = FormatText("{0}/{1}", static_cast<int>(std::ceil(gained)), bank.target);
}

Routine PiggyBankPopup::DropPears() {
  // At least one pear falls, even if the bank holds no more than before.
  int from = *before, more = std::max(bank.gained - from, 1);
  ShowProgress(static_cast<float>(from));
  ShowPage(interstitialWindow);
  // A full bank gets no tap to close here, as the offer is still to come.
  if (!bank.IsFull()) SetupTapToClose();
  co_await Seconds{0.6f};
  Tween::To(
      this, static_cast<float>(from), [this](float now) { ShowProgress(now); }, static_cast<float>(bank.gained), 0.8f)
      .Delay(0.3f);
  // One pear for each one gained, up to five: from 40 to 43 three fall, from 40 to 60 five.
  for (float x : {0.f, -50.f, 40.f, -20.f, 60.f}) {
    if (more-- == 0) break;
    DropPear(x);
    co_await Seconds{0.2f};
  }
  // Even after a single pear, 0.2 and 1.1 seconds outlast the bar's 0.3 delay and 0.8 run, so the
  // count is done before the page changes.
  co_await Seconds{1.1f};
  if (!bank.IsFull()) co_return CloseWindow();
  ShowReady();
}

void PiggyBankPopup::DropPear(float x) {
  SceneObject* falling = pear->Instantiate(pear->Parent(), true);
  falling->SetSiblingIndex(pear->SiblingIndex());  // behind the rim
  Vec2 slot = pear->transform.AnchoredPosition() - Vec2{0, 450};
  falling->transform.SetAnchoredPosition(pear->transform.AnchoredPosition() + Vec2{x, 0});
  RotateBy(falling, x, 0.4f);
  // It starts x to the side and lands at half of that, 450 lower: with x at -50 it begins 50 to
  // the left and ends 25 to the left.
  AnchoredMoveTo(falling, slot + Vec2{x / 2, 0}, 0.4f).Ease(Ease::QuadIn).OnComplete(this, [this, falling] {
    falling->Destroy();
    pig->Trigger("Hop");
    WGSoundController::Play(GeneralClip::CoinDeposit);
  });
}

void PiggyBankPopup::ShowReady() {
  const std::string& format = App::GetGameEcon().numberFormatInt;
  PurchaseModel package = bank.Package();
  coinText->text = FormatNumber(bank.coins, format);
  pearText->text = FormatNumber(bank.pears, format);
  pearText->object->Parent()->SetActive(bank.pears > 0);
  percentageFreeText->text = FormatText(Localization::Localize("x_percent_off", "{0}% off"), bank.discount);
  valueText->text = AsPricedLike(package, static_cast<float>(bank.usualCents) / 100);
  reduction->SetActive(bank.discount > 0);
  openButtonText->text = FormatText("{0} {1}", Localization::Localize("open_upper", "OPEN"), package.LocalPrice());
  timer->pattern = Localization::Localize("deal_ends_in", "Deal ends in") + " {0}";
  timer->RunTo(bank.end, {this, &PiggyBankPopup::OnSaleEnded});
  ShowPage(readyWindow);
  pig->Trigger("Full");
}

void PiggyBankPopup::OnSaleEnded() {
  // A purchase under way keeps the window past the end of the sale, since its callbacks still need
  // it.
  if (!isBuying) CloseWindow();
}

void PiggyBankPopup::OnOpenButtonClick(bool connected) {
  if (!connected) return GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true));
  // The bank is read again because it may have changed while the window was open.
  if (!PiggyBank::Current().IsFull()) return CloseWindow();
  isBuying = true;
  openButton->interactable = false;
  // Added before the purchase starts, so that even an immediate completion is heard.
  PurchasesHandler::onPurchaseCompleted.Add(this, &PiggyBankPopup::OnPurchaseCompleted);
  PurchaseProxy::SetPurchasePoint(purchasePoint);
  WGStoreController::Instance()->Purchase(bank.Package(), {this, &PiggyBankPopup::OnPurchaseFailed});
}

void PiggyBankPopup::OnPurchaseFailed(Message message) { GiveWayTo(WGMessagePopup::Show(std::move(message), true)); }

// The paper closes up below what was bought, and then it flies.
void PiggyBankPopup::OnPurchaseCompleted(const PurchaseModel& purchase) {
  // Other purchases can be reported here too; only this bank's package counts.
  if (purchase.internalId != bank.packageID) return;
  sale->SetActive(false);
  SizeTo(panel, {panel->transform.Size().x, 1130}, 0.3f);
  // Called by name, so it has to match the handler in Describe. The 0.4 seconds let the resize of
  // 0.3 finish.
  CallLater("Collect", 0.4f);
}

void PiggyBankPopup::Collect() {
  const Player& player = App::Player();
  MainController* level = MainController::Instance();
  Decimal coins = player.Credits();
  if (level) coins -= level->paidForChapter;  // the end of the chapter shows these itself
  pig->Trigger("Open");
  coinAnimation->onComplete = {this, &PiggyBankPopup::CloseWindow};
  // The credits already include the purchase, so the count starts below them: with 1200 credits,
  // 500 from the bank and 25 paid for the chapter, it runs from 675 to 1175.
  coinAnimation->Play(coins - bank.coins, coins, 1.5f);
  if (bank.pears > 0) goldAnimation->Play(player.Stars() - bank.pears, player.Stars(), 1.5f);
}

void PiggyBankPopup::Describe(Members<PiggyBankPopup>& m) {
  using P = PiggyBankPopup;
  m.field("panel", &P::panel)
      .field("previewWindow", &P::previewWindow)
      .field("notReadyWindow", &P::notReadyWindow)
      .field("readyWindow", &P::readyWindow)
      .field("interstitialWindow", &P::interstitialWindow)
      .field("pig", &P::pig)
      .field("pear", &P::pear)
      .field("progress", &P::progress)
      .field("progressBar", &P::progressBar)
      .field("progressBarText", &P::progressBarText)
      .field("previewText", &P::previewText)
      .field("coinText", &P::coinText)
      .field("pearText", &P::pearText)
      .field("percentageFreeText", &P::percentageFreeText)
      .field("valueText", &P::valueText)
      .field("reduction", &P::reduction)
      .field("openButtonText", &P::openButtonText)
      .field("timer", &P::timer)
      .field("sale", &P::sale)
      .field("openButton", &P::openButton)
      .field("coinAnimation", &P::coinAnimation)
      .field("goldAnimation", &P::goldAnimation)
      .handler("Collect", &P::Collect);
}
REGISTER(PiggyBankPopup, WGWindow);
