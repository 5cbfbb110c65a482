#pragma once

#include "core/app/AppComponent.h"

// Tells the analytics services when the player comes and goes.
class TrackingComponent : public AppComponent {
 public:
  enum class AppPauseIntent {
    None,
    HelpShift,
    Transaction,
    Ads,
    Facebook,
    SmsInviter,
    Ratings,
    Share,
    Incentive,
    Twitter,
    ChallengeFriend
  };

  using AppComponent::AppComponent;
  static void TrackSession(bool /*sessionEnded*/, bool /*quitButton*/) {}
  static AppPauseIntent LastIntent() { return AppPauseIntent::None; }  // why the player last left the game
  bool RunInMainThread() const override { return true; }
};
