#pragma once

#include <vector>

#include "engine/values/Decimal.h"
#include "engine/values/Json.h"

// The clubs' prices.
class LeaguesEconomy {
 public:
  static inline Decimal multiplierCostScale = 100;
  static inline std::vector<Decimal> multiplierOptions = {Decimal(0.1), Decimal(0.2), Decimal(0.5), 1};

  // A list with a step of 0 or less is refused.
  static void UpdateMultiplierOptions(const Json& steps) {
    std::vector<Decimal> options;
    for (const Json& step : steps.Items())
      if (Decimal option; Decimal::Parse(step.ToText(), option) && option > 0)
        options.push_back(option);
      else
        return;
    if (!options.empty()) multiplierOptions = std::move(options);
  }
};
