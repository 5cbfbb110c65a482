#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/buttons/MyButton.h"

// The way back to the lobby.
class ButtonHome : public MyButton {
 public:
  void OnButtonClick() override {
    MyButton::OnButtonClick();
    App::GetBehavior().metaGameBehavior->OnClickHome();
  }
};
REGISTER(ButtonHome, MyButton);
