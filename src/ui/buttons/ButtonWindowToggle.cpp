#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/buttons/MyButton.h"
#include "ui/windows/WGWindowManager.h"

// Opens a window, and may close the one that it stands in.
class ButtonWindowToggle : public MyButton {
 public:
  void OnButtonClick() override {
    bool closes = selfWindow && closeSelf;
    WGWindowManager* manager = WGWindowManager::Instance();
    if (toggleWindow == "WGMenuPopup")
      App::Title().OpenPauseMenu();  // titles have menus of their own
    else if (!toggleWindow.empty() && manager)
      manager->ShowPaneMonolith(toggleWindow, closes);
    if (closes) MRFWindow::Close(*selfWindow);
    MyButton::OnButtonClick();
  }

  static void Describe(Members<ButtonWindowToggle>& m) {
    m.field("selfWindow", &ButtonWindowToggle::selfWindow)
        .field("closeSelf", &ButtonWindowToggle::closeSelf)
        .field("toggleWindow", &ButtonWindowToggle::toggleWindow);
  }

 private:
  Ref<SceneObject> selfWindow;
  bool closeSelf = false;
  std::string toggleWindow;  // its class
};
REGISTER(ButtonWindowToggle, MyButton);
