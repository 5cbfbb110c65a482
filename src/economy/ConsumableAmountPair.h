#pragma once

#include "engine/values/Decimal.h"
#include "player/SerializableKeyValuePair.h"

// So much of a currency or item.
struct ConsumableAmountPair : SerializableKeyValuePair<std::string, Decimal> {
  int scale = 1;  // a factor that goes with the amount
};
