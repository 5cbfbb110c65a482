#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Sequence.h"

// One field of the bonus wheel, and the light that runs over it.
class BonusGameWheelWedge : public Component {
 public:
  void Init(const std::string& rewardText, const std::string& rewardIcon, const std::string& faceColor, bool best);
  void Flash(Color flashColor, float flashDuration, float startDelay, float endDelay);
  void StopFlash();

  static void Describe(Members<BonusGameWheelWedge>& m);

 private:
  Ref<Text> label;
  Ref<Image> icon, face, wedgeHighlighter;
  Ref<SceneObject> medal;  // behind a prize of gold on gold
  Color colorOnGold;
  Color wedgeColor;  // of the highlighter, when nothing flashes
  Tween flashSeq;
};
