#pragma once

#include "core/app/AppComponent.h"

// Reminds the player of the game.
class LocalNotificationsComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  bool RunInMainThread() const override { return true; }
};
