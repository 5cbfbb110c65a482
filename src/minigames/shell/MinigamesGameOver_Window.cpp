#include "economy/CurrencyController.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/values/Format.h"
#include "minigames/shell/LampString.h"
#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigameRankSpriteDisplay.h"
#include "minigames/shell/MinigamesUIController.h"
#include "minigames/shell/MinigamesUtils.h"
#include "minigames/shell/MinigamesWindowManager.h"

// The end of a run. The coins of its chests are collected first, then the player leaves or begins again at the last
// chest.
class MinigamesGameOver_Window : public MinigamesWindow {
 public:
  static void Describe(Members<MinigamesGameOver_Window>& m);

 private:
  void Enabled() override;
  void ShowButtons();
  void Collect();
  void Restart();
  void OpenStore();
  void Back() override { MinigameManager::Instance()->RewardDue() > 0 ? Collect() : GoHome(); }
  void GoHome() { MinigameManager::Instance()->HandleHomeClicked(); }
  // On the way home the window stays, so that no tap falls through to the lobby.
  bool IsDone() const { return IsLeaving() || !MinigamesWindowManager::Instance()->CanShowWindows(); }

  Ref<LampString> nextRankSlider;
  Ref<MinigameRankSpriteDisplay> mainRankDisplay;
  Ref<SceneObject> mainRankDisplayContainer;
  Ref<Text> rankText, checkpointsText, rewardButtonText;
  Ref<Button> collectRewardButton, homeButton, restartButton;
  Ref<CurrencyCollectAnimationInstantiator> coinsAnimControl;
};

void MinigamesGameOver_Window::Enabled() {
  MinigamesWindow::Enabled();
  MinigameManager& manager = *MinigameManager::Instance();
  const MinigameLevelRank& rank = manager.GetCurrentRank();
  int reached = manager.GetCheckpointsCompletedInRank();
  bool named = rank.rankName != "None";
  nextRankSlider->Show(rank.NumCheckpoints(), reached);
  mainRankDisplay->DisplaySprite(rank);
  mainRankDisplayContainer->SetActive(named);
  rankText->text = FormatText("{0} {1}", named ? MinigameLevelRank::Title(rank.rankName) : "",
                              MinigamesUtils::RomanNumeralize(reached));
  checkpointsText->text = std::to_string(manager.ChestsDue());
  rewardButtonText->text = MinigamesUtils::Write(manager.RewardDue());
  ShowButtons();
  manager.TrackMinigameSessionEnd();
}

void MinigamesGameOver_Window::ShowButtons() {
  bool isDue = MinigameManager::Instance()->RewardDue() > 0;
  collectRewardButton->interactable = isDue;
  restartButton->interactable = homeButton->interactable = !isDue;
}

void MinigamesGameOver_Window::Collect() {
  MinigameManager& manager = *MinigameManager::Instance();
  Decimal before = CurrencyController::GetBalance();
  CurrencyController::CreditBalance(manager.RewardDue(), FormatText("MG {0} REWARD", manager.CurrentMinigameName()));
  manager.NoteRewardPaid();
  coinsAnimControl->Play(before, CurrencyController::GetBalance());
  ShowButtons();
}

void MinigamesGameOver_Window::Restart() {
  if (IsDone()) return;
  MinigameManager::Instance()->HandleGameRestart();
  CloseWindow();
}

void MinigamesGameOver_Window::OpenStore() {
  if (IsDone()) return;
  MinigamesUIController::ShowStore(TrackerPurchasePoints::Minigames_Game_Over, &MinigamesUIController::ShowGameOver);
  CloseWindow();
}

void MinigamesGameOver_Window::Describe(Members<MinigamesGameOver_Window>& m) {
  using W = MinigamesGameOver_Window;
  m.field("nextRankSlider", &W::nextRankSlider)
      .field("mainRankDisplay", &W::mainRankDisplay)
      .field("mainRankDisplayContainer", &W::mainRankDisplayContainer)
      .field("rankText", &W::rankText)
      .field("checkpointsText", &W::checkpointsText)
      .field("rewardButtonText", &W::rewardButtonText)
      .field("collectRewardButton", &W::collectRewardButton)
      .field("homeButton", &W::homeButton)
      .field("restartButton", &W::restartButton)
      .field("coinsAnimControl", &W::coinsAnimControl)
      .handler("Collect", &W::Collect)
      .handler("Restart", &W::Restart)
      .handler("GoHome", &W::GoHome)
      .handler("OpenStore", &W::OpenStore);
}
REGISTER(MinigamesGameOver_Window, MinigamesWindow);
