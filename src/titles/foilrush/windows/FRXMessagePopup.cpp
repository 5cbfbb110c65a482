#include "titles/foilrush/windows/FRXMessagePopup.h"

#include "ui/Localization.h"

void FRXMessagePopup::SetupMessage(const std::string& titleText, const std::string& messageText) {
  title->text = titleText;
  message->text = messageText;
}

void FRXMessagePopup::Created() {
  WGWindow::Created();
  if (message->text->empty())
    SetupMessage(
        Localization::Localize("frx_offline", "Offline"),
        Localization::Localize("frx_connection_wanted",
                               "There's no connection. Your money is at the bank, so please go online and try again."));
}

void FRXMessagePopup::Describe(Members<FRXMessagePopup>& m) {
  m.field("title", &FRXMessagePopup::title).field("message", &FRXMessagePopup::message);
}
REGISTER(FRXMessagePopup, WGWindow);
