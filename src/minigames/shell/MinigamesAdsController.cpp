#include "minigames/shell/MinigamesAdsController.h"

#include "core/NotificationCenter.h"
#include "minigames/shell/MinigameManager.h"
#include "services/adverts/ApplovinMaxPlugin.h"

bool MinigamesAdsController::ShowIncentivizedVideo(HeyZapAdTag tag, Callback<> watched) {
  ApplovinMaxPlugin* service = ApplovinMaxPlugin::Instance();
  MinigameManager* manager = MinigameManager::Instance();
  if (!service || !service->IsVideoAvailable()) return false;
  service->SetIncentivizedVideoCallback(Callback<bool>(manager, [manager, watched](bool) {
    NotificationCenter::PostNotification(manager, "OnVideoResponse", {{"success", true}});
    watched();
  }));
  return service->ShowVideo(tag);
}
