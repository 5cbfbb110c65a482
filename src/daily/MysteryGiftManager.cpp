/*
 * Registers the gift's popup turn, which acts only inside levels.
 */
#include "daily/MysteryGiftManager.h"

#include "ui/windows/DuePopup.h"

static const DuePopup gift(PopupTurn::MysteryGift, [](PopupRound& round) {
  if (round.inLevel) MysteryGiftManager::OnSceneChange();
});
