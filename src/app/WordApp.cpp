/*
 * Starts the game and tells the other parts when they may begin. StartApp reads the economy and
 * then launches two timed routines; the first sets a flag and posts a notification, and a little
 * later sets a second flag and runs an event. When server data arrives, the economy is read again
 * before those who show prices are told.
 */
#include "core/app/WordApp.h"

#include "core/NotificationCenter.h"
#include "core/app/AppConfigs.h"
#include "device/Device.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PurchasesComponent.h"
#include "levels/LevelScene.h"
#include "services/adverts/AdsComponent.h"
#include "services/consent/UserConsentComponent.h"
#include "services/links/DeeplinkComponent.h"
#include "services/links/DeeplinkPlugin.h"
#include "services/reminders/LocalNotificationsComponent.h"
#include "services/requests/UpdatePromptComponent.h"
#include "social/accounts/FacebookComponent.h"
#include "social/invitations/ViralComponent.h"
#include "tracking/WordTrackingComponent.h"
#include "ui/Localization.h"

CallbackList<> WordApp::deferredGameUIReadyEvent;
CallbackList<> WordApp::deferredServerDataReady;

const std::string& WordApp::GamePathName() { return Configuration().appConfig.gamePathName; }

std::vector<App::MakeComponent> WordApp::GameComponents() {
  return {Make<PurchasesComponent>,          Make<AdsComponent>,
          Make<WordTrackingComponent>,       Make<DeeplinkComponent>,
          Make<LocalNotificationsComponent>, Make<UpdatePromptComponent>,
          Make<FacebookComponent>,           Make<ViralComponent>,
          Make<UserConsentComponent>};
}

// The knobs are read before the ready signal is set going, so that its listeners find the economy
// filled.
void WordApp::StartApp() {
  Localization::SetGameName(Configuration().appConfig.gameName);
  GetGameEcon().ReadFromKnobs();
  PostDeferredReady();
  SendDeferredLink();
  Device::KeepScreenOn(true);
}

// Leaves the first scene time to settle.
Routine WordApp::PostDeferredReady() {
  for (int frame = 0; frame < 40; frame++) co_await EndOfFrame{};
  // Set before posting, so that a listener asking IsDeferredReady gets true, and one that comes
  // too late for the notification can still find out.
  isDeferredReady = true;
  NotificationCenter::PostNotification(nullptr, "OnDeferredReady");
  co_await Seconds{0.75f};
  deferredEventHasFired = true;
  deferredGameUIReadyEvent.Run();
}

Routine WordApp::SendDeferredLink() {
  co_await Seconds{3};
  DeeplinkPlugin::SendDeferredLinkToAdjust();
}

void WordApp::OnServerUpdatedData() {
  // Observers of this one still see the old economy; new values are in place from OnKnobsRead on.
  NotificationCenter::PostNotification(nullptr, "OnServerSync");
  LevelScene::FollowPlayer();
  GetGameEcon().ReadFromKnobs();
  NotificationCenter::PostNotification(nullptr, "OnKnobsRead");  // for whoever shows a price
  ReportServerData();
  UpdateComponents();
}

Routine WordApp::ReportServerData() {
  co_await Seconds{0.5f};
  deferredServerDataReady.Run();
}

bool WordApp::IsDeferredReady() {
  // The cast gives null when the current application is not a WordApp, and the answer is then
  // false.
  auto* app = dynamic_cast<WordApp*>(Current());
  return app && app->isDeferredReady;
}

bool WordApp::DeferredEventHasFired() {
  auto* app = dynamic_cast<WordApp*>(Current());
  return app && app->deferredEventHasFired;
}

REGISTER(WordApp, App);
