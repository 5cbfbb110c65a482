#pragma once

#include "core/app/AppComponent.h"

// Asks the player to fetch a newer version.
class UpdatePromptComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
};
