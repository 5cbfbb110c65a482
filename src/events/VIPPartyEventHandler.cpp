#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "economy/purchases/PurchaseProxy.h"
#include "engine/values/Format.h"
#include "events/EventRecord.h"
#include "events/GameEventsManager.h"
#include "events/WGEventHandler.h"
#include "player/Player.h"
#include "ui/windows/WGWindow.h"

// Whoever buys something while the party lasts is a guest until it ends, and gets more for each chapter.
class VIPPartyEventHandler : public WGEventHandler {
 public:
  void Init(std::shared_ptr<GameEventV2> event) override {
    WGEventHandler::Init(std::move(event));
    record.BeginRun(*myEvent);
    OnDataUpdated();
  }
  // The server tells other devices. An older answer takes nothing away. What was paid in a run that then died arrives
  // with the next start, before there are any events.
  void OnDataUpdated() override {
    DateTime bought = App::Player().lastPurchase;
    bool boughtHere = bought >= myEvent->timeStart && bought < myEvent->timeEnd;
    if (boughtHere || IsTrue(myEvent->eventData.GetData()["status"]["isVIP"])) record.Set("isVIP", true);
  }
  void OnEventEnded() override { record.Forget(); }

  std::string GetProgressText() const override {
    return IsVip() ? Localization::Localize("vip_privileges_upper", "VIP PRIVILEGES")
                   : Localization::Localize("become_vip_now_upper", "BECOME VIP NOW");
  }
  std::string GetDescription() const override {
    return FormatText(
        IsVip() ? Localization::Localize("vip_party_guest", "You're a VIP! Each chapter earns you {0} more coins.")
                : Localization::Localize(
                      "vip_party_invitation",
                      "Buy anything in the store to become a VIP: each chapter will earn you {0} more coins."),
        Reward());
  }
  std::vector<EventPrize> GetPrizes() const override { return {{EventPrize::Kind::Coins, Reward()}}; }
  std::string GetActionText() const override {
    return IsVip() ? std::string() : Localization::Localize("to_the_store_upper", "TO THE STORE");
  }
  void Act(bool atChapterEnd) override {
    PurchaseProxy::SetPurchasePoint(atChapterEnd ? TrackerPurchasePoints::Chapter_Complete_VIP_Party_UI
                                    : SceneDictator::IsInGameScene() ? TrackerPurchasePoints::Game_VIP_Party_Button
                                                                     : TrackerPurchasePoints::Lobby_VIP_Party_Button);
    atChapterEnd ? App::Title().ShowPaneFlyOut("WGStoreProxy") : App::Title().ShowPaneMonolith("WGStoreProxy", true);
  }

  std::optional<ChapterOffer> GetChapterOffer() const override {
    if (IsOver()) return {};
    return ChapterOffer{EventType(), "VIP Party Bonus", Look().window, Reward(), IsVip()};
  }
  void OnLevelComplete(int) override { Report(); }
  void OnPurchaseCompleted(const PurchaseModel&) override {
    App::Player().Properties().lifetimeVipPartyPurchases++;
    App::Player().Properties().Save();
    record.Set("isVIP", true);
    Report();
    UpdateProgress();
    NotificationCenter::PostNotification(nullptr, "OnChapterCompletePurchase");
  }

 private:
  bool IsVip() const { return record.GetBool("isVIP"); }
  // Paid in coins, whatever else it may be called.
  int Reward() const {
    return EventPrize::ReadFirst(Economy()["reward"]["android"][Bucket()], {EventPrize::Kind::Coins, 25}).amount;
  }
  void Report() const {
    GameEventsManager::Instance()->PutUpdate(
        myEvent->id, Json::Object({{"timestamp", myEvent->serverTimestamp}, {"isVIP", IsVip()}}));
  }

  EventRecord record{"vipPartyData"};
};

class WGVipPartyEventInfoPopup : public WGWindow {};
REGISTER(WGVipPartyEventInfoPopup, WGWindow);

static const EventKind vipParty("VipParty", [] { return std::make_unique<VIPPartyEventHandler>(); },
                                {.emblem = "events/vip_party",
                                 .color = "violet",
                                 .name = Phrase{"vip_party_upper", "VIP PARTY"},
                                 .window = "WGVipPartyEventInfoPopup",
                                 .accessPoint = "vip"});
