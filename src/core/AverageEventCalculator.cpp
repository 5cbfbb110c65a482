/*
 * Keeps an average and its count as JSON under one key, reading them anew for each call; only
 * Calculate writes them back.
 */
#include "core/AverageEventCalculator.h"

#include <limits>

#include "engine/storage/Store.h"

namespace {
struct Kept {
  float average;
  int total;  // values that it covers

  explicit Kept(const std::string& key) {
    Json json;
    Json::Parse(Store::GetText(key), json);
    average = json["average"].AsFloat();
    total = json["total"].AsInt();
    // One more than this would overflow when Calculate adds to the count.
    if (total == std::numeric_limits<int>::max()) total = 1;  // the average stays, but weighs as one value
  }
  // An average of 4 over 3 values and a new 8 give (4 * 3 + 8) / 4 = 5.
  float With(float value) const { return static_cast<float>((double{average} * total + value) / (total + 1.0)); }
};
}  // namespace

void AverageEventCalculator::Calculate(float value) {
  Kept kept(key);
  Store::SetText(key, Json::Object({{"name", key}, {"average", kept.With(value)}, {"total", kept.total + 1}}).Write());
}

float AverageEventCalculator::CalculateCurrent(float value) const { return Kept(key).With(value); }
float AverageEventCalculator::Average() const { return Kept(key).average; }
