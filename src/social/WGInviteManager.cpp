#include "social/WGInviteManager.h"

#include "ui/windows/DuePopup.h"

static const DuePopup invited(PopupTurn::InviteRewards, [](PopupRound&) {
  WGInviteManager::CheckInviteSuccessfull();
  if (WGInviteManager::CanShowFTUX()) WGInviteManager::ShowFTUX();
});

static const DuePopup recommend(PopupTurn::Recommend,
                                [](PopupRound&) { WGInviteManager::ShowRecommendPopupWhenReady(); });
