#include "services/tracking/AverageEventCalculator.h"

#include "engine/storage/Store.h"

float AverageEventCalculator::CalculateCurrent(float value) const {
  Json kept;
  Json::Parse(Store::GetText(key), kept);
  double total = kept["total"].AsInt();
  if (total == std::numeric_limits<int>::max()) total = 1;
  return static_cast<float>((kept["average"].AsDouble() * total + value) / (total + 1));
}
