#include "core/DebugPage.h"
#include "engine/values/Format.h"
#include "titles/foilrush/money/SweepstakesController.h"

// A forced win lays out the open card anew. The service knows nothing of it, and the bank stays as it is.
static const DebugPage foilrushPage("Foilrush", [](DebugEntries& entries) {
  entries.Open({"General", "Resets", "Player", "DateTime", "Store", "Ads", "UIs"});
  entries.Group("Game", 11).Press("Get Scratch Cash ($0.10)", [] { SweepstakesController::Instance()->PerformHack(); });
  for (int cents : {1, 100, 500})
    entries.Press(FormatText("Force Win: ${0:F2}", cents / 100.),
                  [cents] { SweepstakesController::Instance()->RedeemHack(Decimal(cents) / 100); });
});
