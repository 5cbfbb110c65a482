#pragma once

#include "core/app/AppComponent.h"

// Opens the platform's store at the start, and asks it for its prices.
class PurchasesComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  bool RunInMainThread() const override { return true; }
  void InitializeOnMainThread() override;
};
