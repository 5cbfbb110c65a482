#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameScreen.h"

// The least that the shell can carry, for its developers: buttons that collect, win, fail and pause.
class SnakeGameManager : public MinigameScreen {
 public:
  const Button* CollectButton() const { return objButton.get(); }

  static void Describe(Members<SnakeGameManager>& m) {
    using S = SnakeGameManager;
    m.field("pauseText", &S::pauseText)
        .field("levelText", &S::levelText)
        .field("objText", &S::objText)
        .field("failButton", &S::failButton)
        .field("winButton", &S::winButton)
        .field("objButton", &S::objButton)
        .field("pauseButton", &S::pauseButton);
  }

 private:
  void Start() override {
    MinigameScreen::Start();
    failButton->clicked.Add({this, &SnakeGameManager::HandleFailed});
    winButton->clicked.Add({this, &SnakeGameManager::InstantWin});
    objButton->clicked.Add({this, &SnakeGameManager::HandleCollectedObjective});
    pauseButton->clicked.Add({this, &SnakeGameManager::OnPauseInput});
  }

  void Begin(int level) override {
    paused = true;
    collected = 0;
    required = std::min(20, level + 3);
    UpdateUI();
  }
  void Resume() override { Begin(Level()); }

  void HandleCollectedObjective() {
    if (collected >= required) return;
    collected++;
    UpdateUI();
    if (collected == required) Solved();
  }
  void InstantWin() {
    collected = std::max(collected, required - 1);
    HandleCollectedObjective();
  }
  void HandleFailed() {
    paused = true;
    UpdateUI();
    Failed();
  }
  void OnPauseInput() {
    paused = !paused;
    UpdateUI();
  }

  void UpdateUI() {
    pauseText->text = paused ? "PAUSED" : "";
    levelText->text = FormatText("Lvl {0}", Level());
    objText->text = FormatText("{0}/{1}", collected, required);
  }

  int collected = 0, required = 3;
  bool paused = true;
  Ref<Text> pauseText, levelText, objText;
  Ref<Button> failButton, winButton, objButton, pauseButton;
};
REGISTER(SnakeGameManager, MinigameScreen);

class SnakeAutopilot : public MinigameAutopilot {
  void RunAction() override { Tap(Objects::First<SnakeGameManager>()->CollectButton()); }
};
REGISTER(SnakeAutopilot, MinigameAutopilot);
