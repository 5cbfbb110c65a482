#pragma once

#include "economy/purchases/PurchaseModel.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/buttons/PaneNetworkedButton.h"

// Food or potions that can be bought at once. A tap buys them, once there is a connection.
class PetPack : public Component {
 public:
  void Show(const PurchaseModel& pack, const std::string& picture);
  const PurchaseModel& Purchase() const { return purchase; }
  Callback<bool> onClick;  // whether there is a connection

  static void Describe(Members<PetPack>& m);

 private:
  PurchaseModel purchase;
  Ref<Image> thing;
  Ref<Text> amount, price;
};
