#pragma once

#include "books/library/LibraryBookDisplay.h"
#include "engine/controls/Button.h"
#include "engine/interface/CanvasGroup.h"
#include "menus/complete/ChapterBookProgressBar.h"

class LevelCompletePopup;

// Where the player stands in the book of levels, on the window after a level, with the library book that its end will
// bring. There it comes out of the bar, grows, and the player chooses the one to play for next.
class ChapterBookLevelCompleteDisplay : public Component {
 public:
  void Display(int currentPlayerLevel, float secondsBeforeDisplay);

  static void Describe(Members<ChapterBookLevelCompleteDisplay>& m);

 private:
  // One of the books to choose from.
  struct Option {
    Ref<Button> button;
    Ref<LibraryBookDisplay> book;
    Ref<Text> collectionProgress;
    static void Describe(Members<Option>& m);
  };

  LevelCompletePopup& Popup() const;
  Routine CelebrateBook();
  void ShowBookOptions();
  void OnBookOptionClicked(size_t index);
  Routine PutBeside(Ref<LibraryBookDisplay> book);
  Tween Fly(const Ref<LibraryBookDisplay>& book, const Ref<SceneObject>& place);
  void ShowFinalScreen(float delay);
  void OpenWayToLibrary(float delay);
  void OnTapToContinue();
  void OpenLibrary();

  Ref<CanvasGroup> thisMainCanvasGroup, tapToContinueCanvasGroup;
  Ref<Text> title, placeName, levelsUntilReward;
  Ref<ChapterBookProgressBar> chapterBookProgressBar;
  Ref<Button> progressBarButton, tapToContinueButton;

  Ref<LibraryBookDisplay> rewardedBook;  // or the one still to be earned
  Ref<SceneObject> besideBar, inTheMiddle;
  Ref<CanvasGroup> celebration;  // dark and light, behind all of the following
  Ref<SceneObject> flight;       // where books are on their way
  Ref<CanvasGroup> largeBookReward, otherBookRewardInfo;
  Ref<Text> rewardedTitle, rewardedNote;
  Ref<Button> libraryButton, continueButton;
  Ref<CanvasGroup> chooseNextBook;
  std::vector<Option> options;
  Books choices;
};
