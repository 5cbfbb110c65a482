#include "menus/complete/ChapterBookProgressBar.h"

#include "core/app/App.h"
#include "engine/motion/Tween.h"
#include "levels/ChapterBookLogic.h"
#include "player/Player.h"

void ChapterBookProgressElement::Setup(int chapter, float completeProgress, bool last, bool isCurrentChapter) {
  fill->target = 1;
  chapterText->text = ChapterBookLogic::Numeral(chapter);
  Show(completeProgress);
  // The last chapter of a book pays with the book.
  bool finished = completeProgress >= 1;
  coinReward->SetActive(!last && (!finished || isCurrentChapter));
  coinRewardGlow->SetActive(isCurrentChapter && finished);
}

void ChapterBookProgressElement::Show(float completeProgress) {
  fill->object->SetActive(completeProgress > 0);
  fill->SetCurrent(completeProgress);
  chapterText->object->SetActive(completeProgress < 1);
  checkMark->SetActive(completeProgress >= 1);
}

void ChapterBookProgressBar::Setup(int playerLevel, bool showIncomplete) {
  using Logic = ChapterBookLogic;
  int finished = (playerLevel < 1 ? App::Player().level : playerLevel) - 1;
  int chapters = Logic::GetChaptersPerBook(finished), current = Logic::GetCurrentChapter(finished);
  auto levels = static_cast<float>(Logic::GetLevelsPerChapter(finished));
  auto done = static_cast<float>(Logic::GetLevelWithinChapter(finished));

  elements.Show(static_cast<size_t>(chapters));
  for (int chapter = 1; chapter <= chapters; chapter++) {
    ChapterBookProgressElement* each = &elements[static_cast<size_t>(chapter - 1)];
    bool isCurrent = chapter == current;
    float fill = chapter < current ? 1 : isCurrent && !showIncomplete ? done / levels : 0;
    each->Setup(chapter, fill, chapter == chapters, isCurrent && !showIncomplete);
    if (!isCurrent || showIncomplete) continue;
    // The bar moves on by the level just played.
    float before = (done - 1) / levels;
    each->Show(before);
    Tween::To(
        each, before, [each](float part) { each->Show(part); }, fill, 0.5f)
        .Delay(0.7f);
  }
}

void ChapterBookProgressElement::Describe(Members<ChapterBookProgressElement>& m) {
  using E = ChapterBookProgressElement;
  m.field("fill", &E::fill)
      .field("chapterText", &E::chapterText)
      .field("checkMark", &E::checkMark)
      .field("coinReward", &E::coinReward)
      .field("coinRewardGlow", &E::coinRewardGlow);
}
REGISTER(ChapterBookProgressElement, Component);
REGISTER(ChapterBookProgressBar, Component);
