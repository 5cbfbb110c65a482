#pragma once

#include "engine/interface/Text.h"
#include "ui/lists/Repeated.h"
#include "ui/widgets/ExtraProgress.h"

// One chapter of the bar: its number until it is finished, and the coins that wait at its end.
class ChapterBookProgressElement : public Component {
 public:
  void Setup(int chapter, float completeProgress, bool lastChapterInBook, bool isCurrentChapter);
  void Show(float completeProgress);

  static void Describe(Members<ChapterBookProgressElement>& m);

 private:
  Ref<ExtraProgress> fill;
  Ref<Text> chapterText;
  Ref<SceneObject> checkMark, coinReward, coinRewardGlow;
};

// The chapters of a book of levels, side by side.
class ChapterBookProgressBar : public Component {
 public:
  // For the book of the level before this one, which has just been finished. `showIncomplete`: as before its first
  // level.
  void Setup(int playerLevel = -1, bool showIncomplete = false);

  static void Describe(Members<ChapterBookProgressBar>& m) { m.field("chapters", &ChapterBookProgressBar::elements); }

 private:
  Repeated<ChapterBookProgressElement> elements;
};
