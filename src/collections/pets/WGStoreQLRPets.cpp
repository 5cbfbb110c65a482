#include "collections/pets/WGStoreQLRPets.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/purchases/PackagesManager.h"
#include "economy/purchases/PurchaseProxy.h"
#include "economy/purchases/PurchasesHandler.h"
#include "menus/WGConnectionlessPopupButton.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/windows/WGMessagePopup.h"

using StoreType = WGStoreQLRPets::StoreType;

namespace {
std::function<bool()> BackTo(StoreType type) {
  return [type] {
    WGStoreQLRPets::Open(type, true);
    return true;
  };
}
}  // namespace

static const PopupAction foodStore(WGConnectionlessType::PETS_FOOD_STORE,
                                   [] { WGStoreQLRPets::Open(StoreType::FOOD); });
static const PopupAction potionsStore(WGConnectionlessType::PETS_POTIONS_STORE,
                                      [] { WGStoreQLRPets::Open(StoreType::POTIONS); });

void WGStoreQLRPets::Open(StoreType type, bool showNext) {
  if (auto* store = App::Title().ShowPaneMonolith<WGStoreQLRPets>(showNext)) store->Init(type);
}

void WGStoreQLRPets::Init(StoreType type) {
  storeType = type;
  bool isFood = type == StoreType::FOOD;
  bannerText->text = isFood ? Localization::Localize("buy_food_upper", "BUY FOOD")
                            : Localization::Localize("buy_potions_upper", "BUY POTIONS");
  foodAnim->object->SetActive(isFood);
  potionAnim->object->SetActive(!isFood);

  auto packs = PackagesManager::GetPackages(isFood ? "pets_food" : "pets_potions");
  for (size_t i = 0; i < packItems.size(); i++) {
    PetPack& item = *packItems[i];
    item.object->SetActive(i < packs.size());
    if (i >= packs.size()) continue;
    item.onClick = {this, [this, &item](bool connected) { OnPackClick(item, connected); }};
    item.Show(PurchaseModel(packs[i]), (isFood ? "pets/store/food" : "pets/store/potions") + std::to_string(i + 1));
  }
}

void WGStoreQLRPets::Enabled() {
  PurchasesHandler::onPurchaseCompleted.Add(this, &WGStoreQLRPets::OnPurchaseCompleted);
  PurchasesHandler::onPurchaseFailure.Add(this, &WGStoreQLRPets::OnPurchaseFailure);
}

void WGStoreQLRPets::Disabled() {
  isBuying = false;
  PurchasesHandler::onPurchaseCompleted.Remove(this, &WGStoreQLRPets::OnPurchaseCompleted);
  PurchasesHandler::onPurchaseFailure.Remove(this, &WGStoreQLRPets::OnPurchaseFailure);
}

// Whatever goes wrong, OK leads back here.
void WGStoreQLRPets::OnPackClick(const PetPack& pack, bool connected) {
  if (isBuying) return;
  goods->transform.SetPosition(pack.object->transform.Position());
  PurchaseModel purchase = pack.Purchase();
  purchase.AddInstruction(PurchaseCommands::Store_Purchase);
  isBuying = connected && PurchaseProxy::Purchase(purchase);
  if (isBuying) return;
  WGMessagePopup::ShowInternetRequired(BackTo(storeType), true);
  Close();
}

// The player has it by now; the counter only catches up.
void WGStoreQLRPets::OnPurchaseCompleted(const PurchaseModel& purchase) {
  isBuying = false;
  Decimal gained = storeType == StoreType::FOOD ? purchase.PetsFood() : purchase.PetsPotions();
  if (gained > 0) PlayGain(static_cast<int>(gained));
}

Routine WGStoreQLRPets::PlayGain(int amount) {
  for (int frame = 0; frame < 2; frame++) co_await EndOfFrame{};
  bool isFood = storeType == StoreType::FOOD;
  int now = isFood ? App::Player().Food() : App::Player().Potions();
  (isFood ? foodAnim : potionAnim)->Play(now - amount, now);
}

void WGStoreQLRPets::OnPurchaseFailure(const PurchaseModel&) {
  WGMessagePopup::Show({.title = Localization::Localize("purchase_failed_upper", "PURCHASE FAILED"),
                        .text = Localization::Localize("purchase_failed_explanation",
                                                       "Something went wrong with your purchase.\n\nPlease try again!"),
                        .answers = {{Localization::Localize("ok_upper", "OK"), BackTo(storeType)}}},
                       true);
  Close();
}

void WGStoreQLRPets::Describe(Members<WGStoreQLRPets>& m) {
  using S = WGStoreQLRPets;
  m.field("bannerText", &S::bannerText)
      .field("packItems", &S::packItems)
      .field("goods", &S::goods)
      .field("foodAnim", &S::foodAnim)
      .field("potionAnim", &S::potionAnim)
      .handler("Close", &S::Close);
}
REGISTER(WGStoreQLRPets, Component);
