/*
 * Shows the state of the quiz around its questions and lets the player go on, use an extra life,
 * or watch a video for gems. Refresh draws everything from the controller's current quiz, both
 * when the window is enabled and after an extra life changed that quiz. The window keeps no copy
 * of the progress; decisions about what comes next stay with the controller, which OnClick calls
 * before it closes the window.
 */
#include "titles/askerlane/quiz/QZAQuestionComplete.h"

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "services/adverts/WGFreeHintPopup.h"
#include "titles/askerlane/complete/Chests.h"
#include "titles/askerlane/progress/QZAPlayerPersistenceManager.h"
#include "titles/askerlane/quiz/QZAMainController.h"
#include "titles/askerlane/subjects/QZAUtils.h"

void QZAQuestionComplete::Enabled() {
  QZAStageWindow::Enabled();
  nextQuestionButton->clicked.Add(this, &QZAQuestionComplete::OnClick);
  extraLifeButton->onClick.Add(this, &QZAQuestionComplete::OnClickExtraLife);
  Refresh();
}

// Needs a current quiz, which it dereferences without asking; the one that has just ended will do.
void QZAQuestionComplete::Refresh() {
  QZAMainController* controller = QZAMainController::Instance();
  const QZAQuizProgress& quiz = *controller->GetCurrentGame();
  const bool isWon = quiz.SuccessfullyCompletedQuiz();
  categoryImage->picture = QZAUtils::GetCategoryIcon(quiz.quizCategory);
  categoryText->text = QZAUtils::GetCategoryName(quiz.quizCategory);
  levelProgressText->text = isWon                              ? "You Did It!"
                            : controller->IsPlayingChallenge() ? "CHALLENGE"
                                                               : "LEVEL " + std::to_string(quiz.quizLevel);
  starsEarnedText->text = std::to_string(quiz.TotalPointsGained());
  // A friend's quiz has no chest.
  if (controller->IsPlayingChallenge()) {
    chestImage->picture = "askerlane/prizes/cup";
    coinRewardText->text = App::GetGameEcon().cafRewardCoins.ToText();
  } else {
    chestImage->picture = Chests::Picture(quiz.myChest, false);
    coinRewardText->text = std::to_string(quiz.GetQuizBaseReward());
  }
  InformQuizProgressIcons(quiz);

  // The order decides: a won quiz also has previous questions, so winning is asked first, and NEXT
  // QUESTION is left for a quiz that is under way and not lost.
  playButtonText->text = isWon                            ? "YOU WIN!"
                         : quiz.previousQuestions.empty() ? "START QUIZ"
                         : quiz.IsLost()                  ? "END QUIZ"
                                                          : "NEXT QUESTION";
  extraLifeButton->object->SetActive(!isWon);
  // The button is there before a loss too, but OnClickExtraLife ignores taps until the quiz is
  // lost.
  extraLifeButton->Init(quiz.IsLost());
  freeCoinButton->SetActive(!isWon && AdsUIController::VideoAdsAllowed());
  removeAdsButton->SetActive(isWon && !App::Player().RemovedAds());
  if (isWon) {
    bulbs->Race(3);
    WGSoundController::Play(GeneralClip::LevelComplete);
  }
}

// What was answered, and which question comes next.
void QZAQuestionComplete::InformQuizProgressIcons(const QZAQuizProgress& quiz) {
  // With a quizLength of 5 and two counted answers, icons 0 and 1 show right or wrong, icon 2 is
  // next, and 3 and 4 show none of these signs. A lost quiz has no next icon.
  auto answered = quiz.CountedAnswerData();
  progressIcons.Show(static_cast<size_t>(quiz.quizLength));
  for (size_t i = 0; i < static_cast<size_t>(quiz.quizLength); i++) {
    const QZAQuestionHistory* question = i < answered.size() ? answered[i] : nullptr;
    SceneObject& icon = progressIcons[i];
    icon.Find("Right")->SetActive(question && question->AnsweredCorrectly());
    icon.Find("Wrong")->SetActive(question && !question->AnsweredCorrectly());
    icon.Find("Next")->SetActive(i == answered.size() && !quiz.IsLost());
  }
}

void QZAQuestionComplete::OnClick() {
  // Disabled first, so that a second tap can't conclude the same question twice.
  nextQuestionButton->interactable = false;
  QZAMainController::Instance()->ConcludeQuestionComplete();
  CloseWindow();
}

void QZAQuestionComplete::OnClickExtraLife() {
  QZAMainController* quiz = QZAMainController::Instance();
  if (!quiz->GetCurrentGame()->IsLost()) return;
  // A free life goes first: PurchaseExtraLife is only reached without one, so no gems are spent
  // while a free life is available. If the purchase fails, the window gives way to the gem store
  // and the quiz stays lost.
  if (!QZADataParser::Instance()->PlayerPersistance().FreeLifeAvailable() && !quiz->PurchaseExtraLife())
    return OfferGems(TrackerPurchasePoints::Extra_Life_OOC);
  quiz->OnExtraLifeClicked();
  // The wrong answer no longer counts now, so icons, button text and the extra life button have to
  // be drawn again.
  Refresh();
}

void QZAQuestionComplete::OnClickWatchVideo() {
  auto* video = App::Title().ShowPaneMonolith<WGFreeHintPopup>(true);
  if (video)
    video->InitWithTag(HeyZapAdTag::rewarded_level_complete, "ad_seen_rewarded_question_complete",
                       CurrencyRewardType::Gems);
  GiveWayTo(video);
}

void QZAQuestionComplete::Describe(Members<QZAQuestionComplete>& m) {
  using Q = QZAQuestionComplete;
  m.field("nextQuestionButton", &Q::nextQuestionButton)
      .field("playButtonText", &Q::playButtonText)
      .field("levelProgressText", &Q::levelProgressText)
      .field("categoryText", &Q::categoryText)
      .field("starsEarnedText", &Q::starsEarnedText)
      .field("coinRewardText", &Q::coinRewardText)
      .field("extraLifeButton", &Q::extraLifeButton)
      .field("freeCoinButton", &Q::freeCoinButton)
      .field("removeAdsButton", &Q::removeAdsButton)
      .field("chestImage", &Q::chestImage)
      .field("categoryImage", &Q::categoryImage)
      .field("bulbs", &Q::bulbs)
      .field("progressIcons", &Q::progressIcons)
      .handler("OnClickWatchVideo", &Q::OnClickWatchVideo);
}
REGISTER(QZAQuestionComplete, QZAStageWindow);
