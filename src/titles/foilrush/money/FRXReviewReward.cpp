/*
 * Ties the reward for a rating to this title's money. Owe asks for the grant and notes that the
 * player has yet to be told; a later Pay tells it.
 */
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "services/requests/ReviewReward.h"
#include "titles/foilrush/money/ScratchcardUIController.h"
#include "titles/foilrush/windows/FRXGotScratchCashPopup.h"

// Here a rating brings scratch cash, which the service grants.
class FRXReviewReward : public ReviewReward {
  std::string Amount() const override {
    return ScratchcardUIController::Write(Decimal(ScratchcardUIController::RateReward()) / 100);
  }
  void Owe() override {
    ScratchcardUIController::GrantRateReward();
    unannounced = true;
  }
  void Pay() override {
    // Clears the note as it reads it, so one grant is announced once, and a Pay without an Owe
    // before it shows nothing.
    if (!std::exchange(unannounced, false)) return;
    if (auto* announcement = App::Title().ShowPaneMonolith<FRXGotScratchCashPopup>(false))
      announcement->SetScratchCashAmount(ScratchcardUIController::RateReward(), false);
  }

  bool unannounced = false;
};
static const ReviewReward::ForTitle<FRXReviewReward> reward(WordGames::Foilrush);
