#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/shapes/Lines.h"
#include "engine/motion/Tween.h"
#include "play/board/LineWord.h"
#include "play/tutorial/WGFTUXManager.h"

// A hand shows on the wheel how the first two words are spelled; everything else lies in the dark meanwhile.
class QuilloraFTUXDemoWindow : public FTUXDemoWindow {
 public:
  void OnSkipTutorialClick();

  static void Describe(Members<QuilloraFTUXDemoWindow>& m);

 protected:
  void Enabled() override;
  void Disabled() override;
  void LateUpdate() override;
  void SizeChanged() override;

 private:
  void Progress();
  Routine ProgressSoon();
  void OnWordFound();
  void OnLevelComplete();
  void Teach(const LineWord& row);
  void ShowSkipButton();
  void OnDarknessGone();
  void Demonstrate();
  void HideHand();
  void PutBack();
  void Close();

  Ref<Image> handCursor;                       // placed by its finger tip
  Ref<Lines> trail;                            // where it has been
  Ref<SceneObject> boardFrame, wheelFrame;     // behind what is to be seen
  Ref<SceneObject> instruction;                // what to do, in words
  Ref<SceneObject> skipButton, litSkipButton;  // taps go to the first, eyes to its copy above the darkness
  std::vector<SceneObject*> letters;           // in the order in which the hand visits them
  Tween cursor;
  size_t lesson = 0;  // the row that is taught
  Vec2 taughtAt;      // the window's size then
};
