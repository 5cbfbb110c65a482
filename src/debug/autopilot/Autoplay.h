#pragma once

#include "engine/objects/Ref.h"
#include "engine/values/Decimal.h"

class AutopilotManager;

// Lets the running game play itself for so many levels, from the lobby on, and keeps the books.
class Autoplay : public Tracked {
 public:
  explicit Autoplay(int levels);
  ~Autoplay() override;

  bool IsDone();  // to be asked after every frame; also true when it got stuck

  // What went wrong, or nothing: it got stuck, an error was logged, or coins have been lost or made.
  std::string Complaint() const;
  std::string Summary() const;  // levels, coins and pears; what is stored is read from the store

  void FinishReports() const;  // waits until the last ones have left

  static int Run();  // the whole program, as the options say; ends with one line

 private:
  struct Account {
    Decimal begin, credited, debited;

    void Add(const Decimal& amount) { (amount < 0 ? debited : credited) += amount < 0 ? -amount : amount; }
    Decimal Expected() const { return begin + credited - debited; }
    std::string ToText(const char* name, const char* key) const;
  };

  Ref<AutopilotManager> pilot;
  int first = 0, levels, passed = 0, frames = 0;
  Account coins, pears;
  int errors;
  double since;  // the last level was passed
  std::string stuck;
};
