#include "titles/askerlane/QZAPackageDefinitions.h"

#include <algorithm>

#include "economy/GameEcon.h"

namespace {
Json Pack(const char* id, const char* kind, const Json& amount, float price) {
  return Json::Object({{"id", id}, {kind, amount}, {"sale_price", price}});
}
Json Offer(const char* id, float price, const char* pack) {
  return Json::Object({{"id", id}, {"price", price}, {"sale_price", price}, {"credit_package", pack}});
}
Json Special(const char* id, float price) { return Json::Object({{"id", id}, {"sale_price", price}}); }
Json Ticket(const char* id, float price, float initial) {
  return Json::Object({{"id", id}, {"sale_price", price}, {"initial", initial}});
}
}  // namespace

QZAPackageDefinitions::QZAPackageDefinitions()
    : credits{Pack("id_credits1", "credits", 28, 0.99f),   Pack("id_credits2", "credits", 90, 2.99f),
              Pack("id_credits3", "credits", 150, 4.99f),  Pack("id_credits4", "credits", 310, 9.99f),
              Pack("id_credits5", "credits", 630, 19.99f), Pack("id_credits6", "credits", 1600, 49.99f)},
      gems{Pack("id_removeAds1", "gems",
                std::max(10.f, static_cast<float>(App::GetGameEcon().noAdsStarterPackCoinAmount) / 10), 2.99f),
           Pack("id_gems1", "gems", 120, 0.99f),
           Pack("id_gems2", "gems", 360, 2.99f),
           Pack("id_gems3", "gems", 665, 4.99f),
           Pack("id_gems4", "gems", 1450, 9.99f),
           Pack("id_gems5", "gems", 3150, 19.99f),
           Pack("id_gems6", "gems", 8500, 49.99f)},
      special{Offer("id_waterfall_7", 49.99f, "id_credits8"),
              Offer("id_waterfall_6", 19.99f, "id_credits7"),
              Offer("id_waterfall_5", 9.99f, "id_credits5"),
              Offer("id_waterfall_0", 4.99f, "id_credits4"),
              Offer("id_waterfall_1", 2.99f, "id_credits4"),
              Offer("id_waterfall_2", 0.99f, "id_credits4"),
              Offer("id_waterfall_3", 1.99f, "id_credits5"),
              Offer("id_waterfall_4", 0.99f, "id_credits5"),
              Offer("id_starter_pack", 4.99f, "id_credits4"),
              Special("id_piggy_bank_nonbuyer", 0.99f),
              Special("id_piggy_bank_lapse1", 1.99f),
              Special("id_piggy_bank_lapse2", 5.99f),
              Special("id_piggy_bank_lapse3", 14.99f),
              Ticket("id_silver_ticket_subscription", 3.99f, 0),
              Ticket("id_golden_ticket_subscription", 16.99f, 0.99f)} {}
