/*
 * Builds the store's page from the registered entries and takes a purchase from the tap to the
 * counters. Start makes the items and fills them through RefreshPackItemDisplays, which runs again
 * when the offer may have changed. The flag canPurchase is the lock: PurchaseItemModel closes it
 * and hands the pack to WGStoreController, which reports back through DisplayPurchaseSuccess or
 * DisplayPurchaseFail. Success opens the lock in OnAnimFinished, failure does so directly. Close
 * passes didPurchase on to GameStoreManager.
 */
#include "economy/store/GameStoreUI.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "economy/Goods.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "economy/purchases/PackagesManager.h"
#include "economy/store/GameStoreManager.h"
#include "economy/store/WGStoreController.h"
#include "economy/store/WGStoreItem.h"
#include "engine/interface/layouts/Layout.h"
#include "engine/motion/Sequence.h"
#include "engine/objects/Templates.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "ui/backkey/DeviceKeypressManager.h"
#include "ui/pages/PageScene.h"
#include "ui/windows/WGMessagePopup.h"

void GameStoreUI::Start() {
  NotificationCenter::AddObserver(this, "OnPurchaseNoAdsPackSuccess");
  buttonBack->clicked.Add(this, &GameStoreUI::Close);
  DeviceKeypressManager::AddBackAction({this, &GameStoreUI::HandleBackButton});
  // The order matters: new items have no pack until the refresh, and scrolling measures the page,
  // so whatever is not on offer must be hidden by then.
  CreatePackItems();
  RefreshPackItemDisplays();
  if (GameStoreManager::storeCategoryFocus) ScrollToCategory(*GameStoreManager::storeCategoryFocus);
}

// Close removes the action as well; this covers a scene that goes without it.
void GameStoreUI::Destroyed() { DeviceKeypressManager::RemoveBackAction({this, &GameStoreUI::HandleBackButton}); }

void GameStoreUI::CreatePackItems() {
  for (const StoreEntry& entry : StoreEntry::All()) {
    if (!entry.packs) {
      if (const SceneObject* item = Templates::Load(entry.path)) MakeItem(entry, *item, 0);
      continue;
    }
    std::vector<SceneObject*> ranks = Templates::LoadAll(entry.path);
    std::vector<PurchaseModel> packs = entry.packs();
    size_t count = packs.size();
    bool first = entry.place == StorePlace::FirstPack;
    // A catalogue is registered twice. Its FirstPack entry makes pack 0 if there is one, its Packs
    // entry makes the rest from 1 on, and both keep the index within the full list.
    for (size_t pack = first ? 0 : 1; pack < (first ? std::min<size_t>(count, 1) : count); pack++) {
      bool isForGood = PackagesManager::IsNonConsumable(packs[pack].internalId);
      // Packs are matched to templates from the end. With 6 templates and 4 packs, pack 1 takes
      // template 3 and pack 3 takes template 5. With 4 templates and 6 packs, packs 1 and 2 take
      // template 0 and pack 5 takes template 3. The sum is compared before count is taken off,
      // because these numbers are unsigned and would wrap below zero.
      MakeItem(entry, *ranks[pack + ranks.size() > count && !isForGood ? pack + ranks.size() - count : 0], pack);
    }
  }
}

void GameStoreUI::MakeItem(const StoreEntry& entry, const SceneObject& item, size_t pack) {
  SceneObject* made = item.Instantiate(GetOrCreateCategory(entry.block).PackageContents());
  // The pointer leads into the list of StoreEntry::All, so that list must not grow while the store
  // exists.
  items.push_back({&entry, pack, made->Get<StoreItem>()});
}

// A block is made when its first item needs it. Entries come sorted by block, so the blocks are
// created in the order of StoreBlock.
GameStoreCategory& GameStoreUI::GetOrCreateCategory(StoreBlock block) {
  Ref<GameStoreCategory>& category = storeCategories[block];
  if (!category) {
    category = Templates::Load("ui/store/Block")->Instantiate(body->Content())->Get<GameStoreCategory>();
    category->Setup(block);
  }
  return *category;
}

void GameStoreUI::RefreshPackItemDisplays() {
  const StoreEntry* entry = nullptr;
  std::vector<PurchaseModel> packs;
  for (Item& each : items) {
    // Items of one entry lie next to each other, so its catalogue is fetched once, when the entry
    // changes. An item remembers only its index: a catalogue must keep the number and order of its
    // packs while the store is open.
    if (std::exchange(entry, each.entry) != each.entry && entry->packs) packs = entry->packs();
    if (auto* pack = dynamic_cast<WGStoreItem*>(each.item.get()); pack && entry->packs)
      pack->purchasePack = packs.at(each.pack);
    each.item->object->SetActive(each.item->Refresh(*this));
  }
  // Comes after the loop, because a block decides by the items that are active now.
  for (auto& [block, category] : storeCategories) category->HideIfEmpty();
  coinsAnimControl->Set(App::Player().Credits());
}

void GameStoreUI::ScrollToCategory(StoreBlock block) {
  auto category = storeCategories.find(block);
  // A block for which no item was made is not in the map, and the page stays where it is.
  if (category == storeCategories.end()) return;
  Layout::RebuildNow(object);
  constexpr float bar = 180;  // which lies over the upper end
  body->SetPosition(body->PositionOf(*category->second->object, bar));
}

// The back button is locked along with buying, so the player does not leave while a purchase is
// under way.
void GameStoreUI::SetCanPurchase(bool can) {
  canPurchase = can;
  buttonBack->interactable = can;
}

void GameStoreUI::PurchaseItemModel(const PurchaseModel& pack, SceneObject* from) {
  if (!canPurchase) return;
  // Locks before the controller is called: without a connection the failure comes back within that
  // call and opens the lock again, which must not be undone afterwards.
  SetCanPurchase(false);
  didPurchase = true;
  if (from) goods->transform.SetPosition(from->transform.Position());
  WGStoreController::Instance()->Purchase(pack);
  StopWaiting();
}

// Where the phone doesn't tell how the payment went nobody is kept waiting.
Routine GameStoreUI::StopWaiting() {
  // If inPurchaseIntent is set after this second the lock opens; otherwise it stays closed until
  // success or failure is reported.
  co_await Seconds{1};
  if (InAppPurchasesManager::inPurchaseIntent) SetCanPurchase(true);
}

// What was bought has been given already; the counters only catch up. The first one that has something to show ends it
// all, since the others come soon after it.
void GameStoreUI::DisplayPurchaseSuccess(const PurchaseModel& purchase) {
  SetCanPurchase(false);  // again, where the phone has told late
  // Handed to the first counter that plays, by an exchange that leaves it empty for those that
  // follow.
  Action finished(this, &GameStoreUI::OnAnimFinished);
  const Player& player = App::Player();
  if (Decimal coins = purchase.Credits(); coins > 0) {
    coinsAnimControl->SetCoinStartPosition(goods->transform.Position());
    coinsAnimControl->onComplete = std::exchange(finished, {});
    // The balance already contains the purchase, so the start is worked out backwards: with 1500
    // coins after a pack of 500 the counter runs from 1000 to 1500.
    coinsAnimControl->Play(player.Credits() - coins, player.Credits());
  }
  bool isBundle = purchase.internalId.find("bundle") != std::string::npos;
  // In a bundle the counters start one after another, at 1.2, 1.8 and 2.4 seconds; otherwise they
  // start after 0.6.
  float delay = isBundle ? 1.2f : 0.6f;
  // Inside this loop goods means a kind of goods and hides the member of that name.
  for (const Goods& goods : Goods::All()) {
    auto known = animControls.find(goods.kind);
    Decimal gained = purchase.Reward(goods.kind), now = goods.balance();
    if (gained <= 0 || known == animControls.end() || !known->second || !known->second->StatView()) continue;
    Ref<CurrencyCollectAnimationInstantiator> counter = known->second;
    counter->onComplete = std::exchange(finished, {});
    // Copies are captured, because the call comes when the locals of this loop are gone.
    Sequence(this).Interval(delay).Call([=] { counter->Play(now - gained, now); });
    if (isBundle) delay += 0.6f;
  }
  // If no counter has taken it, this refreshes the page and opens the lock at once.
  finished();
}

void GameStoreUI::OnAnimFinished() {
  SetCanPurchase(true);
  Vec2 position = body->Position();
  RefreshPackItemDisplays();
  Layout::RebuildNow(object);
  body->SetPosition(position);  // offers may have come or gone above
  // Emptied before it runs, so it can leave another one for the purchase after this.
  std::exchange(onRewardAnimationsComplete, {})();
}

void GameStoreUI::DisplayPurchaseFail(Message message) {
  WGMessagePopup::Show(std::move(message));
  SetCanPurchase(true);
}

void GameStoreUI::ShowConnectionRequired() { WGMessagePopup::ShowInternetRequired(); }

// From windows that sell a life without adverts.
void GameStoreUI::OnPurchaseNoAdsPackSuccess() {
  // Set before the refresh, since WGStoreItem stops offering packs that are bought for good once
  // this flag is true.
  App::Player().SetRemovedAds(true);
  RefreshPackItemDisplays();
  ServerHandler::Instance()->RequestDataFlush();
}

void GameStoreUI::HandleBackButton() {
  if (canPurchase) return Close();
  // Registers itself anew, so that a later press still arrives here once the purchase is over.
  DeviceKeypressManager::AddBackAction({this, &GameStoreUI::HandleBackButton});
}

void GameStoreUI::Close() {
  DeviceKeypressManager::RemoveBackAction({this, &GameStoreUI::HandleBackButton});
  object->Get<PageScene>()->Leave();
  GameStoreManager::HandleStoreClose(didPurchase);
}

void GameStoreUI::Describe(Members<GameStoreUI>& m) {
  using S = GameStoreUI;
  m.field("buttonBack", &S::buttonBack)
      .field("body", &S::body)
      .field("goods", &S::goods)
      .field("coinsAnimControl", &S::coinsAnimControl)
      .field("animControls", &S::animControls)
      .handler("OnPurchaseNoAdsPackSuccess", &S::OnPurchaseNoAdsPackSuccess);
}
REGISTER(GameStoreUI, Component);
