#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigameRankSpriteDisplay.h"
#include "minigames/shell/MinigamesWindowManager.h"
#include "ui/Localization.h"

// A new rank shines in the dark.
class MinigamesRankup_Window : public MinigamesWindow {
 public:
  static void Describe(Members<MinigamesRankup_Window>& m) {
    m.field("titleText", &MinigamesRankup_Window::titleText)
        .field("gameText", &MinigamesRankup_Window::gameText)
        .field("rankSpriteDisplay", &MinigamesRankup_Window::rankSpriteDisplay)
        .handler("GoOn", &MinigamesRankup_Window::GoOn);
  }

 private:
  void Enabled() override {
    MinigamesWindow::Enabled();
    const MinigameManager& manager = *MinigameManager::Instance();
    const MinigameLevelRank& rank = manager.GetCurrentRank();
    titleText->text = FormatText(Localization::Localize("minigames_rank_reached_upper", "{0} REACHED"),
                                 MinigameLevelRank::Title(rank.rankName));
    gameText->text = manager.game.Sign();
    rankSpriteDisplay->DisplaySprite(rank);
  }

  void Back() override { GoOn(); }
  void GoOn() {
    if (IsLeaving()) return;
    MinigameManager::Instance()->HandleCheckpointRankUpContinue();
    CloseWindow();
  }

  Ref<Text> titleText, gameText;
  Ref<MinigameRankSpriteDisplay> rankSpriteDisplay;
};
REGISTER(MinigamesRankup_Window, MinigamesWindow);
