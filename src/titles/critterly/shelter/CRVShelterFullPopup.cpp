#include "core/app/App.h"
#include "core/titles/MetaGameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/purchases/PurchasesHandler.h"
#include "economy/store/WGStoreController.h"
#include "engine/values/Format.h"
#include "titles/critterly/CRVGameEcon.h"
#include "titles/critterly/pets/Critter.h"
#include "titles/critterly/shelter/CRVShelter.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/windows/WGWindow.h"

namespace Critterly {
// No room for two pets that have just come: whoever buys coins gets some on top for a larger barn.
class CRVShelterFullPopup : public WGWindow {
 public:
  static void Describe(Members<CRVShelterFullPopup>& m) {
    using W = CRVShelterFullPopup;
    m.field("pets", &W::pets).field("packageButtons", &W::packageButtons).field("coinAmounts", &W::coinAmounts);
    m.field("packagePrices", &W::packagePrices).field("freeCoinAmount", &W::freeCoinAmount);
    m.field("coinAnimation", &W::coinAnimation);
  }

 private:
  static constexpr size_t shelf[] = {1, 3};  // where the two packages stand in the store

  void Created() override {
    WGWindow::Created();
    const std::vector<PetData> known = CRVShelter::Pets();
    auto pet = known.rbegin();
    for (Ref<Critter>& place : pets) {
      place->object->SetActive(pet != known.rend());
      if (pet != known.rend()) place->Show((pet++)->type);
    }
    PurchasesHandler::onPurchaseCompleted.Add(this, &CRVShelterFullPopup::OnPurchaseCompleted);
    packageButtons[0]->onConnectionClick = {this, &CRVShelterFullPopup::OnBuyLowPackage};
    packageButtons[1]->onConnectionClick = {this, &CRVShelterFullPopup::OnBuyHighPackage};
    freeCoinAmount->text = FormatText("+{0}", CRVGameEcon::shelterFullPurchaseBonus);
  }

  void Enabled() override {
    WGWindow::Enabled();
    packs = WGStoreController::RetrievePurchasePacks();
    for (size_t i = 0; i < 2; i++) {
      packageButtons[i]->object->SetActive(shelf[i] < packs.size());
      if (shelf[i] >= packs.size()) continue;
      const PurchaseModel& pack = packs[shelf[i]];
      coinAmounts[i]->text = FormatNumber(pack.Credits(), App::GetGameEcon().numberFormatInt);
      packagePrices[i]->text = pack.LocalPrice();
    }
  }

  void OnBuyLowPackage(bool connected) { Buy(connected, packs[shelf[0]]); }
  void OnBuyHighPackage(bool connected) { Buy(connected, packs[shelf[1]]); }

  void Buy(bool connected, const PurchaseModel& pack) {
    if (!connected) return GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true));
    bought = pack.internalId;
    WGStoreController::Instance()->Purchase(pack, {this, &CRVShelterFullPopup::OnPurchaseFailed});
  }

  void OnPurchaseCompleted(const PurchaseModel& purchase) {
    if (bought.empty() || purchase.internalId != std::exchange(bought, {})) return;
    CurrencyController::CreditBalance(CRVGameEcon::shelterFullPurchaseBonus, "");
    const Decimal now = CurrencyController::GetBalance();
    coinAnimation->onComplete = {this, &CRVShelterFullPopup::GoOn};
    coinAnimation->Play(now - purchase.Credits() - CRVGameEcon::shelterFullPurchaseBonus, now);
  }
  void OnPurchaseFailed(Message message) { GiveWayTo(WGMessagePopup::Show(std::move(message), true)); }

  void GoOn() {
    App::Title().ShowPaneMonolith("CRVLevelClear", true);
    CloseWindow();
  }

  std::vector<Ref<Critter>> pets;
  std::vector<Ref<PaneNetworkedButton>> packageButtons;  // the cheaper one first
  std::vector<Ref<Text>> coinAmounts, packagePrices;
  Ref<Text> freeCoinAmount;
  Ref<CurrencyCollectAnimationInstantiator> coinAnimation;

  std::vector<PurchaseModel> packs;
  std::string bought;
};
REGISTER(CRVShelterFullPopup, WGWindow);
}  // namespace Critterly
