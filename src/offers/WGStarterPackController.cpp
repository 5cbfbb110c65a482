#include "offers/WGStarterPackController.h"

#include "economy/GameEcon.h"
#include "player/Player.h"
#include "ui/windows/DuePopup.h"

static const DuePopup offer(PopupTurn::StarterPack, [](PopupRound& round) {
  if (round.inLevel && App::Player().level == App::GetGameEcon().starterPackLevel &&
      WGStarterPackController::FeatureRelevant())
    round.offered = WGStarterPackController::TryShowPopup();
});
