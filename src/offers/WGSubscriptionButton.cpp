#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "economy/store/GameStoreUI.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "offers/WGSubscriptionPopup.h"
#include "ui/Localization.h"

// A ticket in the corner of the lobby while the player has one: the way to its coins.
class WGSubscriptionButton : public Component {
  void Created() override {
    object->Get<Button>()->clicked.Add(this, &WGSubscriptionButton::OpenTicket);
    WGSubscriptionManager::onChanged.Add(this, &WGSubscriptionButton::ShowIfActive);
    ShowIfActive();
  }

  static WGSubscriptionManager::Ticket Mine() {
    using Ticket = WGSubscriptionManager::Ticket;
    bool golden = WGSubscriptionManager::IsActive(Ticket::Golden),
         silver = WGSubscriptionManager::IsActive(Ticket::Silver);
    bool silverFirst = silver && WGSubscriptionManager::CanCollectSubscription(Ticket::Silver) &&
                       !WGSubscriptionManager::CanCollectSubscription(Ticket::Golden);
    return golden && !silverFirst ? Ticket::Golden : Ticket::Silver;
  }

  void ShowIfActive() { object->SetActive(WGSubscriptionManager::IsActive(Mine())); }
  void OpenTicket() {
    WGSubscriptionManager::subEntryPoint = TrackerPurchasePoints::GT_button_lobby;
    WGSubscriptionPopup::Show(Mine());
  }
};
REGISTER(WGSubscriptionButton, Component);

// A ticket among the coins of the store. It leads to the ticket's window, which tells all about it.
class GoldenTicketStoreItem : public StoreItem {
 public:
  static void Describe(Members<GoldenTicketStoreItem>& m) {
    using I = GoldenTicketStoreItem;
    m.field("subPackage", &I::subPackage).field("coinsPerDayText", &I::coinsPerDayText).field("costText", &I::costText);
  }

 private:
  using Ticket = WGSubscriptionManager::Ticket;

  void Created() override { object->Get<Button>()->clicked.Add(this, &GoldenTicketStoreItem::OpenTicket); }

  bool Refresh(IStoreUI&) override {
    const MetaGameBehavior& title = App::Title();
    if (!title.SupportsSubscriptions() || title.SubscriptionGrantsGems() || WGSubscriptionManager::IsActive(subPackage))
      return false;
    bool offered = subPackage == Ticket::Silver
                       ? title.SupportsSilverTicketDisplay() && WGSubscriptionManager::SilverTicketUnlocked()
                       : title.CanShowGoldenTicketStoreItem();
    if (!offered) return false;
    coinsPerDayText->text = FormatText(
        Localization::Localize("x_coins_per_day", "{0} a day"),
        FormatNumber(WGSubscriptionManager::PromoDailyCoinsAmount(subPackage), App::GetGameEcon().numberFormatInt));
    costText->text = FormatText(Localization::Localize("x_per_week_short", "{0}/week"),
                                WGSubscriptionManager::GetPromoCost(subPackage));
    return true;
  }

  void OpenTicket() {
    WGSubscriptionManager::subEntryPoint = subPackage == Ticket::Silver ? TrackerPurchasePoints::ST_Promo_Popup_Store
                                                                        : TrackerPurchasePoints::GT_Promo_Popup_Store;
    auto* window = WGSubscriptionPopup::Show(subPackage);
    if (window)
      window->SetOnClose([ticket = subPackage] {
        GameStoreUI* store = GameStoreUI::Instance();
        if (!store) return;
        store->didPurchase |= WGSubscriptionManager::IsActive(ticket);
        store->RefreshPackItemDisplays();
      });
  }

  Ticket subPackage = Ticket::Golden;
  Ref<Text> coinsPerDayText, costText;
};
REGISTER(GoldenTicketStoreItem, StoreItem);

static const StoreEntry golden(StoreBlock::Coins, StorePlace::Tickets, "ui/offers/GoldenTicketItem");
static const StoreEntry silver(StoreBlock::Coins, StorePlace::Tickets, "ui/offers/SilverTicketItem");
