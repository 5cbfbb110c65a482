/*
 * Starts the lightning on the whole board, which must already exist, and announces it, naming the
 * introductory window only when isFTUX is set.
 */
#include "events/lightning/LightningLevelsUIController.h"

#include "play/board/WordRegion.h"

void LightningLevelsUIController::ShowLightningEffects(LightningHandler& lightning, bool isFTUX) {
  Show(lightning, *WordRegion::Instance()->object);
  Announce(lightning, isFTUX ? "WGLightningLevelsFTUXFlyout" : nullptr, countdown->object,
           Phrase{"lightning_level_toast", "Find all words before the time is up"});
}
REGISTER(LightningLevelsUIController, LightningUIController);
