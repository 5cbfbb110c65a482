#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
class GVWForestInfoPopup : public WGWindow {};
REGISTER(GVWForestInfoPopup, WGWindow);

// There is nothing to do here for now, but levels bring acorns.
class GVWNotEnoughAcornsPopup : public WGWindow {
 public:
  static void Describe(Members<GVWNotEnoughAcornsPopup>& m) {
    m.field("playButtonText", &GVWNotEnoughAcornsPopup::playButtonText).handler("Play", &GVWNotEnoughAcornsPopup::Play);
  }

 private:
  void Created() override {
    WGWindow::Created();
    playButtonText->text = FormatText(Localization::Localize("level_#_upper", "LEVEL {0}"), App::Player().level);
  }
  void Play() {
    App::Title().LoadScene(SceneType::Game, false);
    CloseWindow();
  }

  Ref<Text> playButtonText;
};
REGISTER(GVWNotEnoughAcornsPopup, WGWindow);

class GVWNoMoreForestPopup : public GVWNotEnoughAcornsPopup {};
REGISTER(GVWNoMoreForestPopup, GVWNotEnoughAcornsPopup);
}  // namespace Grovewick
