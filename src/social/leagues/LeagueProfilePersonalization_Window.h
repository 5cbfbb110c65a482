#pragma once

#include "engine/controls/Button.h"
#include "engine/controls/InputField.h"
#include "engine/interface/Text.h"
#include "ui/lists/Repeated.h"
#include "ui/windows/MRFWindow.h"

// Where the player chooses another face or name.
class LeagueProfilePersonalization_Window : public MRFWindow {
 public:
  void ShowAvatarWindow();
  void ShowNameWindow();

  static void Describe(Members<LeagueProfilePersonalization_Window>& m);

 private:
  void OnAvatarClicked(int avatarId);
  void OnInputUpdated();
  void RollRandomName();
  void ConfirmNameChange();

  Ref<Text> title;
  Ref<SceneObject> changeNameWindow, changeImageWindow;
  Repeated<SceneObject> avatarButtons;
  Ref<InputField> nameChangeInputField;
  Ref<Button> confirmNameButton;
  bool randomName = false;  // nobody has written it
};
