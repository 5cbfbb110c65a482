/*
 * Keeps a table from window type to the function that opens the window. PopupAction objects fill
 * it, and a click runs the entry for the button's type before MyButton handles the sound.
 */
#include "ui/buttons/WGConnectionlessPopupButton.h"

#include <map>

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/log/Log.h"

namespace {
// Built on first use, so entries from other files can register in whatever order their static
// objects are made.
std::map<WGConnectionlessType, std::function<void()>>& Actions() {
  static std::map<WGConnectionlessType, std::function<void()>> actions;  // filled while static objects are made
  return actions;
}
}  // namespace

PopupAction::PopupAction(WGConnectionlessType type, std::function<void()> open) {
  // The first entry for a type stays; emplace ignores a second one.
  Actions().emplace(type, std::move(open));
}

static const PopupAction menu(WGConnectionlessType::MENU, [] { App::Title().OpenPauseMenu(); });

void WGConnectionlessPopupButton::OnButtonClick() {
  if (App::Title().IsLoadingScene()) return;  // the window would open over the scene that comes
  auto action = Actions().find(ConnectionlessType);
  if (action != Actions().end())
    action->second();
  else
    Log::Warning("NOT DEFINED");
  MyButton::OnButtonClick();
}

void WGConnectionlessPopupButton::Describe(Members<WGConnectionlessPopupButton>& m) {
  m.field("ConnectionlessType", &WGConnectionlessPopupButton::ConnectionlessType);
}
REGISTER(WGConnectionlessPopupButton, MyButton);
