/*
 * Draws the button to the leagues and decides what a press on it does. CheckActive sets name,
 * emblem and marker from the current state, at creation and on three notifications. OnClick takes
 * the first that applies: collect the club's coins, follow an invitation, or go on to the leagues.
 * `gameButton` tells the button in a level from the one in the lobby, and HasCoins and Invites
 * answer differently for each.
 */
#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Moves.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

// The way to the leagues, under the club's emblem. In a level it also brings the day's coins from the club, and in the
// lobby it tells when a week's prize waits.
class LeaguesEntryButton : public Component {
 public:
  static void Describe(Members<LeaguesEntryButton>& m) {
    using L = LeaguesEntryButton;
    m.field("labelText", &L::labelText)
        .field("gameButton", &L::gameButton)
        .field("disablesButton", &L::disablesButton)
        .field("clubAvatarImage", &L::clubAvatarImage)
        .field("defaultImage", &L::defaultImage)
        .field("rewardAvailableTooltip", &L::marker)
        .field("rewardIcon", &L::rewardIcon)
        .field("coins", &L::coins);
    // The same three names are observed in Created; one added there needs its handler here.
    for (const char* news : {"OnServerSync", "OnMyProfileUpdate", "OnLocalize"}) m.handler(news, &L::CheckActive);
  }

 private:
  void Created() override {
    for (const char* news : {"OnServerSync", "OnMyProfileUpdate", "OnLocalize"})
      NotificationCenter::AddObserver(this, news);
    object->Get<Button>()->clicked.Add(this, &LeaguesEntryButton::OnClick);
    CheckActive();
  }

  void CheckActive() {
    // Until the first answer of the server has succeeded, the leagues count as unavailable. The
    // button is then hidden, or, where disablesButton is off, shows the general name and picture.
    const bool available = LeaguesManager::IsAvailable() && LeaguesManager::InitialResponseSuccess();
    if (disablesButton) object->SetActive(available);
    const Guild* club = available ? LeaguesManager::MyGuild() : nullptr;
    if (labelText) labelText->text = club ? club->name : Localization::Localize("the_league_upper", "The League");
    clubAvatarImage->object->SetActive(club);
    if (club) clubAvatarImage->picture = AvatarConfig::GetGuildSpriteByID(club->avatarId);
    if (defaultImage) defaultImage->SetActive(!club);
    // One marker for three reasons: coins to collect, an invitation, or, in the lobby only, a
    // result not yet shown.
    marker->SetActive(HasCoins() || Invites() || (!gameButton && LeaguesDataController::ResultToShow()));
  }

  bool HasCoins() const {
    // The sign of the daily amount matters: above zero there are coins for a club member, below
    // zero it serves Invites for a player without a club, and zero gives neither.
    return gameButton && LeaguesManager::MyGuild() && LeaguesDataController::DailyRewardAmount() > 0;
  }
  // To see what a club brings.
  bool Invites() const {
    // In the lobby the invitation is a plain flag, which OnClick clears; in a level it follows
    // from the daily amount.
    if (!gameButton) return LeaguesDataController::seasonInvites;
    return LeaguesManager::InitialResponseSuccess() && !LeaguesManager::MyGuild() &&
           LeaguesDataController::DailyRewardAmount() < 0;
  }

  void OnClick() {
    if (HasCoins()) return Collect();
    // Has to be read before the flag is cleared on the next line, as in the lobby that flag is the
    // whole answer.
    const bool invites = Invites();
    LeaguesDataController::seasonInvites = false;
    if (invites) {
      if (gameButton) LeaguesDataController::CollectDailyReward();
      App::Title().OnLeaguesEntryButtonClicked();
      // Draws the marker anew, now that the invitation has been taken up.
      return CheckActive();
    }
    LeaguesUIManager::NoteAccess(gameButton);
    // Some titles explain the leagues first to a player without a club, in place of opening them.
    if (!LeaguesManager::MyGuild() && App::Title().ExplainsLeaguesFirst())
      App::Title().OnLeaguesEntryButtonClicked();
    else
      LeaguesUIManager::Open();
    // A window that leads there comes back afterwards.
    if (WGWindow* window = object->GetAbove<WGWindow>()) window->OpenInPlace("WGLeaguesLoadingPopup");
  }

  // The coins are the player's before they fly.
  void Collect() {
    // Taken before collecting, because the animation counts from the old balance to the new: with
    // 100 coins and a reward of 20, it plays from 100 to 120.
    const Decimal before = CurrencyController::GetBalance();
    // With nothing collected there is no sound and no animation.
    if (LeaguesDataController::CollectDailyReward() == 0) return;
    CheckActive();
    WGSoundController::Play("WordStarredSuccess");
    if (rewardIcon) ShakePosition(rewardIcon, 0.6f, {.strength = {10, 10}});
    coins->object->SetActive(true);
    // Set before Play, so that the end can't be missed. The coins' object is active only while
    // they fly.
    coins->onComplete = {this, [this] { coins->object->SetActive(false); }};
    coins->Play(before, CurrencyController::GetBalance());
  }

  Ref<Text> labelText;
  bool gameButton = false, disablesButton = true;
  Ref<Image> clubAvatarImage;
  Ref<SceneObject> defaultImage, marker, rewardIcon;
  Ref<CurrencyCollectAnimationInstantiator> coins;
};
REGISTER(LeaguesEntryButton, Component);
