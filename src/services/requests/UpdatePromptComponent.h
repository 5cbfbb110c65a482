#pragma once

#include "core/app/App.h"
#include "core/app/AppComponent.h"
#include "player/StorageManager.h"
#include "services/requests/UpdatePrompt.h"

// Asks the player to fetch a newer version, as soon as the game server knows of one.
class UpdatePromptComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  void OnInitialServerUpdate() override { OnServerUpdate(); }
  void OnServerUpdate() override { UpdatePrompt::Init(App::Storage().GetKnobs().GetUpdatePromptConfiguration()); }
};
