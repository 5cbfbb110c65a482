#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "minigames/shell/LampString.h"
#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigameRankSpriteDisplay.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/shell/MinigamesAdsController.h"
#include "minigames/shell/MinigamesUIController.h"
#include "minigames/shell/MinigamesUtils.h"
#include "minigames/shell/MinigamesWindowManager.h"
#include "player/Player.h"
#include "tracking/Events.h"
#include "ui/Localization.h"
#include "ui/windows/WGMessagePopup.h"

// A run has failed. The player goes on for coins or for videos, or takes home what was won.
class MinigamesContinue_Window : public MinigamesWindow {
 public:
  static void Describe(Members<MinigamesContinue_Window>& m);

 private:
  void Enabled() override;
  void ShowVideos();
  void UseCoins();
  void WatchVideo();
  void OnVideoWatched();
  void TellThereIsNoVideo();
  void GoOn();
  void Decline();
  void OpenStore() { LeaveForStore(TrackerPurchasePoints::Minigames_Game_Over); }
  void LeaveForStore(TrackerPurchasePoints point);
  void Back() override { Decline(); }

  static const MinigameScreen::AnotherTry& Offer() { return MinigameScreen::Instance()->anotherTry; }
  bool VideosDone() const {
    const MinigameManager& manager = *MinigameManager::Instance();
    return manager.numVideosWatched >= manager.numVideosRequired || manager.QAHACK_FreeContinues;
  }

  Ref<Text> useCoinsButtonText, useCoinsButtonText_largeCount;
  Ref<SceneObject> watchVideosContinueGroup, watchVideosGroup;
  Ref<Text> watchVideosButtonText, watchVideosButtonText_largeCount;
  Ref<Text> rankText, plusLivesText, sliderText;
  std::vector<Ref<MinigameRankSpriteDisplay>> rankDisplayIcons;
  Ref<Image> lifeDisplayImage;
  Ref<LampString> nextRankSlider;
};

void MinigamesContinue_Window::Enabled() {
  MinigamesWindow::Enabled();
  unasked = true;  // in quick games a finger may still be coming down where a button appears
  const MinigameManager& manager = *MinigameManager::Instance();
  const MinigamePlayerData& data = manager.currentPlayerData;
  const MinigameLevelRank& rank = manager.GetCurrentRank();

  Decimal from = data.rankIndex < 1 ? 100 : manager.currentRankData.At(data.rankIndex - 1).percentPlayersComplete;
  Decimal way = rank.percentPlayersComplete - from;
  Decimal reach = from + way * manager.GetCheckpointsCompletedInRank() / std::max(rank.NumCheckpoints() - 1, 1);
  sliderText->text =
      reach < 100 ? FormatText(Localization::Localize("minigames_reach_point", "Only {0}% of players reach this point"),
                               MinigamesUtils::Write(reach))
                  : Localization::Localize("minigames_reach_all", "Everybody gets this far. Go on!");
  nextRankSlider->Show(manager.GetLevelsToNextCheckpoint(),
                       manager.GetPlayerLevelInCurrentRank() - data.checkpointLevel);

  bool named = rank.rankName != "None";
  rankText->object->SetActive(named);
  rankText->text = MinigameLevelRank::Title(rank.rankName);
  rankText->color = MinigameLevelRank::TitleColor(rank.rankName);
  for (auto& icon : rankDisplayIcons) {
    icon->object->SetActive(named);
    icon->DisplaySprite(rank);
  }

  lifeDisplayImage->picture = Offer().picture;
  plusLivesText->text = Offer().count;
  useCoinsButtonText->text = Localization::Localize("minigames_continue_coins", "CONTINUE w/ COINS");
  useCoinsButtonText_largeCount->text = MinigamesUtils::Write(manager.GetCurrentContinueCost());
  ShowVideos();
}

void MinigamesContinue_Window::ShowVideos() {
  const MinigameManager& manager = *MinigameManager::Instance();
  watchVideosContinueGroup->SetActive(VideosDone());
  watchVideosGroup->SetActive(!VideosDone());
  int left = manager.numVideosRequired - manager.numVideosWatched;
  watchVideosButtonText_largeCount->object->SetActive(manager.numVideosRequired > 1);
  watchVideosButtonText_largeCount->text = FormatText("{0}/{1}", manager.numVideosWatched, manager.numVideosRequired);
  watchVideosButtonText->text =
      left < 2 ? Localization::Localize("minigames_continue_video", "CONTINUE w/ VIDEO")
               : FormatText(Localization::Localize("minigames_continue_videos", "CONTINUE w/ {0} VIDEOS"), left);
}

void MinigamesContinue_Window::GoOn() {
  MinigameManager::Instance()->HandleGameContinue();
  CloseWindow();
}

void MinigamesContinue_Window::UseCoins() {
  if (IsLeaving()) return;
  MinigameManager& manager = *MinigameManager::Instance();
  Decimal cost = manager.GetCurrentContinueCost();
  if (!CurrencyController::DebitBalance(cost, FormatText("MG {0} CONTINUE", manager.CurrentMinigameName())))
    return LeaveForStore(Offer().ifShort);
  manager.Cointinue(cost);
  manager.numCoinContinuesUsed++;
  GoOn();
}

void MinigamesContinue_Window::WatchVideo() {
  if (IsLeaving()) return;
  MinigameManager& manager = *MinigameManager::Instance();
  if (VideosDone()) {
    manager.numVideosRequired++;
    manager.numVideosWatched = 0;
    return GoOn();
  }
  HeyZapAdTag tag = Offer().isLives ? HeyZapAdTag::rewarded_mg_lives : HeyZapAdTag::rewarded_mg_continue;
  if (!MinigamesAdsController::ShowIncentivizedVideo(tag, {this, &MinigamesContinue_Window::OnVideoWatched}))
    TellThereIsNoVideo();
}

// The player then taps the button once more to go on.
void MinigamesContinue_Window::OnVideoWatched() {
  MinigameManager& manager = *MinigameManager::Instance();
  manager.numVideosWatched++;
  ShowVideos();
  if (manager.numVideosWatched == manager.numVideosRequired)
    App::Player().AddCredits(0, Offer().isLives ? Events::WG_MINIGAME_LIVES : Events::WG_MINIGAME_CONTINUE);
}

void MinigamesContinue_Window::TellThereIsNoVideo() {
  WGMessagePopup::Show(
      {.title = Localization::Localize("unavailable_upper", "UNAVAILABLE"),
       .text = Localization::Localize("no_videos_explanation", "Sorry, no videos available at this time."),
       .answers = {{Localization::Localize("try_again_later_upper", "TRY AGAIN LATER"),
                    [] {
                      MinigamesUIController::ShowContinue();
                      return true;
                    }}}},
      true);
  CloseWindow();
}

void MinigamesContinue_Window::Decline() {
  if (IsLeaving()) return;
  MinigameManager::Instance()->numVideosWatched = 0;
  MinigamesUIController::ShowGameOver();
  CloseWindow();
}

void MinigamesContinue_Window::LeaveForStore(TrackerPurchasePoints point) {
  if (IsLeaving()) return;
  MinigamesUIController::ShowStore(point, &MinigamesUIController::ShowContinue);
  CloseWindow();
}

void MinigamesContinue_Window::Describe(Members<MinigamesContinue_Window>& m) {
  using W = MinigamesContinue_Window;
  m.field("useCoinsButtonText", &W::useCoinsButtonText)
      .field("useCoinsButtonText_largeCount", &W::useCoinsButtonText_largeCount)
      .field("watchVideosContinueGroup", &W::watchVideosContinueGroup)
      .field("watchVideosGroup", &W::watchVideosGroup)
      .field("watchVideosButtonText", &W::watchVideosButtonText)
      .field("watchVideosButtonText_largeCount", &W::watchVideosButtonText_largeCount)
      .field("rankText", &W::rankText)
      .field("rankDisplayIcons", &W::rankDisplayIcons)
      .field("plusLivesText", &W::plusLivesText)
      .field("lifeDisplayImage", &W::lifeDisplayImage)
      .field("nextRankSlider", &W::nextRankSlider)
      .field("sliderText", &W::sliderText)
      .handler("UseCoins", &W::UseCoins)
      .handler("WatchVideo", &W::WatchVideo)
      .handler("Decline", &W::Decline)
      .handler("OpenStore", &W::OpenStore);
}
REGISTER(MinigamesContinue_Window, MinigamesWindow);
