#pragma once

#include <string>

#include "engine/values/Decimal.h"

// A running sum, kept in the device store.
class AggregateEventCalculator {
 public:
  explicit AggregateEventCalculator(const std::string& name) : key("aggregate_event_calculator_" + name) {}

  // A sum that would grow too large begins anew with the value, or else stays as it is.
  void Calculate(const Decimal& value, bool autoFlush);
  void Flush() { Set(0); }
  Decimal Aggregate() const;

 private:
  void Set(const Decimal& sum);

  std::string key;
};
