#pragma once

#include "core/app/AppComponent.h"
#include "services/adverts/AdSegmentation.h"
#include "services/adverts/AdsManager.h"

// The rules for adverts are there before anybody asks for one.
class AdsComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  bool RunInMainThread() const override { return true; }
  void InitializeOnMainThread() override { AdsManager::Instance(); }
  void OnApplicationPause(bool paused) override {
    if (!paused) AdSegmentation::ConsumeAdjustData();
  }
};
