#pragma once

#include "core/app/AppComponent.h"

// Has nothing to start: the consent gate stands in the first scene.
class UserConsentComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
};
