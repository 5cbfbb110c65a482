#include "services/requests/WGEmailCollectManager.h"

#include "ui/windows/DuePopup.h"

static const DuePopup collect(PopupTurn::EmailCollect, "WGEmailCollectPopup", &WGEmailCollectManager::CheckAvailable);
