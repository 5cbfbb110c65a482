#include "services/adverts/AdsManager.h"

#include "core/app/App.h"
#include "net/ServerHandler.h"
#include "player/Player.h"

void AdsManager::AddNoAdsCooldown(int seconds) {
  PlayerProperties& properties = App::Player().Properties();
  properties.noAdsEndTime = std::max(properties.noAdsEndTime, ServerHandler::ServerTime()).AddSeconds(seconds);
  properties.Save();
}
