#pragma once

#include "core/app/AppComponent.h"
#include "phone/InstalledAppsPlugin.h"

// Invitations and shared texts.
class ViralComponent : public AppComponent {
 public:
  using AppComponent::AppComponent;
  bool RunInMainThread() const override { return true; }
  // With the server's first answer there is a connection; as long as the list is missing, each later one is a new try.
  void OnInitialServerUpdate() override { FetchGames(); }
  void OnServerUpdate() override { FetchGames(); }

 private:
  static void FetchGames() {
    if (InstalledAppsPlugin* games = InstalledAppsPlugin::Instance()) games->Fetch();
  }
};
