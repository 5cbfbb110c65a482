// The ways to the leagues: a card in the lobby, a line in the menu, and what new players are told.

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "menus/featuremenu/WGFeatureMenu.h"
#include "menus/unlocks/UnlockTask.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "ui/Localization.h"
#include "ui/widgets/WGUnlockableUIElement.h"

// The card in the lobby. It supplies the level and the rules for hiding, while the base class
// handles the rest of a button that can be locked.
class UnlockableUILeagues : public WGUnlockableUIElement {
 public:
  static void Describe(Members<UnlockableUILeagues>& m) { m.field("badge", &UnlockableUILeagues::badge); }

 private:
  int UnlockLevel() const override { return App::GetGameEcon().leaguesUnlockLevel; }
  bool FeatureHidden() const override {
    const GameEcon& econ = App::GetGameEcon();
    // A negative value in either level switches the card off for everybody.
    if (econ.leaguesButtonDisplayLevel < 0 || econ.leaguesUnlockLevel < 0) return true;
    // With a display level of 5 and an unlock level of 10, a player at level 3 doesn't see the
    // card, and one at 7 sees it locked. Once it is unlocked the display level no longer counts.
    return FeatureLocked() && App::Title().PlayerLevel() < econ.leaguesButtonDisplayLevel;
  }
  // Marks a season result that waits to be seen, but not while the card is locked.
  void UpdateButton() override { badge->SetActive(!FeatureLocked() && LeaguesDataController::ResultToShow()); }
  void OnClickUnlocked() override { LeaguesUIManager::Open(); }

  Ref<SceneObject> badge;
};
REGISTER(UnlockableUILeagues, WGUnlockableUIElement);

static const FeatureMenuEntry leagues(MenuPlace::Leagues, []() -> std::optional<FeatureMenuItemConfig> {
  int unlockLevel = App::GetGameEcon().leaguesUnlockLevel;
  // An empty result means no line in the menu at all, unlike enabled below, which only tells
  // whether the line can be used.
  if (!LeaguesManager::Instance() || unlockLevel < 0) return {};
  return FeatureMenuItemConfig{.itemSprite = "icons/flag",
                               .featureNameText = Localization::Localize("leagues_upper", "LEAGUES"),
                               .enabled = LeaguesManager::IsAvailable(),
                               .featureUnlockLevel = unlockLevel,
                               .featureActionable = LeaguesDataController::ResultToShow().has_value(),
                               .onClickAction = [](WGFeatureMenu& menu) {
                                 LeaguesUIManager::Open();
                                 menu.CloseWindow();
                               }};
});

static const UnlockTask task(TaskPlace::Leagues, Phrase{"leagues", "Leagues"}, []() -> std::optional<int> {
  // Without the manager there is no level to announce.
  if (!LeaguesManager::Instance()) return {};
  return App::GetGameEcon().leaguesUnlockLevel;
});
