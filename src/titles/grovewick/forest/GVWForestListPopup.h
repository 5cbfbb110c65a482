#pragma once

#include "engine/controls/ScrollView.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
// The path through all forests. It can lead on to the next one.
class GVWForestListPopup : public WGWindow {
 public:
  void UnlockNext(Action whenOpened);  // once the window is there
  static void Describe(Members<GVWForestListPopup>& m);

 private:
  void Created() override;
  void Start() override;
  Routine Begin();
  Routine Unlock();
  float PlaceOf(int forest) const;  // in the list, 0 to 1
  void ShowState(size_t forest);

  Ref<ScrollView> scroll;
  Ref<SceneObject> item;  // the pattern
  std::vector<Ref<SceneObject>> items;
  Action whenOpened;
};
}  // namespace Grovewick
