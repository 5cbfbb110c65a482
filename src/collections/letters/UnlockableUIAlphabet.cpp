/*
 * Decides when the lobby button for the letter collection is hidden, when it unlocks, and what a
 * tap then opens.
 */
#include "collections/letters/Alphabet2Manager.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "player/Player.h"
#include "ui/widgets/WGUnlockableUIElement.h"

// The way to the collection, from the lobby. It can be seen before it opens.
class UnlockableUIAlphabet : public WGUnlockableUIElement {
  int UnlockLevel() const override { return App::GetGameEcon().abUnlockLevel; }
  bool FeatureHidden() const override {
    const GameEcon& econ = App::GetGameEcon();
    int level = App::Player().level;
    // A negative level in either setting hides the button for good.
    if (econ.alphButtonDisplayLevel < 0 || econ.abUnlockLevel < 0 || !App::Title().SupportsAlphabet() ||
        !Alphabet2Manager::Instance())
      return true;
    // The lower level decides: with display at 10 and unlock at 15, it appears locked at 10.
    return level < econ.abUnlockLevel && level < econ.alphButtonDisplayLevel;
  }
  void OnClickUnlocked() override { App::Title().ShowPaneMonolith("WGAlphabetCollectionPopup", false); }
};
REGISTER(UnlockableUIAlphabet, WGUnlockableUIElement);
