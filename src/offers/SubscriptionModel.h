#pragma once

#include <string>

#include "engine/objects/ClassInfo.h"
#include "engine/values/DateTime.h"

// One ticket, as the game server knows it. Its times are seconds since 1970, UTC.
struct SubscriptionModel {
  std::string internalId;
  std::string packageName;  // the SKU, by which it is known whose record this is
  std::string token;        // the store's proof of payment; for nobody's eyes
  std::string purchaseId;
  double collectedAt = 0;  // 0: never
  double expireAt = 0;
  double startAt = 0;
  bool trial = false;

  void ParseJsonDic(const Json& told);  // what cannot be read keeps its value
  bool IsActive() const;
  bool CanCollect() const;  // once on each day, by UTC

  static void Describe(Members<SubscriptionModel>& m);
};
