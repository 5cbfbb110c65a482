#pragma once

// Leads through a level.
class MainController {
 public:
  static MainController* Instance() { return nullptr; }
  int hintsUsed = 0;
};
