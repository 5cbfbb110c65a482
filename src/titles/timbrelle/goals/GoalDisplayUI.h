#pragma once

#include "core/singletons/MonoSingleton.h"
#include "titles/timbrelle/goals/GoalDisplayIcon.h"

namespace Cubrix {
// The level's goals, above its board.
class GoalDisplayUI : public MonoSingleton<GoalDisplayUI> {
 public:
  void OpenTooltip(GoalType type);  // of the first such goal

  static void Describe(Members<GoalDisplayUI>& m) { m.field("goalDisplayIcon", &GoalDisplayUI::goalDisplayIcon); }

 private:
  void Start() override;
  void OnLevelDataInitialized();

  Ref<GoalDisplayIcon> goalDisplayIcon;
  std::vector<Ref<GoalDisplayIcon>> goalDisplayIconList;
};
}  // namespace Cubrix
