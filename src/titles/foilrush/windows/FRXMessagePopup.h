#pragma once

#include "engine/interface/Text.h"
#include "ui/windows/WGWindow.h"

// A few words and a button. Left as it is it says that a connection is wanted.
class FRXMessagePopup : public WGWindow {
 public:
  void SetupMessage(const std::string& titleText, const std::string& messageText) {
    title->text = titleText;
    message->text = messageText;
  }

  static void Describe(Members<FRXMessagePopup>& m) {
    m.field("title", &FRXMessagePopup::title).field("message", &FRXMessagePopup::message);
  }

 private:
  Ref<Text> title, message;
};
