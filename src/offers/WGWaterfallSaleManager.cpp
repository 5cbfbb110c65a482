#include "offers/WGWaterfallSaleManager.h"

#include "ui/windows/DuePopup.h"

static const DuePopup sale(PopupTurn::WaterfallSale, [](PopupRound& round) {
  if (!WGWaterfallSaleManager::CanDisplayWaterfallSale()) return;
  WGWaterfallSaleManager::ShowPopup();
  round.offered = true;
});
