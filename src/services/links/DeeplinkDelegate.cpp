#include "services/links/DeeplinkDelegate.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/Bootstrapper.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/MetaGameBehavior.h"
#include "device/Device.h"
#include "engine/storage/Stored.h"
#include "phone/HelpshiftPlugin.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "services/awards/AwardController.h"
#include "services/links/DeeplinkComponent.h"
#include "social/invitations/WGInviteManager.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"
#include "tracking/TrackingComponent.h"

namespace {
constexpr Stored<bool> hintWaits{"deeplink_hint"};  // for the next level
constexpr float untilReward = 7;                    // seconds, in which the way to the level is over
}  // namespace

void DeeplinkDelegate::InitMonoSingleton() {
  object->Survive();
  NotificationCenter::AddObserver(this, "GDPRConsented");
}

void DeeplinkDelegate::Start() {
  if (hintWaits) GiveHint();
  QueryDeeplinkComponent();
}

void DeeplinkDelegate::QueryDeeplinkComponent() {
  if (!std::exchange(isAsyncing, true)) CallLater("DoDeeplinkLogic", 0.1f);
}

void DeeplinkDelegate::DoDeeplinkLogic() {
  isAsyncing = false;
  Bootstrapper* ways = Bootstrapper::Instance();
  // Links go on once the player has agreed. The first scene asks for that; where an account that hasn't agreed was heard
  // of since, the lobby does.
  if (App::Player().Properties().ShouldShowGdprConsent()) {
    if (ways && ways->CanLoadScenes()) ways->HandleNoDeeplinkMinigame();
    return;
  }
  std::string label, notificationType;
  if (auto link = links->Next()) {
    label = Follow(*link);
    notificationType = link->notificationType;
    links->SetConsumed();
  } else if (ways) {
    ways->HandleNoDeeplinkMinigame();
  }
  TrackingComponent::TrackSession(false, false);
  TrackingComponent::TrackLogin(label, notificationType);
  if (links->HasMore()) QueryDeeplinkComponent();
}

// Gives the name by which analytics know what has brought the player: the last thing that the link wanted.
std::string DeeplinkDelegate::Follow(const DeeplinkContent& link) {
  AwardController::AddAwards(link.currentRewards, untilReward);
  if (link.noAds && link.noAdsDuration == 0) App::Player().SetRemovedAds(true);
  if (link.noAdsDuration > 0) AdsManager::AddNoAdsCooldown(link.noAdsDuration);
  if (link.noAds) AdsUIController::ShowOrHideBanner();
  if (link.hint && !hintWaits) {
    hintWaits = true;
    GiveHint();
  }
  if (!link.inviteCode.empty()) WGInviteManager::SafeSaveAndSend(link.inviteCode);
  App::Player().SaveState();

  App::Tracker().Track(Events::DEEPLINK_PARSED, link.trackingData);
  if (link.notificationType == "helpshift") HelpshiftPlugin::ShowSupport();
  if (!link.openUrl.empty()) Device::OpenAddress(link.openUrl);
  Navigate(link);
  if (!link.challengeFriend.IsNull()) FriendChallenged::Run(link.challengeFriend);

  const std::pair<bool, const char*> wanted[] = {{link.miniGame > 0 && !link.scene, "Load_Minigame"},
                                                 {link.scene, "Load_Scene"},
                                                 {!link.challengeFriend.IsNull(), "Challenge_Friend"},
                                                 {!link.inviteCode.empty(), "Invite_Code"},
                                                 {link.hint, "Show_Hint"},
                                                 {link.dailyChallenge, "Daily_Challenge"},
                                                 {!link.currentRewards.empty(), "Currency_Reward"},
                                                 {!link.openUrl.empty(), "Open_URL"}};
  for (auto& [isWanted, label] : wanted)
    if (isWanted) return label;
  return {};
}

void DeeplinkDelegate::Navigate(const DeeplinkContent& link) {
  Bootstrapper* ways = Bootstrapper::Instance();
  SceneType present = SceneDictator::GetActiveSceneType();
  if (link.notificationType == "lobby" && present != SceneType::Bootstrap && present != SceneType::Lobby)
    App::Title().LoadScene(SceneType::Lobby, false);
  if (!ways) return;
  if (link.scene)
    EnterLevel();
  else if (link.miniGame > 0)
    ways->HandleDeeplinkIntoMinigame(link.miniGame);
  else
    ways->HandleNoDeeplinkMinigame();
}

Routine DeeplinkDelegate::EnterLevel() {
  co_await Seconds{3};
  if (Bootstrapper* ways = Bootstrapper::Instance()) ways->HandleDeeplinkMainGame();
}

Routine DeeplinkDelegate::GiveHint() {
  auto isReady = [] {
    WordRegion* board = WordRegion::Instance();
    return board && board->IsReady();
  };
  do {
    co_await Until{isReady};
    co_await Seconds{1};  // so that the player sees it arrive
  } while (!isReady());
  hintWaits = false;
  WordRegion::Instance()->HintReward();
}

void DeeplinkDelegate::Describe(Members<DeeplinkDelegate>& m) {
  m.handler("DoDeeplinkLogic", &DeeplinkDelegate::DoDeeplinkLogic)
      .handler("GDPRConsented", &DeeplinkDelegate::QueryDeeplinkComponent);
}
REGISTER(DeeplinkDelegate, Component);
