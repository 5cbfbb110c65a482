#include "social/invitations/WGInviteManager.h"

#include "engine/storage/Store.h"
#include "ui/windows/DuePopup.h"

static const DuePopup invited(PopupTurn::InviteRewards, [](PopupRound&) {
  WGInviteManager::CheckInviteSuccessfull();
  if (WGInviteManager::CanShowFTUX()) WGInviteManager::ShowFTUX();
});

static const DuePopup recommend(PopupTurn::Recommend,
                                [](PopupRound&) { WGInviteManager::ShowRecommendPopupWhenReady(); });

// Kept until the game server hears of it.
void WGInviteManager::SafeSaveAndSend(const std::string& code) {
  Store::SetText("wfi_amb_code", code);
  Store::SetInt("wfi_checkedInstall", 1);
}
