#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "ui/widgets/ExtraProgress.h"

// Where the player stands in the chapter, on the window after a level. At the end of a book it also leads on.
class ChapterBookLevelCompleteDisplay : public Component {
 public:
  void Display(int currentPlayerLevel, float secondsBeforeDisplay);

  static void Describe(Members<ChapterBookLevelCompleteDisplay>& m);

 private:
  void ShowProgress(int finishedLevel);
  void OnTapToContinue();

  Ref<CanvasGroup> thisMainCanvasGroup, tapToContinueCanvasGroup;
  Ref<Text> placeName, levelsUntilReward;
  Ref<ExtraProgress> progress;
  Ref<Button> tapToContinueButton;
};
