// The ways to the library: a card in the lobby and a line in the menu.

#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryUI.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "levels/ChapterBookLogic.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/widgets/WGUnlockableUIElement.h"

class UnlockableUILibrary : public WGUnlockableUIElement {
  // Open once the first book of levels is finished.
  bool FeatureLocked() const override { return TheLibraryLogic::LifetimeBooksEarned() < 1; }
  int UnlockLevel() const override { return ChapterBookLogic::GetCumulativeLevelFromBookAndChapter(2, 1, 0); }
  bool FeatureHidden() const override { return !App::Title().SupportsLibrary(); }
  void OnClickUnlocked() override {
    AmplitudePluginHelper::lastFeatureAccessPoint = "library_lobby_library_button";
    TheLibraryUI::ShowTheLibrary();
  }
};
REGISTER(UnlockableUILibrary, WGUnlockableUIElement);
