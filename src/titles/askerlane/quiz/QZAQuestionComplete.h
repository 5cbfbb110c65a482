/*
 * Declares the window that stands around the questions, built on the stage window, which brings
 * the back key, menu and store.
 */
#pragma once

#include "engine/interface/Image.h"
#include "titles/askerlane/quiz/Marquee.h"
#include "titles/askerlane/quiz/QZAExtraLifeButton.h"
#include "titles/askerlane/quiz/QZAStageWindow.h"
#include "ui/lists/Repeated.h"

struct QZAQuizProgress;

// The step before, between and after the questions: how far the quiz is, and what is at stake.
class QZAQuestionComplete : public QZAStageWindow {
 public:
  static void Describe(Members<QZAQuestionComplete>& m);

 private:
  void Enabled() override;
  // Counts for the store opened from the stage window's OpenStore; the offer after a failed extra
  // life purchase names its own point.
  TrackerPurchasePoints StorePoint() const override { return TrackerPurchasePoints::Post_Question_Store; }

  // To be called again after whatever changes the quiz while the window is open.
  void Refresh();
  void InformQuizProgressIcons(const QZAQuizProgress& quiz);
  void OnClick();
  void OnClickExtraLife();
  void OnClickWatchVideo();

  Ref<Button> nextQuestionButton;
  Ref<Text> playButtonText, levelProgressText, categoryText, starsEarnedText, coinRewardText;
  Ref<QZAExtraLifeButton> extraLifeButton;
  Ref<SceneObject> freeCoinButton, removeAdsButton;
  Ref<Image> chestImage, categoryImage;
  Ref<Marquee> bulbs;
  Repeated<SceneObject> progressIcons;
};
