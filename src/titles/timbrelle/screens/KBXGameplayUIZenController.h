#pragma once

#include "engine/interface/Text.h"
#include "titles/timbrelle/board/BlockGame.h"

namespace Cubrix {
// The screen of zen: the score, and a word for whoever clears much at once or beats the best.
class KBXGameplayUIZenController : public Component {
 public:
  static void Describe(Members<KBXGameplayUIZenController>& m);

 private:
  void Start() override;
  void Destroyed() override;
  void OnLevelInitialized();
  void OnTurn(const Turn& turn);
  void OnShapesChecked(bool canFit);
  void OnGameOver();
  void Count(Text& label, Tween& running, const std::string& words, int from, int to);
  void Celebrate(Text& banner, const std::string& words);
  void TrackModeComplete(bool outOfMoves);

  Ref<Text> scoreBestLabel, scoreCurrentLabel, multiLineCelebrationText, highScoreCelebrationText;
  Tween tweenerScoreCurrent, tweenerScoreBest, celebrationSeq;
  int shownScore = 0, shownBest = 0;
  bool isGameOverShown = false;
};
}  // namespace Cubrix
