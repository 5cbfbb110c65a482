#pragma once

#include "core/app/AppComponent.h"

// Invitations and shared texts.
class ViralComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  bool RunInMainThread() const override { return true; }
};
