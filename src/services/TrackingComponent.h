#pragma once

#include "core/app/AppComponent.h"

// Tells the analytics services when the player comes and goes.
class TrackingComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  static void TrackSession(bool /*sessionEnded*/, bool /*quitButton*/) {}
  bool RunInMainThread() const override { return true; }
};
