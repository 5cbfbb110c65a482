// The ways to the library: a card in the lobby and a line in the menu.

#include "books/ChapterBookLogic.h"
#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryUI.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "menus/unlocks/WGUnlockableUIElement.h"
#include "services/tracking/AmplitudePluginHelper.h"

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
