#pragma once

#include "core/app/AppComponent.h"
#include "services/links/DeeplinkDelegate.h"

// Takes in deep links.
class DeeplinkComponent : public AppComponent {
 public:
  DeeplinkComponent(std::string gameName, std::string gameObjectName)
      : AppComponent(std::move(gameName), std::move(gameObjectName)) {
    SceneObject::Create("DeeplinkDelegate")->Add<DeeplinkDelegate>();
  }
  bool RunInMainThread() const override { return true; }
};
