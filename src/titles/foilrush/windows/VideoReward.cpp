#include "titles/foilrush/windows/VideoReward.h"

#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "titles/foilrush/money/ScratchcardUIController.h"
#include "titles/foilrush/windows/FRXGotScratchCashPopup.h"

int VideoReward::Needed() { return std::max(1, App::GetGameEcon().frxVideosPerShimmerbucks); }
bool VideoReward::IsDue() { return watched >= Needed(); }

void VideoReward::Claim(Callback<bool> granted) {
  ScratchcardUIController::VideoSuccessfullyWatched([granted](bool good) {
    if (good && IsDue()) {  // several may have asked
      watched = 0;
      if (auto* announcement = App::Title().ShowPaneMonolith<FRXGotScratchCashPopup>(false))
        announcement->SetScratchCashAmount(1, true);
    }
    granted(good);
  });
}

void VideoReward::ClaimIfDue() {
  if (IsDue()) Claim({});
}
