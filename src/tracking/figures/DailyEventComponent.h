#pragma once

#include <string>

// Whether something has been counted in the last 24 hours, also across runs. It begins as if it just had been.
class DailyEventComponent {
 public:
  explicit DailyEventComponent(const std::string& name);
  bool IsTracked() const;
  void Reset();  // it is counted now

 private:
  std::string key;
};
