#pragma once

#include "economy/purchases/TrackerPurchasePoints.h"
#include "engine/objects/ClassInfo.h"

// By these, those who hear of a purchase know where it comes from.
enum class PurchaseCommands {
  Resumed,  // its record was lost, so it was made anew from the catalogue
  Featured_Offer,
  Store_Purchase
};

// What the player had spent and owned just before.
struct PurchaseUserInfo {
  float totalPurchase = 0;    // in dollars
  Decimal totalCredits = -1;  // -1: nobody has looked yet

  static void Describe(Members<PurchaseUserInfo>& m);
};

// A package that can be bought, and then its purchase, all the way to the goods.
struct PurchaseModel {
  PurchaseModel() = default;
  explicit PurchaseModel(const Json& package);  // of the catalogue

  std::string internalId;
  std::string sku;            // by which the platform's store knows it
  std::string price;          // as that store writes it; empty until it has told
  float salePrice = 0;        // in dollars, as all below
  float targetSalePrice = 0;  // that an offer goes by
  std::string originalPrice;  // before a promotion
  bool isPromoActivated = false;
  bool isSubscription = false;
  TrackerPurchasePoints trackerPurchasePoint = TrackerPurchasePoints::Unknown;
  std::map<std::string, Decimal> rewards;  // as Rewards::RewardPlayer calls them
  std::vector<PurchaseCommands> instructions;
  std::map<std::string, Json> trackingInfo;  // what else analytics get to know
  PurchaseUserInfo prePurchaseUserInfo;

  // What offers, the VIP party and clubs tell of it.
  std::string ltoModifier = "mrf_default", extraInfo, promoType;
  int purchaseScale = -1, defaultPackage = -1;
  bool vipApplied = false, clubsApplied = false;
  Decimal vipAddedCredits;
  int vipLevel = 0, vipContribution = 0, vipFriendsGiftAmount = 0, clubsContribution = 0;

  Decimal Reward(const std::string& kind) const;
  Decimal Credits() const { return Reward("credits"); }
  Decimal Gems() const { return Reward("gems"); }
  Decimal PetsFood() const { return Reward("pets_food"); }
  Decimal PetsPotions() const { return Reward("pets_potions"); }
  Decimal GoldenCurrency() const { return Reward("golden_currency"); }
  void AddReward(const std::string& kind, const Decimal& amount) { rewards[kind] += amount; }

  void AddInstruction(PurchaseCommands instruction);
  void RemoveInstruction(PurchaseCommands instruction) { std::erase(instructions, instruction); }
  bool ContainsInstruction(PurchaseCommands instruction) const;
  void AddTrackingInfo(const std::string& key, Json value) { trackingInfo.try_emplace(key, std::move(value)); }

  std::string LocalPrice() const;
  std::string ToShortString() const;
  static void Describe(Members<PurchaseModel>& m);
};
