#pragma once

#include "economy/OwedCoins.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/interface/CanvasGroup.h"
#include "titles/askerlane/complete/QZAPickerGameButton.h"
#include "titles/askerlane/progress/QZAPrize.h"
#include "titles/askerlane/quiz/QZAStageWindow.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/lists/Repeated.h"

// The end of a quiz. A lost one shows how far the chapter is; a won one a closed chest, then its cards, then what the
// turned card has brought. The chest waits for its player, also in the lobby of the next start.
class QZALevelComplete : public QZAStageWindow {
 public:
  static constexpr OwedCoins chapterCoins{"QZAChapterComplete"};  // for each ten quizzes

  static void Describe(Members<QZALevelComplete>& m);

 private:
  void Created() override;
  void Enabled() override;
  void Update() override;
  void OnBack() override;

  void Refresh();
  void SetupLevelFailureState();
  void SetupPreGameState(const QZAPrize& prize);
  void SetupPostMinigameState(const QZAPrize& prize);
  void ShowProgress(Text& text, Image& bar) const;
  void OnOpenClicked() { StartMinigame(); }
  Routine StartMinigame();
  void MultiplierPicked(size_t place);
  Routine AnimateReveal(size_t picked);
  Routine FlyRewards(Decimal coinsBefore, int starsBefore);
  void NextQuizButtonClicked();
  void GoHome();
  void ChallengeFriend();
  void PostLevelVideoButtonClicked(bool connected);

  Ref<SceneObject> levelFailureGroup, levelSuccessGroup, postMinigameGroup;
  // After a lost quiz.
  Ref<Text> failureTitle, failurePointRewardText, failureLevelProgressText, failureTryAgainCost;
  Ref<Image> failureLevelProgressBar;
  // The chest and its cards.
  Ref<Text> pregameCointext, pregameStarText;
  Ref<CanvasGroup> stakes, minigameOpenText;
  Ref<Button> pregameOpenButton;
  Ref<Image> chestImage, minigameBackdrop;
  Ref<SceneObject> chestRays;
  Repeated<QZAPickerGameButton> gameButtons;
  // What was in it.
  Ref<Text> postMinigamePoints, postMinigameCoins, postMinigameChapterProgressText;
  Ref<SceneObject> postMinigameTryAgainCost;
  Ref<Text> entryCostText;
  Ref<Image> postMinigameChapterProgressBar, postMinigameCardImage, postMinigameChestImage;
  Ref<CurrencyCollectAnimationInstantiator> coins, stars;
  Ref<SceneObject> menuButton;
  std::vector<Ref<PaneNetworkedButton>> videoButtons;  // coins for the next quiz, whatever came of this one
  // "Can you beat my time?"
  Ref<SceneObject> challengeFriendGroup;
  Ref<Text> completionTimeText;
};
