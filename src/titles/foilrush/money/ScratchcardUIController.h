#pragma once

#include "titles/foilrush/money/SweepstakesController.h"

// What screens need of the money: amounts in dollars, and the rewards.
struct ScratchcardUIController {
  static Decimal ScratchCash() { return SweepstakesController::Instance()->Glintwells() / 100; }
  static Decimal RealCash() { return SweepstakesController::Instance()->BankCash(); }
  static std::string Write(const Decimal& dollars);  // "$1.05"

  static int RateReward() { return SweepstakesController::Instance()->RateReward(); }  // in cents
  static void GrantRateReward() { SweepstakesController::Instance()->RateRewardMethod(); }
  static void VideoSuccessfullyWatched(Callback<bool> granted) {
    SweepstakesController::Instance()->VideoWatched(std::move(granted));
  }
};
