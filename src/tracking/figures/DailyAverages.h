/*
 * Two averages over days, both built from a stored time stamp that says whether the present 24
 * hours are still running. One takes a single value and ignores others until they are over, while
 * the other adds values up and hands the sum to the average when the next period begins.
 */
#pragma once

#include "core/AverageEventCalculator.h"
#include "tracking/figures/AggregateEventCalculator.h"
#include "tracking/figures/DailyEventComponent.h"

// An average that takes in one value a day.
class DailyAverageCalculator {
 public:
  explicit DailyAverageCalculator(const std::string& name) : day(name), average(name) {}

  void Calculate(float value) {
    if (IsTracked()) return;
    average.Calculate(value);
    day.Reset();
  }
  float Average() const { return average.Average(); }
  bool IsTracked() const { return day.IsTracked(); }

 private:
  DailyEventComponent day;
  AverageEventCalculator average;
};

// The average of what each day has added up to.
class DailyAverageAggregateCalculator {
 public:
  explicit DailyAverageAggregateCalculator(const std::string& name) : day(name), average(name), sum(name) {}

  // The first value after the period closes the old sum: 10 and 20, then 5 a day later, put 30
  // into the average and leave a sum of 5. The average must take the sum before Flush clears it.
  void Calculate(const Decimal& value) {
    if (!day.IsTracked()) {
      average.Calculate(static_cast<float>(sum.Aggregate()));
      sum.Flush();
      day.Reset();
    }
    sum.Calculate(value, false);
  }
  float Average() const { return average.CalculateCurrent(static_cast<float>(sum.Aggregate())); }  // with today

 private:
  DailyEventComponent day;
  AverageEventCalculator average;
  AggregateEventCalculator sum;
};
