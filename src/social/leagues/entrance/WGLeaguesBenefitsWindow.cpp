#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "social/leagues/LeaguesUIManager.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindow.h"

// What a club brings, for who has none.
class WGLeaguesBenefitsWindow : public WGWindow {
 public:
  static void Describe(Members<WGLeaguesBenefitsWindow>& m) {
    m.field("benifitText", &WGLeaguesBenefitsWindow::benefit).handler("JoinClub", &WGLeaguesBenefitsWindow::JoinClub);
  }

 private:
  void Created() override {
    WGWindow::Created();
    benefit->text =
        FormatText(Localization::Localize("league_benefit_coins", "Free Coins each day when earning first {0}"),
                   App::Title().GetGoldenPearNameForGame());
  }
  void JoinClub() {
    if (!LeaguesUIManager::Instance()) {
      LeaguesUIManager::NoteAccess(SceneDictator::IsInGameScene());
      LeaguesUIManager::Open();
    }
    CloseWindow();
  }

  Ref<Text> benefit;
};
REGISTER(WGLeaguesBenefitsWindow, WGWindow);
