#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"
#include "titles/timbrelle/board/Level.h"

namespace Cubrix {
// A goal's picture, and how much is left to do.
class GoalDisplayIcon : public Component {
 public:
  void Initialize(const Goal& goal);
  void EnableNewText() { newText->SetActive(true); }
  void EnableButton() { button->interactable = true; }
  void OnButtonClicked();
  GoalType Type() const { return goalType; }

  // For each goal of the level in play one copy, beside the original.
  static std::vector<GoalDisplayIcon*> MakeAll(GoalDisplayIcon& original);
  static const Goal* FindGoal(GoalType type, BlockColorType color);

  static void Describe(Members<GoalDisplayIcon>& m);

 private:
  void Start() override;
  void OnGoalProgressUpdated();
  void OnLevelCleared(bool won);

  Ref<Image> icon;
  Ref<Text> label;
  Ref<SceneObject> checkmarkIcon, newText;
  Ref<Button> button;
  Ref<Particles> particles;
  GoalType goalType = GoalType::None;
  BlockColorType goalColor = BlockColorType::None;
  int shown = 0;
};
}  // namespace Cubrix
