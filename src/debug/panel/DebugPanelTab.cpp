#include "debug/panel/DebugPanel.h"
#include "engine/time/Time.h"

// The way into the panel at the upper edge. While it is hidden, a double tap there still opens it.
class DebugPanelTab : public Component, public ClickHandler {
  void OnPointerClick(const PointerEvent&) override {
    constexpr double doubleTap = 0.4;
    bool isSecond = Time::running - lastTap < doubleTap;
    lastTap = Time::running;
    if (object->Get<Button>()->IsActiveAndEnabled() || isSecond) DebugPanel::Instance()->Toggle();
  }

  double lastTap = -1;
};
REGISTER(DebugPanelTab, Component);
