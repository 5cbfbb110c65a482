/*
 * Lets a member give one of several fixed amounts of coins to the club, and shows the club's level
 * and progress. Select remembers the amount, and OnConnectionClick checks connection and balance
 * before sending it. RefreshUI redraws everything from the club and the player's profile: at the
 * start, on club news, when the countdown ends and after each answer. `waiting` keeps it from
 * enabling the button while a contribution is under way.
 */
#include "audio/WGSoundController.h"
#include "core/time/DateTimeCheat.h"
#include "economy/CurrencyController.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/values/Format.h"
#include "social/leagues/LeaguesEconomy.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "ui/Localization.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/lists/Repeated.h"
#include "ui/widgets/Countdown.h"

// Members give coins, and the club grows. Each may do so once a day.
class ClubLevelContribution_Window : public LeaguesWindow {
 public:
  static void Describe(Members<ClubLevelContribution_Window>& m) {
    using C = ClubLevelContribution_Window;
    m.field("clubNameText", &C::clubName)
        .field("clubLevelText", &C::clubLevel)
        .field("clubLevelSlider", &C::progress)
        .field("progressRemainingText", &C::remaining)
        .field("selectionButtons", &C::choices)
        .field("contributeButton", &C::button)
        .field("contributeButtonLabel", &C::label)
        .field("contributeButtonTimeGroup", &C::timeGroup)
        .field("contributeButtonTime", &C::time)
        .handler("OnMyGuildUpdate", &C::RefreshUI);
  }

 private:
  void Start() override {
    NotificationCenter::AddObserver(this, "OnMyGuildUpdate");
    button->onConnectionClick = {this, &ClubLevelContribution_Window::OnConnectionClick};
    const auto& amounts = LeaguesEconomy::supportOptions;
    // One button for each amount, in the same order, so an index means the same in `choices` and
    // in supportOptions.
    choices.Show(amounts.size());
    for (size_t at = 0; at < amounts.size(); at++) {
      choices[at].Find("Amount")->Get<Text>()->text = LeaguesNumber(amounts[at]);
      choices[at].Get<Button>()->clicked.Add({this, [this, at] { Select(at); }});
    }
    // Starts with the second amount, or with the first if there is just one: min(1, 1 - 1) is 0.
    Select(std::min<size_t>(1, amounts.size() - 1));
    RefreshUI();
  }

  // Goes through all the buttons, so that the mark on the previous choice goes out as the new one
  // lights up.
  void Select(size_t index) {
    selected = index;
    for (size_t at = 0; at < LeaguesEconomy::supportOptions.size(); at++)
      choices[at].Find("Chosen")->SetActive(at == index);
  }

  // The club has grown, or the day is over.
  void RefreshUI() {
    const Guild* club = LeaguesManager::MyGuild();
    // The player may have lost the club while the window was open, and nothing below works without
    // one.
    if (!club) return CloseWindow();
    clubName->text = club->name;
    ShowClubLevel(*clubLevel, *progress, *club);
    // 0 stands for the highest level: there is nothing left to fill, and the button stays
    // disabled. The remainder is kept from falling below zero: with 500 needed and 620 given it
    // shows 0, not -120.
    const int next = club->CoinsForNextLevel();
    remaining->text = next == 0 ? Localization::Localize("max_club_level", "Maximum Club Level!")
                                : FormatText(Localization::Localize("num_coins_remaining", "{0} Coins Remaining"),
                                             LeaguesNumber(std::max(Decimal(), next - club->ProgressThisLevel())));
    // Counted from the player's own last contribution, not from midnight. With an interval of 24
    // hours, coins given at 15:00 allow the next at 15:00 the day after.
    const DateTime again = LeaguesManager::MyProfile().GetContributedAt() + LeaguesEconomy::allowedDonationInterval;
    const bool rests = again > DateTimeCheat::UtcNow();
    timeGroup->SetActive(rests);
    // The countdown calls back here at its end, which hides the time and enables the button
    // without any news from the server.
    if (rests) time->RunTo(again, {this, &ClubLevelContribution_Window::RefreshUI});
    // Club news can arrive before the answer to a contribution. Enabling the button then would
    // allow a second one.
    if (!waiting) button->interactable = next > 0 && !rests;
    label->text = next == 0 ? Localization::Localize("max_level", "MAX LEVEL")
                            : Localization::Localize("contribute_upper", "CONTRIBUTE");
  }

  void OnConnectionClick(bool connected) {
    if (!connected) return SayOffline();
    // Read at the click, so later changes of the selection don't alter the amount being sent. A
    // balance that just covers it is enough.
    const Decimal amount = LeaguesEconomy::supportOptions[selected];
    if (CurrencyController::GetBalance() < amount) return OfferCoins(TrackerPurchasePoints::Club_Contribute_OOC);
    waiting = true;
    button->WaitingStatus(true);
    LeaguesManager::Instance()->data.ContributeCoins(amount, {this, [this](bool success) {
                                                                // Has to be cleared before RefreshUI, which
                                                                // otherwise leaves the button's state alone. This
                                                                // runs after a failure too, so that the player can
                                                                // try again.
                                                                waiting = false;
                                                                if (success)
                                                                  WGSoundController::Play(GeneralClip::CoinDeposit);
                                                                button->WaitingStatus(false);
                                                                RefreshUI();
                                                              }});
  }

  size_t selected = 0;
  bool waiting = false;
  Ref<Text> clubName, clubLevel, remaining, label;
  Ref<ExtraProgress> progress;
  Repeated<SceneObject> choices;
  Ref<PaneNetworkedButton> button;
  Ref<SceneObject> timeGroup;
  Ref<Countdown> time;
};
REGISTER(ClubLevelContribution_Window, LeaguesWindow);
