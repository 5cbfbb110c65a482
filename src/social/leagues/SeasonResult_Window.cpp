/*
 * Tells the player how the club's week ended and pays out the reward. Enabled fills the window
 * from the result that LeaguesDataController holds, and the collect button then books the coins
 * and plays their animation, whose end closes the window.
 */
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/values/Format.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIRows.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "economy/CurrencyController.h"
#include "ui/Localization.h"

// The week is over: the league in which the club goes on, its place, and the coins for it.
class SeasonResult_Window : public LeaguesWindow {
 public:
  static void Describe(Members<SeasonResult_Window>& m) {
    using S = SeasonResult_Window;
    m.field("medal", &S::medal)
        .field("emblem", &S::emblem)
        .field("numeral", &S::numeral)
        .field("above", &S::above)
        .field("tierText", &S::tierText)
        .field("note", &S::note)
        .field("rewardAmount", &S::rewardAmount)
        .field("collectButton", &S::collectButton)
        .field("coinsAnimControl", &S::coins)
        .handler("OnCollectClicked", &S::OnCollectClicked);
  }

 private:
  void Enabled() override {
    LeaguesWindow::Enabled();
    IgnoreBack();
    auto result = LeaguesDataController::ResultToShow();
    if (!result) return;
    // Tiers count downwards, 1 being above 2: from tier 3 a promotion leads to 2 and a demotion to
    // 4, and without either it stays 3.
    int next = result->tier + (result->demoted ? 1 : result->promoted ? -1 : 0);
    medal->picture = GuildTier::Medal(next);
    numeral->text = GuildTier::Numeral(next);
    const Guild* club = LeaguesManager::MyGuild();
    // The player may have no club by now; then the emblem is hidden and its picture left alone.
    emblem->object->SetActive(club);
    if (club) emblem->picture = AvatarConfig::GetGuildSpriteByID(club->avatarId);
    // Only a climb is announced as such. A club that went down gets the same words as one that
    // stayed.
    above->text = result->promoted ? Localization::Localize("league_climbed_to", "Your club has climbed to")
                                   : Localization::Localize("league_goes_on_in", "This week your club races in");
    tierText->text = GuildTier::GetLocalizedTier(next);
    // The place belongs to the league that was just played, so this takes the old tier and not the
    // next one.
    note->text = FormatText(Localization::Localize("league_ended_in_place", "Place {0} of 15 in {1}"), result->rank,
                            GuildTier::GetLocalizedTier(result->tier));
    rewardAmount->text = LeaguesNumber(result->reward);
  }

  void OnCollectClicked() {
    // Off before anything else, so that a second tap can't collect again.
    collectButton->interactable = false;
    // Has to be read before collecting, as the animation counts from the old balance to the new
    // one.
    Decimal before = CurrencyController::GetBalance();
    // With nothing paid out there is nothing to animate, so the window closes right away.
    if (LeaguesDataController::CollectSeasonReward() == 0) return CloseWindow();
    coins->object->SetActive(true);
    // Set before Play, so that it is in place whenever the animation ends.
    coins->onComplete = {this, &SeasonResult_Window::CloseWindow};
    coins->Play(before, CurrencyController::GetBalance());
  }

  Ref<Image> medal, emblem;
  Ref<Text> numeral, above, tierText, note, rewardAmount;
  Ref<Button> collectButton;
  Ref<CurrencyCollectAnimationInstantiator> coins;
};
REGISTER(SeasonResult_Window, LeaguesWindow);
