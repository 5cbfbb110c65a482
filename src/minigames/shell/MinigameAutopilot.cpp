#include "minigames/shell/MinigameAutopilot.h"

#include "core/autopilot/AutopilotManager.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "engine/interface/Canvas.h"
#include "minigames/shell/MinigameScreen.h"

bool MinigameAutopilot::IsExecutable() {
  MinigameScreen* game = MinigameScreen::Instance();
  return game && !game->IsCovered();
}

int MinigameAutopilot::LevelsPlayed() const {
  MinigameScreen* game = MinigameScreen::Instance();
  return game ? game->PuzzlesSolved() : 0;
}

bool MinigameAutopilot::PlaysNow() {
  AutopilotManager* pilot = AutopilotManager::Instance();
  return pilot && !pilot->IsPaused() && IsExecutable();
}

void MinigameAutopilot::Tap(const Component* control) {
  if (auto point = Eyes::TapPoint(control->object)) Hands::Tap(*point);
}

void MinigameAutopilot::Draw(const Component* game, const std::vector<Vec3>& way, int framesEach) {
  std::vector<Vec2> points;
  for (Vec3 point : way) points.push_back(Canvas::CameraOf(game->object)->WorldToScreen(point).xy());
  if (!points.empty()) Hands::Drag(points, framesEach);
}

REGISTER(MinigameAutopilot, AutopilotGameplay);
