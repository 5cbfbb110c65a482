#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/interface/Image.h"
#include "engine/values/Format.h"
#include "titles/foilrush/money/ScratchcardUIController.h"
#include "titles/foilrush/windows/FRXGotScratchCashPopup.h"
#include "titles/foilrush/windows/FRXMessagePopup.h"
#include "titles/foilrush/windows/IdentityForm.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

// What can be done with the bank: on the first tab it becomes scratch cash for more cards. The second one plays a
// payout, with a form and a least amount; nothing is ever paid.
class FRXCashOutPopup : public WGWindow {
 public:
  static void Describe(Members<FRXCashOutPopup>& m) {
    using P = FRXCashOutPopup;
    m.field("body", &P::body)
        .field("scratchCashTab", &P::scratchCashTab)
        .field("realCashTab", &P::realCashTab)
        .field("scratchCashSection", &P::scratchCashSection)
        .field("realCashSection", &P::realCashSection)
        .field("unverified", &P::unverified)
        .field("verified", &P::verified)
        .field("bankAmounts", &P::bankAmounts)
        .field("minimumBalanceText", &P::minimumBalanceText)
        .field("overMinimum", &P::overMinimum)
        .field("cashOutButton", &P::cashOutButton)
        .field("form", &P::form)
        .field("formHint", &P::formHint)
        .field("submitButton", &P::submitButton)
        .field("confirmation", &P::confirmation)
        .handler("OnClick_EnableScratchCashTab", &P::OnClick_EnableScratchCashTab)
        .handler("OnClick_EnableRealCashTab", &P::OnClick_EnableRealCashTab)
        .handler("OnClick_CashOut", &P::OnClick_CashOut)
        .handler("OnClick_GetStarted", &P::OnClick_GetStarted)
        .handler("OnClick_CloseVerification", &P::OnClick_CloseVerification)
        .handler("OnClick_SubmitVerification", &P::OnClick_SubmitVerification)
        .handler("OnClick_ConfirmVerification", &P::OnClick_ConfirmVerification);
  }

 private:
  void Created() override {
    WGWindow::Created();
    SweepstakesController::Instance()->onBankCashChanged.Add(this, &FRXCashOutPopup::ShowBank);
  }
  void Enabled() override {
    WGWindow::Enabled();
    OnClick_CloseVerification();
    confirmation->SetActive(false);
    OnClick_EnableScratchCashTab();
  }

  // Nothing of what was written outlasts the window.
  void Disabled() override {
    form->Clear();
    WGWindow::Disabled();
  }

  void OnClick_EnableScratchCashTab() { ShowTab(false); }
  void OnClick_EnableRealCashTab() { ShowTab(true); }
  void ShowTab(bool real) {
    scratchCashTab->interactable = real;
    realCashTab->interactable = !real;
    scratchCashSection->SetActive(!real);
    realCashSection->SetActive(real);
    ShowBank();
  }

  void ShowBank() {
    Decimal bank = ScratchcardUIController::RealCash();
    int least = App::GetGameEcon().frxMinimumCashOutBankBalance / 100;  // whole dollars
    const bool isKnown = SweepstakesController::Instance()->HasAnswered();
    for (auto& amount : bankAmounts) amount->text = isKnown ? ScratchcardUIController::Write(bank) : "–";
    minimumBalanceText->text = FormatText(
        Localization::Localize("frx_minimum", "The minimum bank balance required for cash out is ${0}"), least);
    unverified->SetActive(!hasVerifiedIdentity);
    verified->SetActive(hasVerifiedIdentity);
    bool isOver = bank > least;
    overMinimum->picture = isOver ? "icons/check" : "icons/close";
    overMinimum->color = isOver ? Color{0.21f, 0.74f, 0.58f, 1} : Color{0.56f, 0.53f, 0.65f, 1};
    cashOutButton->interactable =
        !isPaying && (scratchCashSection->IsActive() ? bank > 0 : hasVerifiedIdentity && isOver);
  }

  void OnClick_CashOut() {
    if (realCashSection->IsActive())
      return Say(Localization::Localize("frx_play_money", "For play money"),
                 Localization::Localize("frx_never_paid", "This is play money. Nothing is ever paid out."));
    isPaying = true;
    cashOutButton->interactable = false;
    Decimal bank = ScratchcardUIController::RealCash();
    SweepstakesController::Instance()->Payout({.method = "entries"}, {this, [=, this](bool confirmed) {
                                                                        isPaying = false;
                                                                        confirmed ? Announce(bank) : OnFailed();
                                                                      }});
  }

  void Announce(const Decimal& dollars) {
    if (auto* announcement = App::Title().ShowPaneMonolith<FRXGotScratchCashPopup>(true))
      announcement->SetScratchCashAmount(dollars * 100, false);
    CloseWindow();
  }

  void OnFailed() {
    ShowBank();
    Say(Localization::Localize("frx_sorry", "Sorry"),
        Localization::Localize("frx_no_answer",
                               "The bank isn't answering right now. Nothing is lost; please try again later."));
  }

  void Say(const std::string& title, const std::string& words) {
    if (auto* message = App::Title().ShowPaneMonolith<FRXMessagePopup>(true)) {
      message->SetupMessage(title, words);
      GiveWayTo(message);
    }
  }

  void OnClick_GetStarted() { ShowForm(true); }
  void OnClick_CloseVerification() { ShowForm(false); }
  void ShowForm(bool shown) {
    body->SetActive(!shown);
    form->object->SetActive(shown);
    formHint->text = "";
    submitButton->interactable = true;
  }

  void OnClick_SubmitVerification() {
    PayoutDetails details = form->Details();
    if (!IdentityForm::IsComplete(details)) {
      formHint->text = Localization::Localize("frx_incomplete", "Something is missing or doesn't look right.");
      return;
    }
    submitButton->interactable = false;
    SweepstakesController::Instance()->Payout(details, {this, &FRXCashOutPopup::OnVerify});
  }

  void OnVerify(bool confirmed) {
    submitButton->interactable = true;
    if (!confirmed) {
      formHint->text = Localization::Localize("frx_not_sent", "That didn't go through. Please try again.");
      return;
    }
    form->Clear();
    form->object->SetActive(false);
    confirmation->SetActive(true);
  }

  void OnClick_ConfirmVerification() {
    hasVerifiedIdentity = true;
    confirmation->SetActive(false);
    OnClick_CloseVerification();
    OnClick_EnableRealCashTab();
  }

  Ref<SceneObject> body, scratchCashSection, realCashSection, unverified, verified, confirmation;
  Ref<Button> scratchCashTab, realCashTab, cashOutButton, submitButton;
  std::vector<Ref<Text>> bankAmounts;  // on both tabs
  Ref<Text> minimumBalanceText, formHint;
  Ref<Image> overMinimum;
  Ref<IdentityForm> form;
  bool hasVerifiedIdentity = false, isPaying = false;
};
REGISTER(FRXCashOutPopup, WGWindow);
