#pragma once

// Answers found one after the other without a wrong word, and the golden pears they bring in this level.
class WordStreak {
 public:
  static int CurrentStreak() { return 0; }
  static int HighestStreak() { return 0; }
  static int PearsFromStreak() { return 0; }
  static int PearsFromStreakSub() { return 0; }  // a subscription's part
};
