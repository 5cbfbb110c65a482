#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "play/tutorial/WGFTUXManager.h"
#include "titles/critterly/CRVPlayer.h"

namespace Critterly {
class CRVLetterTile;

// A hand leads through the first level, letter by letter. Later a bubble explains what lies in the way, once for each
// kind.
class CritterlyFTUXDemoWindow : public FTUXDemoWindow {
 public:
  static bool HasLesson();  // the first level is still to be taught
  static bool CanShow();    // something on the board is unknown so far
  // The player has tapped a letter, or sent the word. False when another letter is asked for.
  static bool Proceed(const SceneObject* target);
  static const SceneObject* Wanted();  // what the hand points at

  static void Describe(Members<CritterlyFTUXDemoWindow>& m);

 private:
  void Enabled() override;
  void Disabled() override;
  void ToggleFtux();
  Routine LevelOneSequence();
  void Ask(const std::string& instruction, const std::string& description, SceneObject& target, bool isTile);
  Routine Explain(const std::string& message, std::vector<CRVLetterTile*> tiles);
  void ShowSpeechBubble(const std::string& message, const SceneObject& target);
  void PointCursor(const SceneObject& target);
  Until Done();
  void OnContinueButtonClicked() { proceed = true; }
  void OnSkipButtonClicked();
  void Finish();

  Ref<SceneObject> words, handCursor, bubbleObject, bubbleTailBottom, anywhere, skipButton;
  Ref<Text> tutorialText, descriptionText, bubbleLabel;

  FtuxId currentFtux = FtuxId::None;
  bool proceed = false;
  Ref<const SceneObject> currentTargetTile;  // none: any letter will do
  Ref<const SceneObject> cursorTarget;
  Tween cursorSeq, cursorIdleSeq;
};
}  // namespace Critterly
