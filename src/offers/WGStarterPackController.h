#pragma once

#include <optional>

#include "core/Hook.h"
#include "economy/purchases/PurchaseModel.h"
#include "engine/storage/Stored.h"
#include "engine/values/DateTime.h"

// Its button in a level has come or gone, or stays as it is.
struct StarterPackChecked : Hook<StarterPackChecked> {
  using Hook::Hook;
};

// Coins at half their price, once, for players who have never bought anything. From the moment that they first see the
// offer they have a day for it.
class WGStarterPackController {
 public:
  static bool FeatureRelevant();                         // to this player, now
  static std::optional<PurchaseModel> GetStarterPack();  // none when it is not
  static void Show(TrackerPurchasePoints accessPoint);
  static inline TrackerPurchasePoints accessPoint = TrackerPurchasePoints::Unknown;  // where it was shown last

  static constexpr Stored<bool, EncryptedStore> wasShown{"starterPackPrompted"};  // then it greets nobody any more
  static void SetTimeShown();  // the day begins, unless it has begun already
  static DateTime EndsAt();

  // What it means for the sale that comes after it.
  static bool HasSeenExpiredStarterPack();
  static bool IsInStarterPackDelay();
};
