/*
 * Makes a control pressable for the autopilot and counts its presses by route. Start looks up
 * route, control and camera once; until then CanBePressed refuses for want of a selectable. Press
 * taps the screen, then OnButtonClick raises the count in the AutopilotManager and has the press
 * reported. As the counts are kept there, they outlast the component, and controls with the same
 * route share them.
 */
#include "core/autopilot/AutopilotButton.h"

#include "core/autopilot/AutopilotManager.h"
#include "engine/controls/Button.h"
#include "engine/controls/InputField.h"
#include "engine/controls/Toggle.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "engine/interface/Canvas.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"

void AutopilotButton::Start() {
  route = "/" + object->Path();
  selectable = object->Get<Selectable>();
  Canvas* canvas = Canvas::Above(object);
  camera = canvas ? canvas->GetCamera() : nullptr;
  bool known = object->Get<Button>() || object->Get<Toggle>() || object->Get<InputField>();
  // An exclusion set beforehand stays. Added to it are controls of none of the three kinds and
  // whatever has DebugPanel in its path.
  exclude |= !known || route.find("DebugPanel") != std::string::npos;
}

float AutopilotButton::CameraDepth() const { return camera ? *camera->depth : -1; }
bool AutopilotButton::SkipExecuteClick() const { return object->Get<InputField>(); }

bool AutopilotButton::CanBePressed() const {
  return selectable && !exclude && selectable->IsActiveAndEnabled() && selectable->IsInteractable();
}

bool AutopilotButton::Press(bool hiddenClick) {
  std::optional<Vec2> point = Eyes::TapPoint(object);
  if (!point) return false;
  if (!SkipExecuteClick()) Hands::Tap(*point);
  OnButtonClick(hiddenClick);
  return true;
}

void AutopilotButton::OnButtonClick(bool hiddenClick) {
  if (InputField* field = object->Get<InputField>()) field->SetValue(TEST_TEXT);
  AutopilotManager* manager = AutopilotManager::Instance();
  if (!manager) return;
  // One of the two counts rises: from 2 and 1, a visible click makes 3 and 1, a hidden one 2 and
  // 2.
  manager->UpdateCounter(route, GetCount(false) + !hiddenClick, GetCount(true) + hiddenClick);
  Log::Info("[AUTOPILOT]: OnClick: " + ToText());
  manager->TrackButtonPressed(*this);
}

void AutopilotButton::OnValueChanged(bool value) {
  if (value) OnButtonClick(false);
}

int AutopilotButton::GetCount(bool hidden) const {
  AutopilotManager* manager = AutopilotManager::Instance();
  return manager ? manager->ButtonPressedCount(route, hidden) : 0;
}

std::string AutopilotButton::ToText() const {
  size_t length = Strings::Length(route);
  // A route of 70 characters is cut at 20, one of up to 50 at 0; unchecked, the unsigned
  // subtraction would wrap around.
  return FormatText("Depth:{0} Count:{1} Name:{2} Route:{3}", CameraDepth(), GetCount(false), object->name,
                    Strings::Cut(route, length > 50 ? length - 50 : 0));
}

void AutopilotButton::Describe(Members<AutopilotButton>& m) {
  m.field("exclude", &AutopilotButton::exclude).handler("OnValueChanged", &AutopilotButton::OnValueChanged);
}
REGISTER(AutopilotButton, Component);
