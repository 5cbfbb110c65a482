// The ways to the packs: a card in the lobby and a line in the menu.

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "levels/packs/CategoryPacksManager.h"
#include "packs/CategoryPacksScreenMain.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/featuremenu/WGFeatureMenu.h"
#include "ui/unlocks/UnlockTask.h"
#include "ui/widgets/WGUnlockableUIElement.h"

namespace {
// The access point is noted before the screen opens, so it is already in place for whatever the
// opening reports.
void Open(const char* accessPoint) {
  AmplitudePluginHelper::lastFeatureAccessPoint = accessPoint;
  CategoryPacksScreenMain::ShowMainScreen();
}
}  // namespace

// The card in the lobby. The overrides supply its levels, its visibility, its badge and what a tap
// does, while the base class decides when to ask for them.
class UnlockableUICategories : public WGUnlockableUIElement {
 public:
  static void Describe(Members<UnlockableUICategories>& m) { m.field("badgeNew", &UnlockableUICategories::badgeNew); }

 private:
  int UnlockLevel() const override { return App::GetGameEcon().categoryUnlockLevel; }
  // The card appears at the lower of the two levels. Shown from 20 and unlocked at 30, it is
  // hidden at 19 and visible at 20; shown from 40, it still appears at 30. A negative display
  // level hides it altogether.
  bool FeatureHidden() const override {
    int shownFrom = App::GetGameEcon().categoriesButtonDisplayLevel;
    return shownFrom < 0 || !CategoryPacksManager::IsAvailable() ||
           App::Player().level < std::min(shownFrom, UnlockLevel());
  }
  void UpdateButton() override {
    // New packs don't raise the badge while the card is locked, as the player couldn't go and see
    // them.
    badgeNew->SetActive(!FeatureLocked() && CategoryPacksManager::HasNewlyDiscoveredPacks());
  }
  void OnClickUnlocked() override { Open("categories_lobby_categories_button"); }

  void SetNewState(UiLockedState state) override {
    // The stored flag keeps the tip to one showing. Under another key it would come again for
    // players who have had it.
    if (state == UiLockedState::Unlocked) TellOnce(Stored<bool>{"cat_home_ulck_tip_shown"});
  }

  Ref<SceneObject> badgeNew;
};
REGISTER(UnlockableUICategories, WGUnlockableUIElement);

// An empty result means no entry: without a manager, while packs aren't available, or with a
// negative unlock level. Below the unlock level the entry is still returned, but not enabled.
static const FeatureMenuEntry categories(MenuPlace::Categories, []() -> std::optional<FeatureMenuItemConfig> {
  if (!CategoryPacksManager::Instance() || !CategoryPacksManager::IsAvailable()) return {};
  int unlockLevel = App::GetGameEcon().categoryUnlockLevel;
  if (unlockLevel < 0) return {};
  return FeatureMenuItemConfig{
      .itemSprite = "emblems/packs",
      .color = "plum",
      .featureNameText = Localization::Localize("categories_upper", "CATEGORIES"),
      .enabled = App::Player().level >= unlockLevel,
      .featureUnlockLevel = unlockLevel,
      .featureActionable = CategoryPacksManager::HasNewlyDiscoveredPacks(),
      .onClickAction = [](WGFeatureMenu& menu) {
        // The menu can be opened in the lobby and elsewhere, and the access point tells which.
        // From the lobby it reports the same name as the card.
        bool inLobby = App::Title().GetActiveSceneType() == SceneType::Lobby;
        Open(inLobby ? "categories_lobby_categories_button" : "categories_pause_categories_button");
        menu.CloseWindow();
      }};
});

// Gives the level at which the packs unlock, or nothing while there is no manager or no packs are
// available.
static const UnlockTask task(TaskPlace::Categories, Phrase{"categories", "Categories"}, []() -> std::optional<int> {
  if (!CategoryPacksManager::Instance() || !CategoryPacksManager::IsAvailable()) return {};
  return App::GetGameEcon().categoryUnlockLevel;
});
