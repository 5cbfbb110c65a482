/*
 * Hides or shows the button that opens the debug panel and tells the developer which of the two
 * happened. The state is one static flag, so the static toggle needs no instance and all switches
 * share it. It is not stored, so each run starts with nothing hidden.
 */
#include "debug/overlays/DebugMessageDisplay.h"
#include "engine/controls/Button.h"
#include "engine/interface/Image.h"

// A switch that hides the way into the debug panel, for pictures and films of the game.
class HideMRFDebug : public Component {
 public:
  void OnClick() {
    if (strikeThrough) strikeThrough->CrossFadeTint(Color{}.WithAlpha(hidden ? 1.f : 0.f), 0.2f);
    ToggleHideButton();
  }

  static void ToggleHideButton() {
    hidden = !hidden;
    // The entry's object stays active; it only turns clear and its button is disabled. Without an
    // entry in the scene the flag still flips and the message still appears.
    if (SceneObject* entry = Objects::WithTag("DebugPanelButton")) {
      if (Graphic* graphic = entry->Get<Graphic>()) graphic->color = graphic->color->WithAlpha(hidden ? 0.f : 1.f);
      if (Button* button = entry->Get<Button>()) button->SetEnabled(!hidden);
    }
    DebugMessageDisplay::DisplayMessage(hidden ? "The Brindlecove debug tab will now be <b>hidden</b>.\n"
                                                 "(You can still double-tap the area to open the debug panel)"
                                               : "The Brindlecove debug tab will be <b>visible</b>",
                                        3);
  }

  static void Describe(Members<HideMRFDebug>& m) {
    m.field("strikeThrough", &HideMRFDebug::strikeThrough).handler("OnClick", &HideMRFDebug::OnClick);
  }

 private:
  void Created() override {
    if (strikeThrough) strikeThrough->CrossFadeTint(Color{}.WithAlpha(0), 0);
  }
  void Enabled() override {
    if (hidden) OnClick();
  }

  Ref<Image> strikeThrough;
  static inline bool hidden = false;
};
REGISTER(HideMRFDebug, Component);
