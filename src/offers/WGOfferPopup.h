#pragma once

#include <optional>

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/purchases/PurchaseModel.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindow.h"

// A window that sells the coins of a dearer pack until its countdown ends.
class WGOfferPopup : public WGWindow {
 public:
  static void Describe(Members<WGOfferPopup>& m);

 protected:
  void Start() override;  // whoever overrides this calls it too

 private:
  virtual std::optional<PurchaseModel> Offer() const = 0;  // none when it has ended
  virtual std::string Words() const = 0;                   // around the coins and the price
  virtual DateTime EndsAt() const = 0;

  void OnClickBuy(bool connected);
  void OnPurchaseCompleted(const PurchaseModel& purchase);
  void OnPurchaseFailed(Message message);

  PurchaseModel pack;
  Ref<Text> description, price, usualPrice;
  Ref<PaneNetworkedButton> buyButton;
  Ref<Countdown> timeLeft;
  Ref<CurrencyCollectAnimationInstantiator> coins;
};
