#pragma once

#include <functional>
#include <map>
#include <string>

#include "player/Synced.h"

// Coins that the server tells of until there are new ones, each time with a number, such as the season's. They wait
// until they are collected, here or on another of the player's devices.
class AwaitedPrize {
 public:
  explicit AwaitedPrize(const std::string& name)
      : name(name),
        paid(name),
        paidBefore(name + " before"),
        waitingKey(name + "_waiting"),
        heardKey(name + "_heard") {}

  int Last() const;                        // the number that was heard or collected last
  bool Hear(int number, int coins) const;  // false when it isn't new
  bool IsWaiting() const { return !Waiting().empty(); }
  int Amount() const;
  int Collect(const std::function<void(int coins)>& pay) const;  // gives how much it was
  void Forget() const;  // another progress has taken the place of the one that won it

  // Earlier versions kept and told the last number that they had heard, whatever had become of its coins.
  void Begin(int heard, bool hasPaid) const;
  void TakeRecord(int heard, bool onlyMore) const;  // the same from the server's record

 private:
  std::map<int, int> Waiting() const;  // coins by number

  bool IsPaid(int number) const;
  Synced Mark(int number) const;

  std::string name;
  Synced paid;        // the last one
  Synced paidBefore;  // by earlier versions, with all before it
  std::string waitingKey, heardKey;
};
