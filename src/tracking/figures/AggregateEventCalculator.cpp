/*
 * Keeps a decimal sum as a small JSON text in the device store, and reads it from there anew for
 * each addition, so no copy in memory can fall behind.
 */
#include "tracking/figures/AggregateEventCalculator.h"

#include <stdexcept>

#include "core/records/JsonDictionary.h"
#include "engine/log/Log.h"
#include "engine/storage/Store.h"

void AggregateEventCalculator::Calculate(const Decimal& value, bool autoFlush) {
  try {
    // An overflow is thrown by the addition, before anything is stored, so the old sum is still
    // whole in the handler below.
    Set(Aggregate() + value);
  } catch (const std::overflow_error&) {
    if (autoFlush) return Set(value);
    Log::Error("Won't aggregate " + key + " any longer since it's reached max size. Did you forget to flush?");
  }
}

Decimal AggregateEventCalculator::Aggregate() const {
  Json kept;
  Json::Parse(Store::GetText(key), kept);
  return JsonDictionary(kept).GetDecimal("aggregate");
}

void AggregateEventCalculator::Set(const Decimal& sum) {
  Store::SetText(key, Json::Object({{"name", key}, {"aggregate", sum.ToText()}}).Write());
}
