#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "menus/settings/WGHowToPlayPopup.h"

namespace Cubrix {
// How Timbrelle is played, page by page.
class KBXHowToPlayPopup : public WGHowToPlayPopup {
 public:
  static void OpenFirstPage();  // which is all that a new player needs; lessons tell the rest in its time

  static void Describe(Members<KBXHowToPlayPopup>& m);

 private:
  void Start() override;
  void OpenPage(size_t index);
  void OnBackwardPressed() { OpenPage(currentIndex > 0 ? currentIndex - 1 : 0); }
  void OnForwardPressed();

  std::vector<Ref<SceneObject>> pages;
  Ref<Button> backButton;
  Ref<Text> forwardButtonText;
  size_t currentIndex = 0;
};
}  // namespace Cubrix
