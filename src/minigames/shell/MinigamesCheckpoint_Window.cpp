#include "core/MetricSystem.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "minigames/shell/LampString.h"
#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigamesUtils.h"
#include "minigames/shell/MinigamesWindowManager.h"
#include "ui/Localization.h"

// A chest is reached. Its coins are handed over when the player leaves.
class MinigamesCheckpoint_Window : public MinigamesWindow {
 public:
  static void Describe(Members<MinigamesCheckpoint_Window>& m) {
    m.field("rewardText", &MinigamesCheckpoint_Window::rewardText)
        .field("descText", &MinigamesCheckpoint_Window::descText)
        .field("nextRankSlider", &MinigamesCheckpoint_Window::nextRankSlider)
        .handler("GoOn", &MinigamesCheckpoint_Window::GoOn);
  }

 private:
  void Enabled() override {
    MinigamesWindow::Enabled();
    const MinigameManager& manager = *MinigameManager::Instance();
    int all = manager.GetCurrentRank().NumCheckpoints();
    int reached = manager.GetCheckpointsCompletedInRank();
    const std::string& next = manager.GetNextRank().rankName;
    std::string text =
        all - reached < 2
            ? Localization::Localize("minigames_checkpoint_left", "Only {0} checkpoint until {1}{2}{3}")
            : Localization::Localize("minigames_checkpoints_left", "Only {0} checkpoints until {1}{2}{3}");
    std::string color = MetricSystem::ColorToHex(MinigameLevelRank::TitleColor(next));
    descText->text =
        FormatText(text, all - reached, "<color=#" + color + ">", MinigameLevelRank::Name(next), "</color>");
    rewardText->text = FormatText(Localization::Localize("minigames_coins", "{0} coins"),
                                  MinigamesUtils::Write(manager.checkpointReward));
    nextRankSlider->Show(all, reached - 1);
    nextRankSlider->LightNext();
  }

  void Back() override { GoOn(); }
  void GoOn() {
    if (IsLeaving()) return;
    MinigameManager::Instance()->HandleCheckpointRankUpContinue();
    CloseWindow();
  }

  Ref<Text> rewardText, descText;
  Ref<LampString> nextRankSlider;
};
REGISTER(MinigamesCheckpoint_Window, MinigamesWindow);
