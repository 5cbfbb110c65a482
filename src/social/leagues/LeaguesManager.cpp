#include "social/leagues/LeaguesManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "net/JsonApiRequester.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"

void LeaguesManager::InitMonoSingleton() {
  NotificationCenter::AddObserver(this, "OnServerResponded");
  NotificationCenter::AddObserver(this, "OnServerImportResponded");
}

bool LeaguesManager::IsAvailable() {
  return Instance() &&
         GameEcon::IsEnabledAndLevelMet(App::Title().PlayerLevel(), App::GetGameEcon().leaguesUnlockLevel);
}

Profile* LeaguesManager::MyProfile() { return InitialResponseSuccess() ? &Instance()->myProfile : nullptr; }

const Guild* LeaguesManager::MyGuild() {
  return InitialResponseSuccess() && Instance()->myGuild.serverId > 0 ? &Instance()->myGuild : nullptr;
}

void LeaguesManager::OnServerResponded() {
  if (!answered && !asking) RequestInitialData();
}

void LeaguesManager::RequestInitialData() {
  asking = true;
  App::ApiRequester().DoGet("/api/league/clubs/", {this, &LeaguesManager::OnInitialData},
                            {.parameters = Json::Object({{"user_id", App::Player().id}})});
}

void LeaguesManager::OnInitialData(const Json& reply) {
  asking = false;
  const Json &myself = reply["myself"], &guild = reply["guild"];
  if (!reply["success"].AsBool() || !myself.IsObject()) return;  // the next exchange asks again
  answered = true;
  myProfile = {.name = myself["name"].AsText(Profile().name),
               .avatarId = myself["avatar"].AsInt(-1),
               .goldenCurrency = myself["golden_currency"].AsInt()};
  myGuild = {.serverId = guild["id"].AsInt(), .name = guild["name"].AsText(), .avatarId = guild["avatar"].AsInt()};
  NotificationCenter::PostNotification(this, "OnMyProfileUpdate");
}

void LeaguesManager::Describe(Members<LeaguesManager>& m) {
  m.handler("OnServerResponded", &LeaguesManager::OnServerResponded)
      .handler("OnServerImportResponded", &LeaguesManager::OnServerImportResponded);
}
REGISTER(LeaguesManager, Component);

static const StarsChanged stars([](int amount) {
  if (Profile* profile = LeaguesManager::MyProfile()) profile->goldenCurrency = amount;
});
