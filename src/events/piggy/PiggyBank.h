#pragma once

#include <algorithm>

#include "economy/purchases/PurchaseModel.h"
#include "engine/values/DateTime.h"

// The player's piggy bank: golden pears go in, and once it is full it can be bought for a while. All of it is kept on
// the device, because the platform's store may report a purchase before there are any live events.
struct PiggyBank {
  enum Buyer { Never, Cheap, Middling, Dear };  // by the price of the last purchase
  enum Stage { Low, Mid, High };                // by the player's level

  int gained = 0;
  int pending = 0;                 // won, but the player has not seen them drop in
  int target = 0;                  // fills it
  DateTime end = DateTime::Max();  // of the sale
  std::string packageID;
  Decimal coins;  // these and the pears are what it brings
  int pears = 0;
  int usualCents = 0;       // the usual price, in dollars
  int discount = 0;         // in percent
  std::string packageName;  // for analytics
  bool isTriggered = false;

  static PiggyBank Current();  // where there is none, it isn't triggered
  static PiggyBank New(Buyer buyer, Stage stage);
  void Save() const;
  bool IsFull() const { return isTriggered && gained >= target; }
  int Shown() const { return std::min(gained + pending, target); }              // all that was won for it
  bool Fills() const { return isTriggered && !IsFull() && Shown() == target; }  // once the waiting ones drop in
  PurchaseModel Package() const;

  static void Remove();
  static DateTime NextStart();  // no new one begins before
  static void SetNextStart(const DateTime& time);

  static void Describe(Members<PiggyBank>& m);
};
