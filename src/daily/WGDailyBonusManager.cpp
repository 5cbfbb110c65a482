/*
 * Registers the daily bonus's popup turn, which needs both an available bonus and a title that
 * supports it.
 */
#include "daily/WGDailyBonusManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/windows/DuePopup.h"

static const DuePopup bonus(PopupTurn::DailyBonus, [](PopupRound&) {
  if (WGDailyBonusManager::CheckAvailable() && App::Title().SupportsDailyLoginRewardPopup())
    WGDailyBonusManager::TryShowDailyBonus();
});
