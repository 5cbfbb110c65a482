#include "core/autopilot/AutopilotGameplay.h"
#include "engine/controls/Selectable.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "titles/foilrush/cards/ScratchCellDisplay.h"
#include "titles/foilrush/money/ScratchcardUIController.h"
#include "titles/foilrush/play/ScratcherGameController.h"

// Plays card after card, now with the finger and now with the button. When the money runs short it turns the bank into
// more, or watches videos for it; the form and the way out it leaves alone.
class FRXAutopilotGameplay : public AutopilotGameplay {
 public:
  int LevelsPlayed() const override { return cards; }
  bool IsExecutable() override { return true; }

  void RunAction() override {
    if (++steps % 2 && Sweep()) return;
    // The first one that can be tapped leads on, whatever is open.
    bool isPoor = ScratchcardUIController::ScratchCash() + ScratchcardUIController::RealCash() <= 0;
    for (const char* name :
         {"CollectButton", "OkButton", "CashOut", isPoor ? "WatchButton" : "CloseButton", "CloseButton",
          "ScratchButton", "PlayButton", "LeftArrow", isPoor ? "FreeCashButton" : "CashOutButton"})
      if (Tap(name)) return;
  }

 private:
  void Created() override {
    ScratcherGameController::collected.Add({this, [this] { cards++; }});
  }

  static bool Tap(const char* name) {
    for (const Eyes::Control& seen : Eyes::Controls()) {
      if (seen.control->object->name != name || !seen.interactable) continue;
      auto point = Eyes::TapPoint(seen.control->object);
      if (!point) continue;
      Hands::Tap(*point);
      return true;
    }
    return false;
  }

  // Over all cells that are still covered.
  static bool Sweep() {
    std::vector<Vec2> points;
    for (ScratchCellDisplay* cell : Objects::All<ScratchCellDisplay>())
      if (auto point = cell->Collected() ? std::nullopt : Eyes::TapPoint(cell->object)) points.push_back(*point);
    if (!points.empty()) Hands::Drag(points);
    return !points.empty();
  }

  int cards = 0, steps = 0;
};
REGISTER(FRXAutopilotGameplay, AutopilotGameplay);
