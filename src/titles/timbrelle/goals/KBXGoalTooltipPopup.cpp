/*
 * Opens a tooltip for one goal and words it from the amount still left. Open hands the icon and
 * the sentence to the window, and Start places the bubble and arrow from that icon, so the icon
 * has to be set before Start runs.
 */
#include "titles/timbrelle/goals/KBXGoalTooltipPopup.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "titles/timbrelle/goals/GoalDisplayIcon.h"
#include "ui/Localization.h"

namespace Cubrix {
void KBXGoalTooltipPopup::Open(const GoalDisplayIcon& icon, GoalType type, BlockColorType color) {
  auto* window = App::Title().ShowPaneMonolith<KBXGoalTooltipPopup>(false);
  const Goal* goal = GoalDisplayIcon::FindGoal(type, color);
  // When no goal matches, a new window is left without an icon, and Start closes it.
  if (!window || !goal) return;
  window->icon = icon.object;
  window->infoText->text = Sentence(*goal);
}

std::string KBXGoalTooltipPopup::Sentence(const Goal& goal) {
  // Indexed by the number behind the goal's color, so the order must follow BlockColorType: value
  // 2 gives "blue".
  static const std::string colorNames[] = {"", "", "blue", "green", "purple", "red", "teal", "yellow"};
  int left = goal.Left();
  // 1 left reads "1 stone", while 0 or 3 left take the "s".
  const char* plural = left == 1 ? "" : "s";
  switch (goal.goalType) {
    case GoalType::None:
      return {};
    case GoalType::ClearColumns:
      return FormatText(Localization::Localize("goal_columns", "Clear {0} vertical line{1}"), left, plural);
    case GoalType::ClearRows:
      return FormatText(Localization::Localize("goal_rows", "Clear {0} horizontal line{1}"), left, plural);
    case GoalType::RemoveBlocks:
      return FormatText(Localization::Localize("goal_blocks", "Clear {0} {1} block{2} by using them to clear lines"),
                        left, colorNames[static_cast<int>(goal.goalColorValue)], plural);
    case GoalType::ClearJellies:
      return FormatText(
          Localization::Localize("goal_dots", "Clear all {0} dot{1} by clearing lines where the dots are"), left,
          plural);
    case GoalType::ClearStones:
      return FormatText(
          Localization::Localize("goal_stones", "Clear all {0} stone{1} by using them twice to clear lines"), left,
          plural);
  }
  return {};
}

void KBXGoalTooltipPopup::Start() {
  if (!icon) return CloseWindow();
  constexpr float gap = 40;
  Rect box = icon->transform.WorldBounds();
  Vec2 below = object->transform.ToLocal({box.Center().x, box.y});
  // The bubble stays centered sideways and only its height follows the icon: with below.y at 300
  // and a bubble 200 high, y is 300 - 40 - 100 = 160. The arrow alone moves sideways to point at
  // the icon.
  bubble->transform.SetLocalPosition({0, below.y - gap - bubble->transform.Size().y / 2});
  arrow->transform.SetAnchoredPosition({below.x, arrow->transform.AnchoredPosition().y});
}

void KBXGoalTooltipPopup::Describe(Members<KBXGoalTooltipPopup>& m) {
  m.field("bubble", &KBXGoalTooltipPopup::bubble)
      .field("arrow", &KBXGoalTooltipPopup::arrow)
      .field("infoText", &KBXGoalTooltipPopup::infoText);
}
REGISTER(KBXGoalTooltipPopup, WGWindow);
}  // namespace Cubrix
