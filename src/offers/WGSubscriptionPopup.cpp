#include "offers/WGSubscriptionPopup.h"

#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PackagesManager.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "net/ServerHandler.h"
#include "offers/Prices.h"
#include "phone/LegalPages.h"
#include "ui/Localization.h"
#include "ui/windows/MRFWindow.h"

WGSubscriptionPopup* WGSubscriptionPopup::Show(Ticket ticket) {
  auto* popup = App::Title().ShowPaneMonolith<WGSubscriptionPopup>(false);
  if (popup) popup->subPackage = ticket;
  return popup;
}

void WGSubscriptionPopup::SetOnClose(Action action) {
  if (auto* window = object->Get<MRFWindow>()) window->Action_OnClose = std::move(action);
}

void WGSubscriptionPopup::Created() {
  buyButton->onConnectionClick = {this, &WGSubscriptionPopup::OnClickBuy};
  collectButton->clicked.Add(this, &WGSubscriptionPopup::DoCollect);
  for (auto& page : pages) page->SetActive(false);
}

void WGSubscriptionPopup::Start() { ChoosePage(); }

void WGSubscriptionPopup::Destroyed() {
  WGSubscriptionManager::purchaseResult.Remove(this, &WGSubscriptionPopup::OnPurchaseResult);
  WGSubscriptionManager::collectResult.Remove(this, &WGSubscriptionPopup::OnCollected);
}

// The paper is as high as what is written on it.
void WGSubscriptionPopup::ShowPage(const std::string& name, const std::string& says) {
  for (auto& page : pages) {
    page->SetActive(page->name == name);
    if (page->name == name) panel->transform.SetSize(page->transform.Size());
  }
  title->text = says;
  picture->SetActive(name != "Message");
  picture->Get<Image>()->picture = subPackage == Ticket::Golden ? "offers/golden_ticket" : "offers/silver_ticket";
}

void WGSubscriptionPopup::ChoosePage() {
  if (!WGSubscriptionManager::IsActive(subPackage)) return ShowPromo();
  WGSubscriptionManager::CanCollectSubscription(subPackage) ? ShowCollect() : ShowStatus();
}

void WGSubscriptionPopup::ShowCollect() {
  texts["collectAmount"]->text =
      FormatNumber(WGSubscriptionManager::PromoDailyCoinsAmount(subPackage), App::GetGameEcon().numberFormatInt);
  collectButton->interactable = true;
  ShowPage("Collect", Localization::Localize("todays_coins", "Today’s coins"));
}

void WGSubscriptionPopup::ShowPromo() {
  bool golden = subPackage == Ticket::Golden;
  ShowPage("Promo", golden ? Localization::Localize("golden_ticket", "Golden ticket")
                           : Localization::Localize("silver_ticket", "Silver ticket"));
  const std::string& format = App::GetGameEcon().numberFormatInt;
  std::string cost = WGSubscriptionManager::GetPromoCost(subPackage);
  texts["dailyCoins"]->text =
      FormatText(Localization::Localize("x_coins_every_day", "{0} coins every day"),
                 FormatNumber(WGSubscriptionManager::PromoDailyCoinsAmount(subPackage), format));
  pearBenefit->SetActive(golden);
  texts["pears"]->text = FormatText(Localization::Localize("x_percent_more_golden_pears", "{0}% more golden pears"),
                                    FormatNumber((WGSubscriptionManager::PromoPointMultiplier() - 1) * 100, format));
  PurchaseModel pack(PackagesManager::GetPackageBySubscriptionID("special", subPackage));
  texts["value"]->text =
      FormatText(Localization::Localize("worth_x", "Worth {0}"), AsPricedLike(pack, golden ? 50 : 13));

  std::string perWeek = FormatText(Localization::Localize("x_per_week", "{0} a week"), cost);
  bool trial = WGSubscriptionManager::WillGetFreeTrial(Ticket::Golden) &&
               WGSubscriptionManager::WillGetFreeTrial(Ticket::Silver);
  texts["value"]->object->Parent()->SetActive(!trial);
  int days = WGSubscriptionManager::FreeTrialDays(subPackage);
  texts["cost"]->text = trial ? FormatText(Localization::Localize("x_days_free", "{0} days free"), days) : perWeek;
  texts["then"]->text =
      trial ? FormatText(Localization::Localize("then_x_per_week", "Then {0} a week, until you cancel"), cost)
            : Localization::Localize("renews_each_week", "Renews each week, until you cancel");
  SetCanBuy(true);
}

void WGSubscriptionPopup::SetCanBuy(bool can) { buyButton->interactable = can; }

void WGSubscriptionPopup::OnClickBuy(bool connected) {
  if (!connected) return ShowMessage(WGMessagePopup::InternetRequired(), false);
  SetCanBuy(false);
  texts["then"]->text = Localization::Localize("ticket_under_way", "Your ticket is on its way…");
  WGSubscriptionManager::purchaseResult.Add(this, &WGSubscriptionPopup::OnPurchaseResult);
  WGSubscriptionManager::TryPurchase(subPackage);
}

void WGSubscriptionPopup::OnPurchaseResult(bool bought) {
  WGSubscriptionManager::purchaseResult.Remove(this, &WGSubscriptionPopup::OnPurchaseResult);
  if (!bought) return ShowMessage(WGMessagePopup::PurchaseFailed(), false);
  if (ServerHandler* server = ServerHandler::Instance()) server->RequestDataFlush();
  ChoosePage();
}

Decimal WGSubscriptionPopup::Balance() const { return CurrencyController::GetBalance(); }

void WGSubscriptionPopup::DoCollect() {
  collectButton->interactable = false;
  balanceBefore = Balance();
  WGSubscriptionManager::collectResult.Add(this, &WGSubscriptionPopup::OnCollected);
  WGSubscriptionManager::UITryCollect(subPackage);
}

void WGSubscriptionPopup::OnCollected(bool collected) {
  WGSubscriptionManager::collectResult.Remove(this, &WGSubscriptionPopup::OnCollected);
  bool isDue = WGSubscriptionManager::CanCollectSubscription(subPackage);
  if (!collected && !isDue) return ChoosePage();  // another device was faster
  if (!collected)
    return ShowMessage(
        {.title = Localization::Localize("internet_required_upper", "INTERNET REQUIRED"),
         .text = Localization::Localize("reward_waits_explanation",
                                        "The server could not be reached. Today’s reward waits for you until midnight, "
                                        "so please try again a little later!")},
        true);
  coins->onComplete = {this, &WGSubscriptionPopup::CloseWindow};
  coins->Play(balanceBefore, Balance());
}

void WGSubscriptionPopup::ShowStatus() {
  ShowPage("Status", Localization::Localize("next_coins", "Your next coins"));
  bool golden = subPackage == Ticket::Golden;
  texts["status"]->text = FormatText(
      golden ? Localization::Localize("golden_ticket_status",
                                      "{0} more coins are yours at midnight (UTC). Until then "
                                      "you keep earning more golden pears!")
             : Localization::Localize("silver_ticket_status", "{0} more coins are yours at midnight (UTC)."),
      FormatNumber(WGSubscriptionManager::PromoDailyCoinsAmount(subPackage), App::GetGameEcon().numberFormatInt));
  timer->RunTo(DateTimeCheat::ServerNow().Date().AddDays(1), {this, &WGSubscriptionPopup::ChoosePage});
}

void WGSubscriptionPopup::ShowInfo() {
  ShowPage("Info", Localization::Localize("about_your_ticket", "About your ticket"));
  texts["info"]->text =
      subPackage == Ticket::Golden
          ? Localization::Localize("golden_ticket_info",
                                   "While you have a golden ticket, you earn more golden pears and collect free coins "
                                   "every day.")
          : Localization::Localize("silver_ticket_info",
                                   "While you have a silver ticket, you collect free coins every day.");
}

void WGSubscriptionPopup::ShowMessage(const Message& message, bool closes) {
  texts["message"]->text = message.text;
  messageCloses = closes;
  ShowPage("Message", FormatText(App::GetGameEcon().TitleFormat(), message.title));
}

void WGSubscriptionPopup::EndMessage() { messageCloses ? CloseWindow() : ChoosePage(); }

void WGSubscriptionPopup::OpenTerms() { LegalPages::OpenTerms(); }
void WGSubscriptionPopup::OpenPrivacyPolicy() { LegalPages::OpenPrivacyPolicy(); }

void WGSubscriptionPopup::CloseWindow() { MRFWindow::Close(*object); }

void WGSubscriptionPopup::Describe(Members<WGSubscriptionPopup>& m) {
  using W = WGSubscriptionPopup;
  m.field("subPackage", &W::subPackage)
      .field("panel", &W::panel)
      .field("picture", &W::picture)
      .field("pages", &W::pages)
      .field("title", &W::title)
      .field("texts", &W::texts)
      .field("pearBenefit", &W::pearBenefit)
      .field("buyButton", &W::buyButton)
      .field("collectButton", &W::collectButton)
      .field("coins", &W::coins)
      .field("timer", &W::timer)
      .handler("ShowInfo", &W::ShowInfo)
      .handler("ChoosePage", &W::ChoosePage)
      .handler("CloseWindow", &W::CloseWindow)
      .handler("EndMessage", &W::EndMessage)
      .handler("OpenTerms", &W::OpenTerms)
      .handler("OpenPrivacyPolicy", &W::OpenPrivacyPolicy);
}
REGISTER(WGSubscriptionPopup, Component);
