#pragma once

#include "engine/interface/Text.h"
#include "titles/timbrelle/board/Level.h"
#include "ui/windows/WGWindow.h"

namespace Cubrix {
class GoalDisplayIcon;

// One sentence about what a goal still asks for, below its picture.
class KBXGoalTooltipPopup : public WGWindow {
 public:
  static void Open(const GoalDisplayIcon& icon, GoalType type, BlockColorType color);
  static std::string Sentence(const Goal& goal);

  static void Describe(Members<KBXGoalTooltipPopup>& m);

 private:
  void Start() override;

  Ref<SceneObject> bubble, arrow, icon;
  Ref<Text> infoText;
};
}  // namespace Cubrix
