#pragma once

#include "events/WGEventHandler.h"

// A live event in which two sides gather crowns, and the one with more of them wins. Its window includes
// ui/events/contests/Versus and adds nothing but its class; the row in the list is the same for all.
class VersusEvent : public WGEventHandler {
 public:
  struct Side {
    std::string name, picture;  // a face or an emblem
    int crowns = 0;
    std::string socialId = {};  // whose photo takes a face's place, if any
  };
  struct Tier {
    int crowns = 0;  // of both sides together, from which on it is paid
    std::vector<EventPrize> prizes;
  };

  virtual Side Mine() const = 0;
  virtual Side Theirs() const = 0;
  virtual std::vector<Tier> GetTiers() const = 0;  // the lowest first

  float GetProgress() const override;  // the player's part of all crowns, with something left to see of both
  std::vector<EventPrize> GetPrizes() const override;
  void LoadEventListItemContent(PrefabsFromFolder& loader) override;

 protected:
  // A server that has lost its state gives a contest's number to one that begins days later. Whatever it says before
  // then pays nothing again.
  bool IsPaid(int noted) const {
    constexpr int day = 86400;
    return noted == 1 || (noted > 0 && Run() - noted < day);  // earlier versions of the game have noted 1
  }

  // From amounts by crowns: {"0": 10, "100": 25}. Crowns that the pears don't list bring none.
  static std::vector<Tier> ReadTiers(const Json& coins, const Json& pears);
};
