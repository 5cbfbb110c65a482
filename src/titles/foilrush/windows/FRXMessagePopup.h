#pragma once

#include "engine/interface/Text.h"
#include "ui/windows/WGWindow.h"

// A few words and a button. Whoever says nothing else has it ask for a connection.
class FRXMessagePopup : public WGWindow {
 public:
  void SetupMessage(const std::string& titleText, const std::string& messageText);

  static void Describe(Members<FRXMessagePopup>& m);

 private:
  void Created() override;

  Ref<Text> title, message;
};
