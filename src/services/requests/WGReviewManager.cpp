#include "services/requests/WGReviewManager.h"

#include "ui/windows/DuePopup.h"

static const DuePopup review(PopupTurn::Review, "WGReviewPopup", &WGReviewManager::CheckAvailable);
