#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PackagesManager.h"
#include "engine/values/Format.h"
#include "offers/Prices.h"
#include "offers/WGSubscriptionPopup.h"
#include "player/Player.h"
#include "ui/Localization.h"

// Tickets bring gems here, and the golden one more stars. That one is paid by the month, the first of which costs less.
// The silver one stands below it.
class QZASubscriptionPopup : public WGSubscriptionPopup {
 public:
  static void Describe(Members<QZASubscriptionPopup>& m) {
    m.field("silverButton", &QZASubscriptionPopup::silverButton);
  }

 private:
  bool IsGolden() const { return subPackage == Ticket::Golden; }
  Decimal Balance() const override { return App::Player().Gems(); }

  static std::string DailyGems(Ticket ticket) {
    return FormatNumber(WGSubscriptionManager::PromoDailyCoinsAmount(ticket), App::GetGameEcon().numberFormatInt);
  }
  static std::string GemsEveryDay(Ticket ticket) {
    return FormatText(Localization::Localize("qza_x_gems_every_day", "{0} Gems Every Day"), DailyGems(ticket));
  }

  void ShowPromo() override {
    subPackage = Ticket::Golden;  // also after the silver one could not be bought
    WGSubscriptionPopup::ShowPromo();
    texts["dailyCoins"]->text = GemsEveryDay(Ticket::Golden);
    texts["silverGems"]->text = GemsEveryDay(Ticket::Silver);
    texts["pears"]->text = FormatText(
        Localization::Localize("x_percent_more_stars", "{0}% More Stars"),
        FormatNumber((WGSubscriptionManager::PromoPointMultiplier() - 1) * 100, App::GetGameEcon().numberFormatInt));
    texts["value"]->object->Parent()->SetActive(false);
    SayMonthlyPrice();
    SayWeeklyPrice();
    silverButton->onConnectionClick = {this, &QZASubscriptionPopup::BuySilver};
  }

  void BuySilver(bool connected) {
    subPackage = Ticket::Silver;
    OnClickBuy(connected);
  }

  void SetCanBuy(bool can) override {
    WGSubscriptionPopup::SetCanBuy(can);
    silverButton->interactable = can;
  }

  void SayMonthlyPrice() {
    Json package = PackagesManager::GetPackageBySubscriptionID("special", Ticket::Golden);
    std::string price = WGSubscriptionManager::GetPromoCost(Ticket::Golden);
    std::string first = AsPricedLike(PurchaseModel(package), package["initial"].AsFloat());
    if (App::Player().Properties().numSubscriptionsPurchased) {
      texts["cost"]->text = FormatText(Localization::Localize("qza_x_per_month", "{0} / month"), price);
      texts["then"]->text = Localization::Localize("qza_renews_each_month", "Renews each month, until you cancel");
    } else {
      texts["cost"]->text = first;
      texts["then"]->text =
          FormatText(Localization::Localize("qza_first_month", "First month {0}, then {1} per month"), first, price);
    }
  }

  void SayWeeklyPrice() {
    const std::string price = WGSubscriptionManager::GetPromoCost(Ticket::Silver);
    const int days = WGSubscriptionManager::FreeTrialDays(Ticket::Silver);
    const bool trial = WGSubscriptionManager::WillGetFreeTrial(Ticket::Silver);
    texts["silverCost"]->text = trial ? FormatText(Localization::Localize("x_days_free", "{0} days free"), days)
                                      : FormatText(Localization::Localize("qza_x_per_week", "{0} / week"), price);
    texts["silverThen"]->text =
        trial ? FormatText(Localization::Localize("qza_first_days_free", "First {0} days FREE, then {1} per week"),
                           days, price)
              : Localization::Localize("renews_each_week", "Renews each week, until you cancel");
  }

  void ShowCollect() override {
    WGSubscriptionPopup::ShowCollect();
    title->text = Localization::Localize("qza_todays_gems", "Today’s gems");
  }

  void ShowStatus() override {
    WGSubscriptionPopup::ShowStatus();
    title->text = Localization::Localize("qza_next_gems", "Your next gems");
    texts["status"]->text = FormatText(
        IsGolden()
            ? Localization::Localize("qza_golden_ticket_status",
                                     "Your next {0} free daily gems are coming soon! Don’t forget you are "
                                     "earning double {1}")
            : Localization::Localize("qza_silver_ticket_status", "Your next {0} free daily gems are coming soon!"),
        DailyGems(subPackage), App::Title().GetGoldenPearNameForGame());
  }

  void ShowInfo() override {
    WGSubscriptionPopup::ShowInfo();
    texts["info"]->text =
        IsGolden() ? FormatText(Localization::Localize("qza_golden_ticket_info",
                                                       "While you have a Golden Ticket, you earn double {0} and "
                                                       "collect free gems every day."),
                                App::Title().GetGoldenPearNameForGame())
                   : Localization::Localize("qza_silver_ticket_info",
                                            "While you have a Silver Ticket, you’re awarded a number of free gems "
                                            "every day.");
    texts["renewal"]->text = FormatText(
        Localization::Localize("qza_ticket_renewal",
                               "It renews by itself each {0}. If you miss a day of free gems, unfortunately they go "
                               "away. You may cancel anytime through your cell phone account settings, and your "
                               "benefits continue through the end of your subscription period."),
        IsGolden() ? Localization::Localize("qza_month", "month") : Localization::Localize("qza_week", "week"));
  }

  Ref<PaneNetworkedButton> silverButton;
};
REGISTER(QZASubscriptionPopup, WGSubscriptionPopup);
