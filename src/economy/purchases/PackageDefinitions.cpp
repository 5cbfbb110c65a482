/*
 * Builds the default catalogue in its constructor, as lists of JSON packages with an id and a
 * price. Ordinary packages hold their amount under the name of their kind, while offers name
 * another package whose credits they give. PackagesManager follows that name when it assembles an
 * offer, and PurchaseModel turns the amounts into rewards.
 */
#include "economy/purchases/PackageDefinitions.h"

#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"

namespace {
// The kind becomes the key of the amount: "id_credits2" ends up with "credits" 72 and "sale_price"
// 2.99. PurchaseModel looks for rewards under just such keys.
Json Package(const char* id, float price, const char* kind, const Json& amount) {
  return Json::Object({{"id", id}, {kind, amount}, {"sale_price", price}});
}

// An offer gives the coins of a dearer pack.
Json Offer(const char* id, float price, const char* pack) {
  // The pack must be an id of the catalogue, or the offer finds no credits. For example,
  // "id_waterfall_2" costs 0.99 and names "id_credits4", which sells 290 credits at 9.99.
  return Json::Object({{"id", id}, {"price", price}, {"sale_price", price}, {"credit_package", pack}});
}

// What these give is reckoned when they are sold.
Json Special(const char* id, float price) { return Json::Object({{"id", id}, {"sale_price", price}}); }
}  // namespace

PackageDefinitions::PackageDefinitions()
    : credits{Package("id_removeAds1", 2.99f, "credits",
                      std::max(10.f, static_cast<float>(App::GetGameEcon().noAdsStarterPackCoinAmount) / 10)),
              Package("id_credits1", 0.99f, "credits", 24),
              Package("id_credits199", 1.99f, "credits", 48),
              Package("id_credits2", 2.99f, "credits", 72),
              Package("id_credits3", 4.99f, "credits", 133),
              Package("id_credits4", 9.99f, "credits", 290),
              Package("id_credits5", 19.99f, "credits", 630),
              Package("id_credits6", 49.99f, "credits", 1700),
              Package("id_credits7", 29.99f, "credits", 940),
              Package("id_credits8", 74.99f, "credits", 2600),
              Package("id_credits9", 99.99f, "credits", 3600),
              Package("id_credits10", 199.99f, "credits", 8000)},
      gems(App::Title().CustomGemCreditPacks().Items()),
      petsFood{Package("id_pets_food1", 4.99f, "pets_food", 16), Package("id_pets_food2", 14.99f, "pets_food", 60),
               Package("id_pets_food3", 24.99f, "pets_food", 125), Package("id_pets_food4", 49.99f, "pets_food", 315)},
      petsPotions{Package("id_pets_potions1", 4.99f, "pets_potions", 3500),
                  Package("id_pets_potions2", 14.99f, "pets_potions", 10550),
                  Package("id_pets_potions3", 24.99f, "pets_potions", 17600),
                  Package("id_pets_potions4", 49.99f, "pets_potions", 35300)},
      bundles{Json::Object({{"id", "id_bundles4"},
                            {"sale_price", 9.99f},
                            {"credits", 1500},
                            {"pur_cap", 10},
                            {"xtra", 40},
                            {"total", "13.99"},
                            {"pets_food", 25},
                            {"UNCOMMON", 3},
                            {"COMMON", 5}})},
      special{Offer("id_waterfall_7", 49.99f, "id_credits8"), Offer("id_waterfall_6", 19.99f, "id_credits7"),
              Offer("id_waterfall_5", 9.99f, "id_credits5"),  Offer("id_waterfall_0", 4.99f, "id_credits4"),
              Offer("id_waterfall_1", 2.99f, "id_credits4"),  Offer("id_waterfall_2", 0.99f, "id_credits4"),
              Offer("id_waterfall_3", 1.99f, "id_credits5"),  Offer("id_waterfall_4", 0.99f, "id_credits5"),
              Offer("id_starter_pack", 4.99f, "id_credits4"), Special("id_piggy_bank_nonbuyer", 0.99f),
              Special("id_piggy_bank_lapse1", 1.99f),         Special("id_piggy_bank_lapse2", 5.99f),
              Special("id_piggy_bank_lapse3", 14.99f),        Special("id_silver_ticket_subscription", 2.99f),
              Special("id_golden_ticket_subscription", 7.99f)} {}
