#include "core/app/App.h"
#include "phone/HelpshiftPlugin.h"
#include "player/Player.h"
#include "ui/buttons/MyButton.h"

// Opens the help desk. Those whom the staff have had enough of don't see it.
class ButtonOpenHelpShift : public MyButton {
 public:
  void OnButtonClick() override {
    MyButton::OnButtonClick();
    HelpshiftPlugin::ShowFAQs();
  }

 private:
  void Enabled() override {
    MyButton::Enabled();
    if (App::Player().isTroll) object->SetActive(false);
  }
};
REGISTER(ButtonOpenHelpShift, MyButton);
