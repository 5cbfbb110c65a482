#include "engine/app/Application.h"
#include "engine/input/Pointer.h"
#include "engine/time/Time.h"
#include "menus/complete/WGLevelClearPopup.h"
#include "play/board/WordRegion.h"
#include "ui/windows/WGWindowManager.h"

// Who cannot wait touches the screen after the last word: all that is left to see then passes four times as fast, until
// there is something to tap.
class Hurry : public Component {
 private:
  void Created() override { Application::paused.Add(this, &Hurry::SlowDown); }
  void Disabled() override { SlowDown(true); }
  void Update() override {
    if (hurried && AsksPlayer()) SlowDown(true);
    if (hurried || !Pointer::WasPressed() || !IsLevelOver() || AsksPlayer()) return;
    hurried = true;
    Time::scale = 4;
  }
  void SlowDown(bool) {
    if (std::exchange(hurried, false)) Time::scale = 1;
  }

  static bool IsLevelOver() {
    WordRegion* board = WordRegion::Instance();
    return board && board->GetHiddenWords().empty() && !board->GetCompletedWords().empty();
  }
  static bool AsksPlayer() {
    auto* windows = WGWindowManager::Instance();
    if (!windows || windows->GetActiveAndQueuedWindowCount() == 0) return false;
    auto* panel = Objects::First<WGLevelClearPopup>();  // any other window has something to collect or to choose
    return !panel || panel->MayContinue();
  }

  bool hurried = false;
};
REGISTER(Hurry, Component);
