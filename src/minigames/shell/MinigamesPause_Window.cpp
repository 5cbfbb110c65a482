#include "minigames/shell/MinigamesUIController.h"
#include "minigames/shell/MinigamesWindowManager.h"

// Play waits. Whoever quits from here collects the coins first.
class MinigamesPause_Window : public MinigamesWindow {
 public:
  static void Describe(Members<MinigamesPause_Window>& m) { m.handler("Quit", &MinigamesPause_Window::Quit); }

 private:
  void Quit() {
    MinigamesUIController::ShowGameOver();
    CloseWindow();
  }
};
REGISTER(MinigamesPause_Window, MinigamesWindow);
