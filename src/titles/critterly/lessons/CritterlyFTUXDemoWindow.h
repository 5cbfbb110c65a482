#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "play/tutorial/WGFTUXManager.h"
#include "titles/critterly/CRVPlayer.h"
#include "ui/Localization.h"
#include "ui/tooltips/SpeechBubble.h"

namespace Critterly {
class CRVLetterTile;
struct TaughtTap;

// A hand leads through the first level, letter by letter. Later a bubble explains what lies in the way, once for each
// kind.
class CritterlyFTUXDemoWindow : public FTUXDemoWindow {
 public:
  static bool HasLesson();  // the first level is still to be taught
  static bool CanShow();    // something on the board is unknown so far
  // The player has tapped a letter, or sent the word. False when another letter is asked for, or none yet.
  static bool Proceed(const SceneObject* target);
  static const SceneObject* Wanted();  // what the hand points at

  static void Describe(Members<CritterlyFTUXDemoWindow>& m);

 private:
  void Enabled() override;
  void ToggleFtux();
  Routine LevelOneSequence();
  Routine TeachWord(const std::vector<TaughtTap>& taps);
  void Ask(const std::string& instruction, const std::string& description, const SceneObject& target);
  Routine Explain(Phrase message, std::vector<CRVLetterTile*> tiles);
  Routine ExplainObstacle(Phrase message, std::vector<CRVLetterTile*> tiles);
  void PointCursor(const SceneObject& target);
  Until Done();
  void OnContinueButtonClicked() { proceed = true; }
  void OnSkipButtonClicked();
  void Finish();

  Ref<SceneObject> words, handCursor, anywhere, skipButton;
  Ref<SpeechBubble> bubble;
  Ref<Text> tutorialText, descriptionText;

  FtuxId currentFtux = FtuxId::None;
  bool proceed = false;
  Ref<const SceneObject> currentTargetTile;
  Ref<const SceneObject> cursorTarget;
  Tween cursorSeq, cursorIdleSeq;
};
}  // namespace Critterly
