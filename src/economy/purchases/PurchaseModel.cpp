/*
 * Makes a purchase from a catalogue package, answers questions about its rewards and instructions,
 * and names its fields for storage. The same field names serve for writing the record before a
 * payment and for reading it back after a restart.
 */
#include "economy/purchases/PurchaseModel.h"

#include <algorithm>

#include "economy/Goods.h"
#include "engine/values/Format.h"

// Each known kind of goods that the package has as a key becomes a reward, so the default bundle
// can yield credits and pet food at once. The price text stays empty until UpdateCreditsFromStore
// has put a "regular_price" into the package.
PurchaseModel::PurchaseModel(const Json& package)
    : internalId(package["id"].AsText()),
      price(package["regular_price"].AsText()),
      salePrice(package["sale_price"].AsFloat(1)) {
  for (const Goods& goods : Goods::All())
    if (package.Has(goods.kind)) AddReward(goods.kind, package[goods.kind].AsDecimal());
}

Decimal PurchaseModel::Reward(const std::string& kind) const {
  // Looked up with find, so that asking for a missing kind gives 0 and adds no entry.
  auto reward = rewards.find(kind);
  return reward == rewards.end() ? 0 : reward->second;
}

void PurchaseModel::AddInstruction(PurchaseCommands instruction) {
  // An instruction is held once at most, even if several callers add it.
  if (!ContainsInstruction(instruction)) instructions.push_back(instruction);
}

bool PurchaseModel::ContainsInstruction(PurchaseCommands instruction) const {
  return std::ranges::find(instructions, instruction) != instructions.end();
}

// The platform's own text comes first, as it has the player's currency. Until it is known, a sale
// price of 4.99 shows as "$4.99".
std::string PurchaseModel::LocalPrice() const { return price.empty() ? FormatNumber(salePrice, "$0.00") : price; }

std::string PurchaseModel::ToShortString() const {
  return FormatText("InternalId:{0}, sale_price:{1}, rewards:{2}", internalId, salePrice,
                    Field<decltype(rewards)>::Write(rewards).Write());
}

// Stored as an object within the purchase. PurchasesHandler fills it just before the goods are
// given.
void PurchaseUserInfo::Describe(Members<PurchaseUserInfo>& m) {
  m.field("total_purchase", &PurchaseUserInfo::totalPurchase).field("total_credits", &PurchaseUserInfo::totalCredits);
}

// Purchases that are under way are stored with these names.
void PurchaseModel::Describe(Members<PurchaseModel>& m) {
  using P = PurchaseModel;
  // Renaming one of these would lose that field from a record saved by an earlier run.
  // isPromoActivated is not among them, so it is false again after reading.
  m.field("id", &P::internalId)
      .field("vipApplied", &P::vipApplied)
      .field("vipAddedCredits", &P::vipAddedCredits)
      .field("vipLevel", &P::vipLevel)
      .field("vipContribution", &P::vipContribution)
      .field("vipFriendsGiftAmount", &P::vipFriendsGiftAmount)
      .field("clubsApplied", &P::clubsApplied)
      .field("clubsContribution", &P::clubsContribution)
      .field("price", &P::price)
      .field("sale_price", &P::salePrice)
      .field("targetSalePrice", &P::targetSalePrice)
      .field("trackerPurchasePoint", &P::trackerPurchasePoint)
      .field("ltoModifier", &P::ltoModifier)
      .field("extraInfo", &P::extraInfo)
      .field("purchaseScale", &P::purchaseScale)
      .field("defaultPackage", &P::defaultPackage)
      .field("promoType", &P::promoType)
      .field("isSubscription", &P::isSubscription)
      .field("PurchaseInstructions", &P::instructions)
      .field("_PurchaseTrackingInfo", &P::trackingInfo)
      .field("rewards", &P::rewards)
      .field("PrePurchaseUserInfo", &P::prePurchaseUserInfo)
      .field("Sku", &P::sku)
      .field("originalPrice", &P::originalPrice);
}
