#pragma once

#include "core/app/AppComponent.h"

// Starts the adverts.
class AdsComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  bool RunInMainThread() const override { return true; }
};
