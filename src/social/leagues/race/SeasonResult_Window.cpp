#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIRows.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "ui/Localization.h"

// The week is over: the club's place, who was ahead, and the prize.
class SeasonResult_Window : public LeaguesWindow {
 public:
  static void Describe(Members<SeasonResult_Window>& m) {
    using S = SeasonResult_Window;
    m.field("medal", &S::medal)
        .field("emblem", &S::emblem)
        .field("numeral", &S::numeral)
        .field("place", &S::place)
        .field("note", &S::note)
        .field("rewardAmount", &S::rewardAmount)
        .field("rewardIcon", &S::rewardIcon)
        .field("collectButton", &S::collectButton)
        .field("ranking", &S::ranking)
        .field("list", &S::list)
        .field("clubRow", &S::clubRow)
        .field("memberRow", &S::memberRow)
        .field("coinsAnimControl", &S::coins)
        .field("gemAnimControl", &S::gems)
        .handler("ToggleRanking", &S::ToggleRanking)
        .handler("OnCollectClicked", &S::OnCollectClicked);
  }

 private:
  void Enabled() override {
    LeaguesWindow::Enabled();
    IgnoreBack();
    auto result = LeaguesDataController::ResultToShow();
    if (!result) return;
    WGSoundController::Play(GeneralClip::ChapterComplete);
    ShowMedal(*medal, *numeral, result->tier);
    const Guild* club = LeaguesManager::MyGuild();
    emblem->object->SetActive(club);
    if (club) emblem->picture = AvatarConfig::GetGuildSpriteByID(club->avatarId);
    place->text = FormatText(Localization::Localize("league_ended_place", "Place {0}"), result->rank);
    note->text = FormatText(Localization::Localize("league_of_clubs_in", "of 15 clubs in {0}"),
                            GuildTier::GetLocalizedTier(result->tier));
    rewardAmount->text = LeaguesNumber(result->reward);
    rewardIcon->picture = LeaguesPrizePicture();
    FillRows<LeaguesUIGuildGridItem>(clubRows, *clubRow, result->ranking,
                                     [](auto& row, const Guild& guild, int) { row.UpdateUIFromGuild(guild, true); });
    FillRows<LeaguesUIMemberGridItem>(
        memberRows, *memberRow, result->best,
        [](auto& row, const Profile& member, int at) { row.UpdateUIFromMember(member, at + 1); });
    const float many = static_cast<float>(result->ranking.size());
    own = many < 2 ? 1 : 1 - (static_cast<float>(result->rank) - 1) / (many - 1);
  }

  // With the player's own club in sight.
  void ToggleRanking() {
    ranking->SetActive(!ranking->IsActive());
    if (ranking->IsActive()) list->SetPosition({0, own});
  }

  void OnCollectClicked() {
    collectButton->interactable = false;
    const bool inCoins = App::Title().LeaguesRewardsCoins();
    auto balance = [inCoins] { return inCoins ? CurrencyController::GetBalance() : Decimal(App::Player().Gems()); };
    const Decimal before = balance();
    const int reward = LeaguesDataController::CollectSeasonReward();
    App::Title().ShowPaneMonolith("SeasonBegin_Window", true);
    if (reward <= 1) return CloseWindow();
    CurrencyCollectAnimationInstantiator& flight = inCoins ? *coins : *gems;
    flight.object->SetActive(true);
    flight.onComplete = {this, &SeasonResult_Window::CloseWindow};
    flight.Play(before, balance());
  }

  Ref<Image> medal, emblem, rewardIcon;
  Ref<Text> numeral, place, note, rewardAmount;
  Ref<Button> collectButton;
  Ref<SceneObject> ranking, clubRow, memberRow;  // the club's best three come first
  std::vector<Ref<SceneObject>> clubRows, memberRows;
  Ref<ScrollView> list;
  Ref<CurrencyCollectAnimationInstantiator> coins, gems;
  float own = 1;
};
REGISTER(SeasonResult_Window, LeaguesWindow);

// The league in which the club goes on.
class SeasonBegin_Window : public LeaguesWindow {
 public:
  static void Describe(Members<SeasonBegin_Window>& m) {
    using S = SeasonBegin_Window;
    m.field("medal", &S::medal)
        .field("numeral", &S::numeral)
        .field("above", &S::above)
        .field("tierDisplay", &S::tier)
        .field("emblem", &S::emblem);
  }

 private:
  void Enabled() override {
    LeaguesWindow::Enabled();
    Show();
  }

  // First the league that the club comes from.
  Routine Show() {
    const Guild* club = LeaguesManager::MyGuild();
    const int last = LeaguesDataController::LastTier();
    const int next = club ? club->tier : last;
    emblem->object->SetActive(club);
    if (club) emblem->picture = AvatarConfig::GetGuildSpriteByID(club->avatarId);
    above->text = next < last ? Localization::Localize("league_climbed_to", "Your club has climbed to")
                              : Localization::Localize("league_goes_on_in", "This week your club races in");
    tier->text = GuildTier::GetLocalizedTier(next);
    ShowMedal(*medal, *numeral, last);
    if (next == last) co_return;
    co_await Seconds(1.25f);
    ShowMedal(*medal, *numeral, next);
    PunchScale(medal, 0.5f, {.strength = {0.2f, 0.2f}});
  }

  Ref<Image> medal, emblem;
  Ref<Text> numeral, above, tier;
};
REGISTER(SeasonBegin_Window, LeaguesWindow);
