#include "books/ChapterBookLevelCompleteDisplay.h"

#include "books/ChapterBookLogic.h"
#include "books/ChapterScenery.h"
#include "engine/motion/Fades.h"
#include "engine/values/Format.h"
#include "menus/complete/LevelCompletePopup.h"
#include "ui/Localization.h"

void ChapterBookLevelCompleteDisplay::Display(int level, float secondsBeforeDisplay) {
  ShowProgress(level - 1);

  int left = ChapterBookLogic::GetLastLevelOfChapter(level) - level + 1;
  bool chapterEnded = ChapterBookLogic::ShowChapterComplete(level);
  levelsUntilReward->object->SetActive(!chapterEnded);
  levelsUntilReward->text =
      FormatText(left == 1 ? Localization::Localize("x_level_until_next_reward", "{0} level until next reward!")
                           : Localization::Localize("x_levels_until_next_reward", "{0} levels until next reward!"),
                 left);
  FadeTo(thisMainCanvasGroup, 1, 0.5f).Delay(secondsBeforeDisplay);

  // A book as the reward leaves the chapter's panel without a button.
  bool leadsOn = ChapterBookLogic::PaysWithBook(level);
  tapToContinueButton->object->SetActive(leadsOn);
  if (!leadsOn) return;
  tapToContinueButton->clicked.Add(this, &ChapterBookLevelCompleteDisplay::OnTapToContinue);
  Reveal(tapToContinueCanvasGroup, 0.5f, 1);
}

void ChapterBookLevelCompleteDisplay::ShowProgress(int finished) {
  placeName->text = ChapterScenery::Name(ChapterBookLogic::GetCurrentCumulativeChapter(finished));
  float levels = static_cast<float>(ChapterBookLogic::GetLevelsPerChapter(finished));
  float done = static_cast<float>(ChapterBookLogic::GetLevelWithinChapter(finished));
  progress->target = levels;
  progress->SetCurrent(done - 1);
  // The bar moves on by the level just played.
  Tween::To(
      progress.get(), done - 1, [bar = progress.get()](float part) { bar->SetCurrent(part); }, done, 0.5f)
      .Delay(0.7f);
}

void ChapterBookLevelCompleteDisplay::OnTapToContinue() {
  object->GetAbove<LevelCompletePopup>()->HandleWindowClose(true);
}

void ChapterBookLevelCompleteDisplay::Describe(Members<ChapterBookLevelCompleteDisplay>& m) {
  using C = ChapterBookLevelCompleteDisplay;
  m.field("thisMainCanvasGroup", &C::thisMainCanvasGroup)
      .field("placeName", &C::placeName)
      .field("levelsUntilReward", &C::levelsUntilReward)
      .field("progress", &C::progress)
      .field("tapToContinueButton", &C::tapToContinueButton)
      .field("tapToContinueCanvasGroup", &C::tapToContinueCanvasGroup);
}
REGISTER(ChapterBookLevelCompleteDisplay, Component);
