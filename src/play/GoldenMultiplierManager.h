#pragma once

// Multiplies all golden pears.
class GoldenMultiplierManager {
 public:
  static bool IsAvailable() { return false; }
};
