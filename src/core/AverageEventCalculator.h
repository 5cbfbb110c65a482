#pragma once

#include <string>

// A running average of something that happens now and then, kept in the device store.
class AverageEventCalculator {
 public:
  explicit AverageEventCalculator(const std::string& name) : key("average_event_calculator_" + name) {}

  void Calculate(float value);
  float CalculateCurrent(float value) const;  // with this one, which is not kept
  float Average() const;

 private:
  std::string key;
};
