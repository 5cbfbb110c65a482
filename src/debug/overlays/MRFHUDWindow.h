#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/interface/Text.h"

// Shows developers a text that is written anew every frame:
//   MRFHUDWindow::SetupHUD("Streak", [] { return std::to_string(streak); });
class MRFHUDWindow : public MonoSingleton<MRFHUDWindow> {
 public:
  static void SetupHUD(const std::string& name, std::function<std::string()> callback);
  void CloseWindow();
  void Copy();

  static void Describe(Members<MRFHUDWindow>& m);

 private:
  void Update() override;

  Ref<SceneObject> window;
  Ref<Text> title, info;
  std::function<std::string()> callback;
};
