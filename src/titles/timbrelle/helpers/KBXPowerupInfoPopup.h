/*
 * Declares the popup that explains one helper, opened through a static call with the helper's
 * type.
 */
#pragma once

#include "engine/interface/Text.h"
#include "titles/timbrelle/board/BlockGame.h"
#include "ui/windows/WGWindow.h"

namespace Cubrix {
// What a helper does.
class KBXPowerupInfoPopup : public WGWindow {
 public:
  static void Open(PowerUpType type);

  static void Describe(Members<KBXPowerupInfoPopup>& m) {
    m.field("titleText", &KBXPowerupInfoPopup::titleText)
        .field("infoText", &KBXPowerupInfoPopup::infoText)
        .field("pages", &KBXPowerupInfoPopup::pages);
  }

 private:
  Ref<Text> titleText, infoText;
  // Must be in the order of PowerUpType, since Open shows the page whose index equals the type's
  // number.
  std::vector<Ref<SceneObject>> pages;  // a picture for each
};
}  // namespace Cubrix
