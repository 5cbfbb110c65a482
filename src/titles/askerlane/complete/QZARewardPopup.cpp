/*
 * Shows the coins owed for a chapter and pays them out. Opening fills in the texts and wires the
 * buttons; a watched video adds the same amount to the debt, and collecting pays whatever is owed
 * by then and closes the window after the animation. The debt lives in
 * QZALevelComplete::chapterCoins, outside the window, so closing it early can still pay.
 */
#include "titles/askerlane/complete/QZARewardPopup.h"

#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "titles/askerlane/complete/QZALevelComplete.h"

void QZARewardPopup::Enabled() {
  WGFlyoutWindow::Enabled();
  collectButton->clicked.Add(this, &QZARewardPopup::CollectReward);
  noThanksButton->clicked.Add(this, &QZARewardPopup::CollectReward);
  doubleCoinsButton->onConnectionClick = {this, &QZARewardPopup::OnClick_DoubleCoinsButton};
  rewardText->Set(QZALevelComplete::chapterCoins.Amount());
  levelText->text = FormatText("Level {0} reached!", App::Player().level);
  UpdateRewardUI();
}

bool QZARewardPopup::IsEligibleForDoubleCoins() const {
  return !wasDoubled && App::GetGameSpecificEcon<QZAEcon>().doubleChapterRewardEnabled &&
         AdsUIController::CanShowIncentivizedVideo();
}

void QZARewardPopup::UpdateRewardUI() {
  // Both plain buttons lead to CollectReward. Just one of them shows: "no thanks" beside the video
  // offer, "collect" without it.
  const bool offer = IsEligibleForDoubleCoins();
  collectButton->object->SetActive(!offer);
  doubleCoinsButton->object->SetActive(offer);
  noThanksButton->object->SetActive(offer);
}

void QZARewardPopup::OnClick_DoubleCoinsButton(bool connected) {
  // Without a connection the video isn't even tried. The message is told which of the two went
  // wrong.
  if (!connected || !AdsUIController::ShowIncentivizedVideo(HeyZapAdTag::rewarded_chapter_complete, false,
                                                            {this, &QZARewardPopup::OnVideoWatched}))
    AdsUIController::TellThereIsNoVideo(connected);
}

void QZARewardPopup::OnVideoWatched() {
  wasDoubled = true;
  // Read before Owe adds to it: with 50 owed, another 50 is added and the text counts from 50 to
  // 100.
  Decimal single = QZALevelComplete::chapterCoins.Amount();
  QZALevelComplete::chapterCoins.Owe(single);
  rewardText->Tween(single, single * 2, 1.5f);
  UpdateRewardUI();
}

void QZARewardPopup::CollectReward() {
  collectButton->interactable = noThanksButton->interactable = false;
  // The balance has to be read before Pay, as the animation counts from the old one to the new.
  Decimal before = CurrencyController::GetBalance();
  QZALevelComplete::chapterCoins.Pay();
  animator->onComplete = {this, &QZARewardPopup::CloseWindow};
  animator->Play(before, CurrencyController::GetBalance());
}

// However it closes, the coins are the player's.
void QZARewardPopup::Disabled() {
  QZALevelComplete::chapterCoins.Pay();
  WGFlyoutWindow::Disabled();
}

void QZARewardPopup::Describe(Members<QZARewardPopup>& m) {
  m.field("collectButton", &QZARewardPopup::collectButton)
      .field("doubleCoinsButton", &QZARewardPopup::doubleCoinsButton)
      .field("noThanksButton", &QZARewardPopup::noThanksButton)
      .field("animator", &QZARewardPopup::animator)
      .field("rewardText", &QZARewardPopup::rewardText)
      .field("levelText", &QZARewardPopup::levelText);
}
REGISTER(QZARewardPopup, WGFlyoutWindow);
