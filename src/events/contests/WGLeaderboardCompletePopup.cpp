/*
 * Shows how the race ended for the player and pays out the coins. Each time the window is enabled
 * it looks up the event's handler, whose reward decides between a section for winners and one for
 * the rest. Both buttons lead to the same Collect, which lets the handler pay; the window closes
 * once the coins have flown, or at once if none came in.
 */
#include "economy/CurrencyController.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/values/Format.h"
#include "events/WordGameEventsController.h"
#include "events/contests/LeaderboardEventHandler.h"
#include "ui/windows/WGWindow.h"

// The final place, and the coins for it.
class WGLeaderboardCompletePopup : public WGWindow {
 public:
  static void Describe(Members<WGLeaderboardCompletePopup>& m) {
    using P = WGLeaderboardCompletePopup;
    m.field("winner_section", &P::winner_section)
        .field("winner_rank", &P::winner_rank)
        .field("winner_reward", &P::winner_reward)
        .field("collect_button", &P::collect_button)
        .field("coinAnim", &P::coinAnim)
        .field("loser_section", &P::loser_section)
        .field("loser_rank", &P::loser_rank)
        .field("continue_button", &P::continue_button);
  }

 private:
  void Created() override {
    WGWindow::Created();
    collect_button->clicked.Add(this, &WGLeaderboardCompletePopup::Collect);
    continue_button->clicked.Add(this, &WGLeaderboardCompletePopup::Collect);
    coinAnim->onComplete = {static_cast<MRFWindow*>(this), &MRFWindow::CloseWindow};
  }
  void Enabled() override {
    WGWindow::Enabled();
    handler = WordGameEventsController::Find<LeaderboardEventHandler>();
    // Without a reward to collect, the window leaves before it fills anything in or ties the
    // handler to its closing.
    if (!handler || !handler->IsRewardReadyToCollect()) return CloseWindow();
    Action_OnClose = {static_cast<WGEventHandler*>(handler.get()), &WGEventHandler::OnMyEventPopupClosed};
    int reward = handler->GetCurrentReward();
    winner_section->SetActive(reward > 0);
    loser_section->SetActive(reward == 0);
    winner_rank->text = handler->GetPlaceText();
    winner_reward->text = std::to_string(reward);
    loser_rank->text = FormatText(
        Localization::Localize("leaderboard_lost", "Your place: {0}, with {1} golden pears. A new race begins soon!"),
        handler->GetPlaceText(), handler->Pears());
  }

  // Both buttons go off first, so a second press can't collect again. The balance before and after
  // the payment tells whether coins came: from 100 to 150 the animation plays and its onComplete
  // closes the window, with 100 both times it closes right away.
  void Collect() {
    collect_button->interactable = continue_button->interactable = false;
    Decimal before = CurrencyController::GetBalance();
    if (handler) handler->CollectReward();
    Decimal after = CurrencyController::GetBalance();
    after > before ? coinAnim->Play(before, after) : CloseWindow();
  }

  Ref<LeaderboardEventHandler> handler;
  Ref<SceneObject> winner_section, loser_section;
  Ref<Text> winner_rank, winner_reward, loser_rank;
  Ref<Button> collect_button, continue_button;
  Ref<CurrencyCollectAnimationInstantiator> coinAnim;
};
REGISTER(WGLeaderboardCompletePopup, WGWindow);
