#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/motion/Moves.h"
#include "social/leagues/LeaguesEconomy.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIRows.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/lists/Repeated.h"

// For this week's race a member can make all of the club's points count more.
class WGClubMultiplierPopup : public LeaguesWindow {
 public:
  static void Describe(Members<WGClubMultiplierPopup>& m) {
    using W = WGClubMultiplierPopup;
    m.field("currentMultiplierText", &W::current)
        .field("points", &W::points)
        .field("bonus", &W::bonus)
        .field("multiplierButtons", &W::steps)
        .handler("OnMyGuildUpdate", &W::Refresh)
        .handler("OpenStore", &W::OpenStore);
  }

 private:
  static constexpr int maxMultiplier = 999;

  void Start() override {
    NotificationCenter::AddObserver(this, "OnMyGuildUpdate");
    const auto& options = LeaguesEconomy::multiplierOptions;
    steps.Show(options.size());
    for (size_t at = 0; at < options.size(); at++) {
      steps[at].Find("Step")->Get<Text>()->text = "+" + LeaguesFactor(options[at]);
      Buying(at)->onConnectionClick = {this, [this, at](bool connected) { Buy(at, connected); }};
    }
    Refresh();
  }
  PaneNetworkedButton* Buying(size_t step) const { return steps[step].Find("Price")->Get<PaneNetworkedButton>(); }

  void Refresh() {
    const Guild* club = LeaguesManager::MyGuild();
    if (!club) return CloseWindow();
    const Decimal factor = club->leaguePointsMultiplier;
    current->text = "×" + LeaguesFactor(factor);
    points->text = LeaguesNumber(club->leaguePoints);
    bonus->text = "+" + LeaguesNumber(club->LeaguePointsFinal() - club->leaguePoints);
    const auto& options = LeaguesEconomy::multiplierOptions;
    for (size_t at = 0; at < options.size(); at++) {
      Buying(at)->interactable = !buying && factor + options[at] <= maxMultiplier;
      Buying(at)->object->GetBelow<Text>(true)->text =
          LeaguesNumber(LeaguesEconomy::MultiplierCost(options[at], factor));
    }
  }

  void Buy(size_t at, bool connected) {
    const Guild* club = LeaguesManager::MyGuild();
    if (!connected || !club) return SayOffline();
    const Decimal step = LeaguesEconomy::multiplierOptions[at];
    const Decimal cost = LeaguesEconomy::MultiplierCost(step, club->leaguePointsMultiplier);
    constexpr TrackerPurchasePoints points[] = {
        TrackerPurchasePoints::Leagues_Multiplier_Option_1_OOC, TrackerPurchasePoints::Leagues_Multiplier_Option_2_OOC,
        TrackerPurchasePoints::Leagues_Multiplier_Option_3_OOC, TrackerPurchasePoints::Leagues_Multiplier_Option_4_OOC};
    if (CurrencyController::GetBalance() < cost) return OfferCoins(points[std::min<size_t>(at, 3)]);
    buying = true;
    Refresh();
    LeaguesManager::Instance()->data.ContributeMultiplier(static_cast<int>(at) + 1, step, cost,
                                                          {this, [this](bool success) {
                                                             buying = false;
                                                             Refresh();
                                                             if (!success) return;
                                                             WGSoundController::Play(GeneralClip::CoinDeposit);
                                                             PunchScale(current, 0.45f, {.strength = {0.3f, 0.3f}});
                                                           }});
  }

  void OpenStore() {
    WGStoreProxy::Open(TrackerPurchasePoints::Leagues_Multiplier_Store_Button);
    CloseWindow();
    App::Title().ShowPaneMonolith(Class().name, false);  // afterwards
  }

  Ref<Text> current, points, bonus;
  Repeated<SceneObject> steps;
  bool buying = false;
};
REGISTER(WGClubMultiplierPopup, LeaguesWindow);
