#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "ui/lists/Repeated.h"

namespace TheLibrary {
enum class ProgressState { Completed, Current, Future };
}

// One chapter of a book, as a small button.
class TheLibraryBookProgressElement : public Component {
 public:
  void Setup(int chapter, float completeProgress, TheLibrary::ProgressState state, bool interactable,
             Callback<int> clicked);
  void ToggleChapterSelected(bool isOn);  // the others step back

  static void Describe(Members<TheLibraryBookProgressElement>& m);

 private:
  Ref<Button> button;
  Ref<SceneObject> highlight, darkOverlay, checkMark;
  Ref<Text> progress, numeral;
};

// The chapters of a book side by side. Books count from 0 here.
class TheLibraryBookProgressDisplay : public Component {
 public:
  void Setup(int bookIndex, TheLibrary::ProgressState state, Callback<int> onChapterClicked);
  void ToggleChapterSelected(int chapter);

  static void Describe(Members<TheLibraryBookProgressDisplay>& m) {
    m.field("chapters", &TheLibraryBookProgressDisplay::chapters);
  }

 private:
  Repeated<TheLibraryBookProgressElement> chapters;
  int count = 0;
};
