#include "social/leagues/LeaguesManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/time/Time.h"
#include "engine/values/Strings.h"
#include "play/pears/GoldenPearsManager.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"
#include "social/leagues/LeaguesEconomy.h"


namespace {
constexpr double fewestSeconds = 30;  // between two sendings of pears
}

void LeaguesManager::InitMonoSingleton() {
  NotificationCenter::AddObserver(this, "OnServerResponded");
  NotificationCenter::AddObserver(this, "OnServerImportResponded");
  GoldenPearsManager::onPearAwarded.Add(this, &LeaguesManager::OnPearAwarded);
  if (SceneDictator* scenes = SceneDictator::Instance()) scenes->onSceneLoaded.Add(this, &LeaguesManager::OnSceneLoaded);
}

bool LeaguesManager::IsAvailable() {
  return Instance() &&
         GameEcon::IsEnabledAndLevelMet(App::Title().PlayerLevel(), App::GetGameEcon().leaguesUnlockLevel);
}

const Profile& LeaguesManager::MyProfile() {
  static const Profile nobody;
  return Instance() ? Instance()->data.MyProfile() : nobody;
}

void LeaguesManager::OnServerResponded() {
  if (!answered) RequestInitialData();
}

void LeaguesManager::OnServerImportResponded() {
  data.Forget();
  asking = false;
  RequestInitialData();
}

void LeaguesManager::RequestInitialData() {
  if (asking || Strings::Trim(App::Player().id).empty()) return;
  asking = true;
  server.InitialRequest({this, &LeaguesManager::OnInitialData}, {this, [this] { asking = false; }});
}

void LeaguesManager::OnInitialData(const Json& reply) {
  asking = false;
  answered = answered || reply["myself"].IsObject();
  LeaguesEconomy::UpdateSeasonRewardsEconomy(reply["economy"]["season_rewards"]);
  if (const Json& left = reply["season_remaining"]; left.IsNumber())
    seasonEnd = DateTimeCheat::UtcNow().AddSeconds(left.AsDouble());
  LeaguesDataController::UpdateMyProfileInfo(false);
  data.SendPoints();
}

// Pears that came within half a minute of others go now, and a season that has ended meanwhile is noticed.
void LeaguesManager::OnSceneLoaded() {
  if (!answered) return;
  if (IsAvailable() && seasonEnd.Ticks() > 0 && seasonEnd < DateTimeCheat::UtcNow()) RequestInitialData();
  data.SendPoints();
}

void LeaguesManager::OnPearAwarded(int pears) {
  if (!IsAvailable()) return;
  data.AddPoints(pears);
  if (Time::running - lastContributed < fewestSeconds) return;
  lastContributed = Time::running;
  data.SendPoints();
}

// What the game asks by itself may fail in silence; pages and windows that wait hear of it.
void LeaguesManager::HandleError(const Json& reply) {
  std::string reason = reply["errors"][0].AsText();
  if (reason.empty() || reason == "WebException")
    NotificationCenter::PostNotification(this, "OnError_Null_Response");
  else
    NotificationCenter::PostNotification(this, "DisplayLeaguesErrorPopup", {{"reason", reason}});
}

void LeaguesManager::Describe(Members<LeaguesManager>& m) {
  m.handler("OnServerResponded", &LeaguesManager::OnServerResponded)
      .handler("OnServerImportResponded", &LeaguesManager::OnServerImportResponded);
}
REGISTER(LeaguesManager, Component);

static const StarsChanged stars([](int amount) {
  if (LeaguesManager* leagues = LeaguesManager::Instance()) leagues->data.OnStarsChanged(amount);
});
