/*
 * Shows how a challenge ended: a reward above zero switches on the coins and the collect button,
 * anything else the host and the lose button. Report has to run first, since OnClick decides by
 * the reward it stored.
 */
#include "titles/askerlane/friends/ChallengeFriendResultPopup.h"

#include "economy/CurrencyController.h"

void ChallengeFriendResultPopup::Report(const Decimal& reward, const std::string& message, Action conclusion) {
  playerReward = reward;
  text_message->text = message;
  text_reward->text = reward.ToText();
  text_reward->object->SetActive(reward > 0);
  coinsAnim->object->SetActive(reward > 0);
  host->SetActive(reward <= 0);
  button_collect->object->SetActive(reward > 0);
  button_lose->object->SetActive(reward <= 0);
  Action_OnClose = std::move(conclusion);
}

void ChallengeFriendResultPopup::OnClick() {
  if (playerReward <= 0) return CloseWindow();
  // A second click would start the animation again before its end closes the window.
  button_collect->interactable = false;
  coinsAnim->onComplete = {this, &ChallengeFriendResultPopup::CloseWindow};
  // The balance contains the reward already, so with 500 coins and a reward of 50 the count runs
  // from 450 to 500.
  coinsAnim->Play(CurrencyController::GetBalance() - playerReward, CurrencyController::GetBalance());
}

void ChallengeFriendResultPopup::Describe(Members<ChallengeFriendResultPopup>& m) {
  using P = ChallengeFriendResultPopup;
  m.field("text_message", &P::text_message)
      .field("text_reward", &P::text_reward)
      .field("button_lose", &P::button_lose)
      .field("button_collect", &P::button_collect)
      .field("coinsAnim", &P::coinsAnim)
      .field("host", &P::host)
      .handler("OnClick", &P::OnClick);
}
REGISTER(ChallengeFriendResultPopup, WGWindow);
