#pragma once

#include "core/app/AppComponent.h"
#include "social/accounts/FacebookPlugin.h"

// The social network.
class FacebookComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  bool RunInMainThread() const override { return true; }
  void InitializeOnMainThread() override { FacebookPlugin::Init(); }
};
