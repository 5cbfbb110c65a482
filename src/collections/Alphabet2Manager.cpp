#include "collections/Alphabet2Manager.h"

#include "core/scenes/SceneDictator.h"
#include "ui/windows/DuePopup.h"

static const DuePopup fullBox(PopupTurn::AlphabetBox, "WGAlphabetCollectionBoxPopup", [] {
  return SceneDictator::IsInGameScene() && Alphabet2Manager::IsAvailable() && Alphabet2Manager::CanAddGameplayTile() &&
         Alphabet2Manager::IsCollectionBoxFull();
});
