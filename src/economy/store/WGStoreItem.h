#pragma once

#include "economy/store/IStoreUI.h"
#include "economy/store/StoreEntry.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/buttons/PaneNetworkedButton.h"

// A pack with its price: a tap buys it, once there is a connection.
class WGStoreItem : public StoreItem {
 public:
  PurchaseModel purchasePack;
  bool Refresh(IStoreUI& store) override;

  // By how much more coins a dollar brings in this pack than in the smallest one: 0.5 for half as many again.
  static Decimal Bonus(const PurchaseModel& pack);

  static void Describe(Members<WGStoreItem>& m);

 protected:
  void Created() override;

 private:
  bool IsOffered() const;
  void ShowBonus();
  void HandleConnectionClick(bool connected);

  IStoreUI* storeUIView = nullptr;
  Ref<Image> picture;  // of the goods; templates that show a picture of their own leave it out
  Ref<Text> amount, price;
  Ref<Text> bonusAmount;                     // on a tag
  Ref<Text> praise;                          // on a badge, for the most popular pack and the one of the best value
  Ref<PaneNetworkedButton> networkedButton;  // left out: the one beside it
};
