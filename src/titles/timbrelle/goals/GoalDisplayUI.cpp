/*
 * Keeps the row of goal icons in step with the level: when level data is ready it drops the old
 * copies and makes new ones from a hidden template, and it passes tooltip requests on to a
 * matching icon.
 */
#include "titles/timbrelle/goals/GoalDisplayUI.h"

#include "titles/timbrelle/play/GamePlay.h"

namespace Cubrix {
void GoalDisplayUI::Start() {
  goalDisplayIcon->object->SetActive(false);
  GamePlay::Instance()->onLevelDataInitialized.Add(this, &GoalDisplayUI::OnLevelDataInitialized);
}

void GoalDisplayUI::OnLevelDataInitialized() {
  // The copies have to be destroyed before the list is cleared, since the list is how they are
  // found again.
  for (auto& old : goalDisplayIconList) old->object->Destroy();
  goalDisplayIconList.clear();
  for (GoalDisplayIcon* icon : GoalDisplayIcon::MakeAll(*goalDisplayIcon)) {
    icon->EnableButton();
    goalDisplayIconList.push_back(icon);
  }
}

void GoalDisplayUI::OpenTooltip(GoalType type) {
  auto icon = std::ranges::find_if(goalDisplayIconList, [&](auto& each) { return each->Type() == type; });
  if (icon != goalDisplayIconList.end()) (*icon)->OnButtonClicked();
}

REGISTER(GoalDisplayUI, Component);
}  // namespace Cubrix
