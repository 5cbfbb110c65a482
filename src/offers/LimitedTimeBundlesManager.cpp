#include "offers/LimitedTimeBundlesManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/windows/DuePopup.h"

// Opens the bundles pane in its popup turn, if the round has offered nothing yet and the manager
// agrees.
static const DuePopup bundles(PopupTurn::Bundles, [](PopupRound& round) {
  if (!round.offered && LimitedTimeBundlesManager::ShouldShowBundlesPopup())
    App::Title().ShowPaneMonolith("LimitedTimeBundlesPopup", false);
});
