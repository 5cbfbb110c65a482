// The ways to the forest: a card in the lobby and the first line of the menu.

#include "core/titles/GameBehavior.h"
#include "engine/controls/Button.h"
#include "titles/grovewick/forest/GVWForestManager.h"
#include "ui/Localization.h"
#include "ui/featuremenu/WGFeatureMenu.h"

namespace Grovewick {
class GVWForestsCard : public Component {
 public:
  static void Describe(Members<GVWForestsCard>& m) {
    m.field("badge", &GVWForestsCard::badge).handler("Open", &GVWForestsCard::Open);
  }

 private:
  // Asks anew whenever the card is enabled, since nothing here tells it of changes in between.
  void Enabled() override { badge->SetActive(GVWForestManager::WantsVisit()); }
  void Open() { App::Title().LoadScene(SceneType::Special, false); }

  Ref<SceneObject> badge;
};
REGISTER(GVWForestsCard, Component);

// A static object is built at start-up, too early to know the game, the language or the player's
// state. So it hands over a function, and these are read when that runs.
static const FeatureMenuEntry entry(MenuPlace::Forests, []() -> std::optional<FeatureMenuItemConfig> {
  // An empty result means that the other games have no such entry.
  if (App::Game() != WordGames::Grovewick) return {};
  return FeatureMenuItemConfig{
      .itemSprite = "grovewick/forests",
      .featureNameText = Localization::Localize("forests_upper", "Forests"),
      .enabled = true,
      .featureUnlockLevel = 1,
      .featureActionable = GVWForestManager::WantsVisit(),
      .onClickAction =
          [](WGFeatureMenu& menu) {
            menu.CloseWindow();
            App::Title().LoadScene(SceneType::Special, false);
          },
  };
});
}  // namespace Grovewick
