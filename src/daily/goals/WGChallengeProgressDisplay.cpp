/*
 * Fills one goal's row from its task and definition and runs the row's buttons. The window keeps
 * its rows and calls Init on them again, so Init sets each state afresh. Collecting is handed back
 * to the window, while the action button posts, invites or opens the daily challenge by way of
 * parentPopup, which Init sets before anything can be clicked.
 */
#include "daily/goals/WGChallengeProgressDisplay.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "daily/goals/WGChallengeController.h"
#include "daily/goals/WGChallengeWindow.h"
#include "levels/LevelScene.h"
#include "phone/SharePlugin.h"
#include "tracking/TrackingComponent.h"
#include "ui/windows/WGMessagePopup.h"

void WGChallengeProgressDisplay::Init(const ChallengeTask& task, const WGChallengeDefinition& goal,
                                      WGChallengeWindow& window) {
  parentPopup = &window;
  bool complete = task.IsComplete();
  collectButton->object->SetActive(complete);
  // OnCollected switches the button off while the coins are animated, so a row that is used again
  // must have it switched back on.
  collectButton->interactable = true;
  // The kind is captured by value because task refers to an element of the window's temporary copy
  // of the list, which is gone by the time of a click.
  collectButton->clicked.Replace({&window, [&window, kind = task.subject] { window.OnClickCollect(kind); }});
  reached->SetActive(complete);
  fillBarParentObject->SetActive(!complete);
  int extra = WGChallengeController::GetExtraChallengeReward(task.subject);
  petIcon->SetActive(complete && extra > 0);
  buttonCoinValueText->text = prizeText->text = std::to_string(WGChallengeController::ChallengeReward() + extra);
  challengeImage->picture = goal.image;
  challengeNameText->text = goal.name.Localized();
  progressBar->target = 1;
  progressBar->SetCurrent(task.GetPercent());
  progressText->text = std::to_string(task.progress) + "/" + std::to_string(task.target);
  // A complete goal passes ExtraWords, a kind that ShowAction has no action for, so the action
  // button is hidden beside the collect button whatever the goal is.
  ShowAction(complete ? ChallengeType::ExtraWords : task.subject);
}

void WGChallengeProgressDisplay::ShowAction(ChallengeType kind) {
  bool posts = kind == ChallengeType::TwitterPost;
  // Without a class registered as WGInvite there is nothing to open, so the invitation goal then
  // has no button.
  bool invites = kind == ChallengeType::FriendInvite && ClassInfo::Find("WGInvite");
  bool plays = kind == ChallengeType::DailyChallenge && WGDailyChallengeManager::FeatureAvailable() &&
               !LevelScene::isDaily && !WGDailyChallengeManager::CurrentChallengeComplete();
  challengeButton->object->SetActive(posts || invites || plays);
  // Reads the state of both buttons, so Init must have set collectButton and the line above
  // challengeButton; the prize shows only when neither of them does.
  prize->SetActive(!collectButton->object->IsActive() && !challengeButton->object->IsActive());
  // Invite is also the label when no action applies, but then the button is hidden.
  challengeButtonText->text = plays   ? Localization::Localize("daily_play", "Play")
                              : posts ? Localization::Localize("post", "Post")
                                      : Localization::Localize("invite", "Invite");
  challengeButton->onConnectionClick = {this, [this, posts, plays](bool connected) {
                                          if (!connected)
                                            parentPopup->GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true));
                                          else
                                            plays ? PlayDailyChallenge() : posts ? Post() : Invite();
                                        }};
}

void WGChallengeProgressDisplay::PlayDailyChallenge() {
  App::Title().ShowPaneMonolith("WGDailyChallengeV2Popup", false);
  parentPopup->CloseWindow();
}

void WGChallengeProgressDisplay::Post() {
  const GameConfig& config = App::Configuration().gameConfig;
  TrackingComponent::SetCurrentIntent(TrackingComponent::AppPauseIntent::Twitter);
  SharePlugin::ShareTwitter(config.twitterViralText, config.twitterInviteURL);
  // The post is counted before SetupUI runs, so that the rows are redrawn with the new progress.
  WGChallengeController::Instance()->OnTweetSent();
  parentPopup->SetupUI();
}

void WGChallengeProgressDisplay::Invite() { parentPopup->OpenInPlace("WGInvite"); }

void WGChallengeProgressDisplay::Describe(Members<WGChallengeProgressDisplay>& m) {
  using D = WGChallengeProgressDisplay;
  m.field("collectButton", &D::collectButton)
      .field("petIcon", &D::petIcon)
      .field("reached", &D::reached)
      .field("prize", &D::prize)
      .field("prizeText", &D::prizeText)
      .field("buttonCoinValueText", &D::buttonCoinValueText)
      .field("progressText", &D::progressText)
      .field("challengeNameText", &D::challengeNameText)
      .field("challengeImage", &D::challengeImage)
      .field("fillBarParentObject", &D::fillBarParentObject)
      .field("progressBar", &D::progressBar)
      .field("challenge_Button", &D::challengeButton)
      .field("challengeButtonText", &D::challengeButtonText);
}
REGISTER(WGChallengeProgressDisplay, Component);
