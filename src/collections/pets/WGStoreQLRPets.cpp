/*
 * Fills a small store with packs of food or of potions and plays the gain after a purchase. Open
 * shows the window and Init builds its items for one type, which storeType keeps for the later
 * steps. A tap on an item comes in through PurchaseItemModel, and success comes back through
 * OnPurchaseCompleted, which is heard only while the store is enabled. If a message has to be
 * shown instead, GiveWayTo closes the store and lets the answer open it again.
 */
#include "collections/pets/WGStoreQLRPets.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/purchases/PurchasesHandler.h"
#include "economy/store/WGStoreController.h"
#include "economy/store/WGStoreItem.h"
#include "engine/objects/Templates.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"

namespace {
using StoreType = WGStoreQLRPets::StoreType;

std::vector<PurchaseModel> IfThereArePets(std::vector<PurchaseModel> packs) {
  // A title without pets gets an empty list here, whatever packs were retrieved.
  return App::Title().SupportsPets() ? packs : std::vector<PurchaseModel>();
}
}  // namespace

// The great store has them too.
static const StoreEntry food(StoreBlock::Food, "ui/pets/store/food",
                             [] { return IfThereArePets(WGStoreController::RetrievePetsFoodPurchasePacks()); });
static const StoreEntry potions(StoreBlock::Potions, "ui/pets/store/potions",
                                [] { return IfThereArePets(WGStoreController::RetrievePetsPotionsPurchasePacks()); });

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

  // Without this, a second Init would add its items to those of the first.
  packParentXfm->DestroyChildren();
  auto packs = isFood ? WGStoreController::RetrievePetsFoodPurchasePacks()
                      : WGStoreController::RetrievePetsPotionsPurchasePacks();
  auto ranks = Templates::LoadAll(isFood ? food.path : potions.path);
  // Packs beyond the last template reuse it: three templates and five packs give the templates 0,
  // 1, 2, 2, 2. With no templates the loop must not run, as size() - 1 would wrap around.
  for (size_t i = 0; i < packs.size() && !ranks.empty(); i++) {
    auto* item = ranks[std::min(i, ranks.size() - 1)]->Instantiate(packParentXfm.get())->Get<WGStoreItem>();
    item->object->name = "PackItem_" + (isFood ? packs[i].PetsFood() : packs[i].PetsPotions()).ToText();
    item->purchasePack = packs[i];
    item->Refresh(*this);
  }
}

void WGStoreQLRPets::Enabled() {
  PurchasesHandler::onPurchaseCompleted.Add(this, &WGStoreQLRPets::OnPurchaseCompleted);
}

void WGStoreQLRPets::Disabled() {
  // A purchase that never reported success would otherwise leave the store refusing taps when it
  // is enabled again.
  isBuying = false;
  PurchasesHandler::onPurchaseCompleted.Remove(this, &WGStoreQLRPets::OnPurchaseCompleted);
}

void WGStoreQLRPets::PurchaseItemModel(const PurchaseModel& pack, SceneObject* from) {
  // The first tap sets the flag and goes on; further ones return here until the purchase completes
  // or the store is disabled.
  if (std::exchange(isBuying, true)) return;
  if (from) goods->transform.SetPosition(from->transform.Position());
  WGStoreController::Instance()->Purchase(pack, {this, &WGStoreQLRPets::GiveWayTo});
}

// The player has it by now; the counter only catches up.
void WGStoreQLRPets::OnPurchaseCompleted(const PurchaseModel& purchase) {
  isBuying = false;
  // Only the goods this store is showing count. A purchase that brings none of them ends the wait
  // but plays nothing.
  Decimal gained = storeType == StoreType::FOOD ? purchase.PetsFood() : purchase.PetsPotions();
  if (gained > 0) PlayGain(static_cast<int>(gained));
}

Routine WGStoreQLRPets::PlayGain(int amount) {
  for (int frame = 0; frame < 2; frame++) co_await EndOfFrame{};
  bool isFood = storeType == StoreType::FOOD;
  // The gain is already in the player's number, so the start is reckoned back from it: with 30 now
  // and 10 bought, the counter runs from 20 to 30.
  int now = isFood ? App::Player().Food() : App::Player().Potions();
  (isFood ? foodAnim : potionAnim)->Play(now - amount, now);
}

void WGStoreQLRPets::GiveWayTo(Message message) {
  // The type is copied into the answer because this store is closed below, before the player can
  // choose. The message must bring at least one answer, as the first is given the way back.
  message.answers.front().chosen = [type = storeType] {
    Open(type, true);
    return true;
  };
  WGMessagePopup::Show(std::move(message), true);
  Close();
}

void WGStoreQLRPets::Describe(Members<WGStoreQLRPets>& m) {
  using S = WGStoreQLRPets;
  m.field("bannerText", &S::bannerText)
      .field("packParentXfm", &S::packParentXfm)
      .field("goods", &S::goods)
      .field("foodAnim", &S::foodAnim)
      .field("potionAnim", &S::potionAnim)
      .handler("Close", &S::Close);
}
REGISTER(WGStoreQLRPets, Component);
