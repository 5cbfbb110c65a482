#pragma once

#include "engine/controls/Button.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
// What word chests may hold from now on.
class GVWNewRewardsPopup : public WGWindow {
 public:
  void Show(const std::vector<int>& rewards);
  static void Describe(Members<GVWNewRewardsPopup>& m);

 private:
  void Collect();
  void Finish();

  Ref<SceneObject> tile;  // the pattern
  std::vector<Ref<SceneObject>> tiles;
  Ref<Button> collectButton;
};
}  // namespace Grovewick
