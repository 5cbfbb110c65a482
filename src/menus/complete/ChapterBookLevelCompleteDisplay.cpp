#include "menus/complete/ChapterBookLevelCompleteDisplay.h"

#include "audio/WGSoundController.h"
#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryUI.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/values/Format.h"
#include "levels/ChapterBookLogic.h"
#include "levels/ChapterScenery.h"
#include "menus/complete/LevelCompletePopup.h"
#include "ui/Localization.h"

namespace {
void Leave(Ref<CanvasGroup> group, float seconds) {
  group->blocksTaps = false;
  FadeTo(group, 0, seconds).OnComplete(group.get(), [group] { group->object->SetActive(false); });
}

Tween Appear(Ref<CanvasGroup> group, float seconds, float delay = 0) {
  group->object->SetActive(true);
  group->alpha = 0;
  return Reveal(group, seconds, delay);
}
}  // namespace

LevelCompletePopup& ChapterBookLevelCompleteDisplay::Popup() const { return *object->GetAbove<LevelCompletePopup>(); }

void ChapterBookLevelCompleteDisplay::Display(int level, float secondsBeforeDisplay) {
  placeName->text = ChapterScenery::Name(ChapterBookLogic::GetCurrentCumulativeChapter(level - 1));
  int left = ChapterBookLogic::GetLastLevelOfChapter(level) - level + 1;
  levelsUntilReward->object->SetActive(!ChapterBookLogic::ShowChapterComplete(level));
  levelsUntilReward->text =
      FormatText(left == 1 ? Localization::Localize("x_level_until_next_reward", "{0} level until next reward!")
                           : Localization::Localize("x_levels_until_next_reward", "{0} levels until next reward!"),
                 left);
  FadeTo(thisMainCanvasGroup, 1, 0.5f).Delay(secondsBeforeDisplay);
  tapToContinueButton->object->SetActive(false);
  bool hasBooks = App::Title().SupportsLibrary();
  besideBar->SetActive(hasBooks);
  if (!hasBooks) return chapterBookProgressBar->Setup(level);
  progressBarButton->clicked.Replace({this, &ChapterBookLevelCompleteDisplay::OpenLibrary});
  libraryButton->clicked.Replace({this, &ChapterBookLevelCompleteDisplay::OpenLibrary});
  continueButton->clicked.Replace({this, &ChapterBookLevelCompleteDisplay::ShowBookOptions});
  bool bookEnded = ChapterBookLogic::ShowBookComplete(level);
  // This window may come a second time after the same level, when the choice has been made.
  bool hasChosen = TheLibraryLogic::GetCurrentBookUnlockTarget();
  if (!bookEnded || hasChosen) {
    chapterBookProgressBar->Setup(level + bookEnded, bookEnded);
    rewardedBook->Setup(TheLibraryLogic::CurrentBookUnlockTarget());
    if (bookEnded) return ShowFinalScreen(1);
    OpenWayToLibrary(3);
    if ((level - ChapterBookLogic::GetFirstLevelOfBook(level) - 1) % 5 == 0)
      Sequence(this).Interval(5).Append(ShakeRotation(rewardedBook, 0.75f, {.strength = {0, 0, 25}})).Loops(-1);
    return;
  }
  chapterBookProgressBar->Setup(level);
  const BookInfo* earned = TheLibraryLogic::LastGrantedBook();
  besideBar->SetActive(earned);
  if (earned) rewardedBook->Setup(*earned);
  CelebrateBook();
}

// The world goes dark and the book comes out of its place.
Routine ChapterBookLevelCompleteDisplay::CelebrateBook() {
  co_await Seconds(3.5f);
  Popup().FadeLowerUI(0, 0.5f);
  Popup().FadeUpperUI(0, 0.5f);
  Appear(celebration, 0.5f);
  if (!rewardedBook->GetBookInfo()) {
    ShowBookOptions();
    co_return;
  }
  Fly(rewardedBook, inTheMiddle);
  WGSoundController::Play(GeneralClip::LevelComplete);
  const BookInfo& book = *rewardedBook->GetBookInfo();
  rewardedTitle->text = book.Title();
  rewardedNote->text = FormatText(Localization::Localize("x_of_y_books_are_yours", "{0} of {1} books are yours"),
                                  TheLibraryLogic::CountTitles(), BookList::BookInfos().Count());
  Appear(largeBookReward, 0.25f, 0.75f);
  Appear(otherBookRewardInfo, 0.5f, 1.25f);
}

void ChapterBookLevelCompleteDisplay::ShowBookOptions() {
  Leave(largeBookReward, 0.5f);
  Leave(rewardedBook->object->GetOrAdd<CanvasGroup>(), 0.5f);
  // Later books draw anew each time they are asked.
  choices = TheLibraryLogic::GetBookChoices();
  for (size_t i = 0; i < options.size(); i++) {
    Option& option = options[i];
    option.button->object->SetActive(i < choices.size());
    if (i >= choices.size()) continue;
    const BookInfo& book = *choices[i];
    CollectionProgress progress = TheLibraryLogic::GetProgressForCollection(book.collection);
    option.book->Setup(book);
    option.collectionProgress->text =
        FormatText("{0} {1}/{2}", BookInfo::CollectionTitle(book.collection), progress.towardsNext, progress.total);
    option.button->clicked.Replace({this, [this, i] { OnBookOptionClicked(i); }});
  }
  Appear(chooseNextBook, 0.25f, 0.4f);
}

void ChapterBookLevelCompleteDisplay::OnBookOptionClicked(size_t index) {
  for (Option& option : options) option.button->clicked.Clear();
  TheLibraryLogic::ChooseTarget(*choices[index]);
  PutBeside(options[index].book);
}

// The chosen book flies to the new bar, once that has its place.
Routine ChapterBookLevelCompleteDisplay::PutBeside(Ref<LibraryBookDisplay> book) {
  book->object->SetParent(flight.get());
  Leave(chooseNextBook, 0.25f);
  Leave(celebration, 0.5f);
  rewardedBook->object->SetActive(false);
  besideBar->SetActive(true);
  chapterBookProgressBar->Setup(App::Title().PlayerLevel() + 1, true);
  title->text = Localization::Localize("a_new_chapter", "A new chapter");
  placeName->text = ChapterScenery::Name(ChapterBookLogic::GetCurrentCumulativeChapter());
  Popup().FadeUpperUI(1, 0.5f);
  co_await EndOfFrame{};
  Fly(book, besideBar);
  ShowFinalScreen(1);
}

Tween ChapterBookLevelCompleteDisplay::Fly(const Ref<LibraryBookDisplay>& book, const Ref<SceneObject>& place) {
  SceneObject* moving = book->object;
  moving->SetParent(flight.get());
  ScaleTo(moving, place->transform.WorldScale().x / flight->transform.WorldScale().x, 1).Ease(Ease::QuadInOut);
  RotateTo(moving, place->transform.Rotation(), 1).Ease(Ease::QuadInOut);
  return MoveTo(moving, place->transform.Position(), 1).Ease(Ease::QuadInOut);
}

void ChapterBookLevelCompleteDisplay::ShowFinalScreen(float delay) {
  tapToContinueButton->clicked.Replace({this, &ChapterBookLevelCompleteDisplay::OnTapToContinue});
  Popup().MakeRoomForButton(delay - 0.2f);
  Appear(tapToContinueCanvasGroup, 0.5f, delay);
  OpenWayToLibrary(delay + 1.5f);
}

// Whoever taps in a hurry means the next level, until the way there has been seen for a moment. The library opens with
// the first book.
void ChapterBookLevelCompleteDisplay::OpenWayToLibrary(float delay) {
  if (TheLibraryLogic::LifetimeBooksEarned() > 0) Reveal(progressBarButton->object->Get<CanvasGroup>(), 0, delay);
}

void ChapterBookLevelCompleteDisplay::OnTapToContinue() { Popup().HandleWindowClose(true); }

void ChapterBookLevelCompleteDisplay::OpenLibrary() { TheLibraryUI::ShowTheLibrary(); }

void ChapterBookLevelCompleteDisplay::Option::Describe(Members<Option>& m) {
  m.field("button", &Option::button)
      .field("book", &Option::book)
      .field("collectionProgress", &Option::collectionProgress);
}

void ChapterBookLevelCompleteDisplay::Describe(Members<ChapterBookLevelCompleteDisplay>& m) {
  using C = ChapterBookLevelCompleteDisplay;
  m.field("thisMainCanvasGroup", &C::thisMainCanvasGroup)
      .field("title", &C::title)
      .field("placeName", &C::placeName)
      .field("levelsUntilReward", &C::levelsUntilReward)
      .field("chapterBookProgressBar", &C::chapterBookProgressBar)
      .field("progressBarButton", &C::progressBarButton)
      .field("rewardedBook", &C::rewardedBook)
      .field("besideBar", &C::besideBar)
      .field("inTheMiddle", &C::inTheMiddle)
      .field("celebration", &C::celebration)
      .field("flight", &C::flight)
      .field("largeBookReward", &C::largeBookReward)
      .field("otherBookRewardInfo", &C::otherBookRewardInfo)
      .field("rewardedTitle", &C::rewardedTitle)
      .field("rewardedNote", &C::rewardedNote)
      .field("libraryButton", &C::libraryButton)
      .field("continueButton", &C::continueButton)
      .field("chooseNextBook", &C::chooseNextBook)
      .field("options", &C::options)
      .field("tapToContinueButton", &C::tapToContinueButton)
      .field("tapToContinueCanvasGroup", &C::tapToContinueCanvasGroup);
}
REGISTER(ChapterBookLevelCompleteDisplay, Component);
