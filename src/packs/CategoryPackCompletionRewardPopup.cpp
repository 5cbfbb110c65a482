/*
 * Shows a prize and plays it out when it is collected. Initialize fills the labels and sets the
 * counters back to what they were before the prize, and OnCollectClick runs them up to the present
 * balance, starts a won game and closes the window. The reward is kept as a bare pointer between
 * the two, so it has to outlive the popup.
 */
#include "packs/CategoryPackCompletionRewardPopup.h"

#include "core/app/App.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "ui/Localization.h"

void CategoryPackCompletionRewardPopup::Initialize(const CategoryCompletionReward& won, int packsCleared) {
  reward = &won;
  descriptionLabel->text =
      FormatText(Localization::Localize("cleared_x_categories", "You've cleared {0} Categories!"), packsCleared);
  const Player& player = App::Player();
  coinGroup->SetActive(won.coins > 0);
  coinAmount->text = std::to_string(won.coins);
  // The balance already contains the prize: with 500 credits, 50 of them just won, the counter
  // starts at 450 and climbs to 500 on collecting.
  if (won.coins) coinsAnimControl->SetStatViewValue(player.Credits() - won.coins);
  goldenGroup->SetActive(won.goldenCurrency > 0);
  goldenAmount->text = std::to_string(won.goldenCurrency);
  if (won.goldenCurrency) goldenAnimControl->SetStatViewValue(player.Stars() - won.goldenCurrency);
  bonusGameGroup->SetActive(won.bonusGame);
  if (won.bonusGame) bonusGameLabel->text = won.BonusGameName();
}

void CategoryPackCompletionRewardPopup::OnCollectClick() {
  if (!reward) return CloseWindow();
  // Switched off first, so that a second tap can't play the counters or start the game again while
  // the window waits to close.
  collectButton->interactable = false;
  const Player& player = App::Player();
  if (reward->coins) coinsAnimControl->Play(player.Credits() - reward->coins, player.Credits());
  if (reward->goldenCurrency) goldenAnimControl->Play(player.Stars() - reward->goldenCurrency, player.Stars());
  if (reward->bonusGame) CategoryCompletionReward::PlayWonGame();
  // The counters get 2 seconds to be seen, while a won game has the window closed without a wait.
  // The unscaled clock keeps this going even when game time is slowed or stopped.
  CallLater("CloseWindow", reward->bonusGame ? 0 : 2, Clock::Unscaled);
}

void CategoryPackCompletionRewardPopup::Describe(Members<CategoryPackCompletionRewardPopup>& m) {
  using P = CategoryPackCompletionRewardPopup;
  m.field("descriptionLabel", &P::descriptionLabel)
      .field("coinAmount", &P::coinAmount)
      .field("goldenAmount", &P::goldenAmount)
      .field("bonusGameLabel", &P::bonusGameLabel)
      .field("coinGroup", &P::coinGroup)
      .field("goldenGroup", &P::goldenGroup)
      .field("bonusGameGroup", &P::bonusGameGroup)
      .field("collectButton", &P::collectButton)
      .field("coinsAnimControl", &P::coinsAnimControl)
      .field("goldenAnimControl", &P::goldenAnimControl)
      .handler("OnCollectClick", &P::OnCollectClick);
}
REGISTER(CategoryPackCompletionRewardPopup, CategoriesWindow);
