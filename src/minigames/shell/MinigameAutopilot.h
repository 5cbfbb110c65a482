#pragma once

#include "core/autopilot/AutopilotGameplay.h"

// Plays a minigame by itself, for automated runs. Each minigame has its own one beside its screen, which asks the rules
// and taps like anybody:
//   class EchoAutopilot : public MinigameAutopilot {
//     void RunAction() override { Tap(Objects::First<Echo>()->RightBell()); }
//   };
class MinigameAutopilot : public AutopilotGameplay {
 public:
  bool IsExecutable() override;  // as long as nothing covers the game; otherwise buttons are pressed
  int LevelsPlayed() const override;

 protected:
  bool PlaysNow();  // for games that cannot wait until the next action: whether it may steer in this frame
  static void Tap(const Component* control);  // where a finger can reach it
  // A finger's way through points of the world, with so many frames from one to the next.
  static void Draw(const Component* game, const std::vector<Vec3>& way, int framesEach);
};
