#pragma once

#include "core/app/AppComponent.h"
#include "phone/LocalNotificationsPlugin.h"

// Makes reminders possible.
class LocalNotificationsComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  bool RunInMainThread() const override { return true; }
  void InitializeOnMainThread() override { LocalNotificationsPlugin::Initialize(gameName); }
};
