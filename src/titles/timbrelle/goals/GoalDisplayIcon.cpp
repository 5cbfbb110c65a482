/*
 * Shows one goal of the level as a picture with the number left, or a checkmark once nothing is
 * left. MakeAll copies an icon for each goal and Initialize sets it up without motion. From Start
 * on, the icon listens to the game and looks its goal up again by type and colour at each update,
 * keeping no pointer to it. The number last shown tells whether there is anything to animate.
 */
#include "titles/timbrelle/goals/GoalDisplayIcon.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "titles/timbrelle/goals/KBXGoalTooltipPopup.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "titles/timbrelle/play/GridCell.h"

namespace Cubrix {
namespace {
std::string PictureOf(const Goal& goal) {
  switch (goal.goalType) {
    case GoalType::ClearColumns:
      return "timbrelle/goal_column";
    case GoalType::ClearRows:
      return "timbrelle/goal_row";
    case GoalType::ClearJellies:
      return "timbrelle/pearl";
    case GoalType::ClearStones:
      return "timbrelle/stone";
    default:
      // Goals to remove blocks land here and show a block of their colour.
      return GridCell::PictureOf(goal.goalColorValue);
  }
}
}  // namespace

// The first goal with both type and colour wins, so two alike would share their progress on
// screen. The pointer leads into the level's own list and is meant for use at once.
const Goal* GoalDisplayIcon::FindGoal(GoalType type, BlockColorType color) {
  const auto& goals = GamePlay::Instance()->CurrentLevel().goals;
  auto found = std::ranges::find_if(
      goals, [&](const Goal& goal) { return goal.goalType == type && goal.goalColorValue == color; });
  return found == goals.end() ? nullptr : &*found;
}

std::vector<GoalDisplayIcon*> GoalDisplayIcon::MakeAll(GoalDisplayIcon& original) {
  std::vector<GoalDisplayIcon*> icons;
  // The original is a hidden pattern, never an icon of its own; without goals the result is empty.
  original.object->SetActive(false);
  for (const Goal& goal : GamePlay::Instance()->CurrentLevel().goals) {
    icons.push_back(original.object->Instantiate(original.object->Parent(), true)->Get<GoalDisplayIcon>());
    icons.back()->Initialize(goal);
  }
  return icons;
}

void GoalDisplayIcon::Initialize(const Goal& goal) {
  goalType = goal.goalType, goalColor = goal.goalColorValue;
  icon->picture = PictureOf(goal);
  // Left doesn't go below 0, so a goal of 10 with 12 done shows the checkmark, not -2.
  shown = goal.Left();
  label->text = std::to_string(shown);
  label->object->SetActive(shown > 0);
  checkmarkIcon->SetActive(shown == 0);
}

void GoalDisplayIcon::Start() {
  GamePlay::Instance()->onGoalProgressUpdated.Add(this, &GoalDisplayIcon::OnGoalProgressUpdated);
  GamePlay::Instance()->onGameOver.Add(this, &GoalDisplayIcon::OnLevelCleared);
}

void GoalDisplayIcon::OnGoalProgressUpdated() {
  const Goal* goal = FindGoal(goalType, goalColor);
  // Each icon hears of progress on any goal, so one whose number hasn't changed stops here.
  if (!goal || goal->Left() == shown) return;
  shown = goal->Left();
  particles->Play();
  // The label shrinks away first, so that the text changes while it can't be seen.
  Sequence(this).Append(ScaleTo(label, 0, 0.15f)).Call([this] {
    // Read when the shrinking is done, not when it began: if another update came meanwhile, the
    // newer number appears.
    label->text = std::to_string(shown);
    label->object->SetActive(shown > 0);
    checkmarkIcon->SetActive(shown == 0);
    if (shown > 0) return void(ScaleTo(label, 1, 0.15f));
    // Starts from nothing, so that the checkmark grows into view instead of being there at full
    // size.
    checkmarkIcon->transform.SetLocalScale(0);
    ScaleTo(checkmarkIcon, 1, 0.25f).Ease(Ease::BackOut);
  });
}

void GoalDisplayIcon::OnLevelCleared(bool won) {
  // The jump's target is the icon's present position, so it hops on the spot and comes down where
  // it was. A lost game leaves it still.
  if (won) JumpTo(icon, 0.5f, {.to = icon->transform().LocalPosition(), .power = 15, .jumps = 1});
}

void GoalDisplayIcon::OnButtonClicked() { KBXGoalTooltipPopup::Open(*this, goalType, goalColor); }

void GoalDisplayIcon::Describe(Members<GoalDisplayIcon>& m) {
  m.field("icon", &GoalDisplayIcon::icon)
      .field("label", &GoalDisplayIcon::label)
      .field("checkmarkIcon", &GoalDisplayIcon::checkmarkIcon)
      .field("newText", &GoalDisplayIcon::newText)
      .field("button", &GoalDisplayIcon::button)
      .field("particles", &GoalDisplayIcon::particles)
      .handler("OnButtonClicked", &GoalDisplayIcon::OnButtonClicked);
}
REGISTER(GoalDisplayIcon, Component);
}  // namespace Cubrix
