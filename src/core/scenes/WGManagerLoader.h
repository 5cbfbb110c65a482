#pragma once

#include "engine/objects/Component.h"

// Makes the managers of all features, once a run: each scene may bring a loader, and the later ones go at once. The
// managers live until a minigame takes their place; the next scene then makes them anew.
class WGManagerLoader : public Component {
 public:
  void KillYourself();  // with all managers but those tagged "PreserveInMinigames"

  static void Describe(Members<WGManagerLoader>& m);

 private:
  void Created() override;

  std::vector<std::string> managers = {"managers"};  // the folders of their templates
};
