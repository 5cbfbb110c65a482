#include "collections/QLRPetsManager.h"

#include "ui/windows/DuePopup.h"

static const DuePopup pets(PopupTurn::Pets, [](PopupRound&) {
  QLRPetsManager* manager = QLRPetsManager::Instance();
  if (!manager || (manager->IsReinstall() && !QLRPetsManager::IsFeatureUnlocked())) return;
  manager->CheckNonAccumulativePetsUnlockCondition();
  manager->CheckTimer();
});
