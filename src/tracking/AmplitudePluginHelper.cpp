#include "tracking/AmplitudePluginHelper.h"

#include "core/app/App.h"
#include "core/titles/MetaGameBehavior.h"
#include "engine/log/Guard.h"

static std::vector<std::function<void(Json&)>>& All() {
  static std::vector<std::function<void(Json&)>> all;
  return all;
}

UserProperties::UserProperties(std::function<void(Json&)> add) { All().push_back(std::move(add)); }

Json AmplitudePluginHelper::DescribePlayer() {
  Json player = Json::Object();
  for (auto& add : All()) Guard([&] { add(player); });
  Guard([&] { App::Title().AppendUserProperties(player); });
  return player;
}

Json AmplitudePluginHelper::GetUserProperties(const std::string& event) {
  Json player = DescribePlayer();
  if (!lastFeatureAccessPoint.empty()) Log::Info(event + " is using up Access Point: " + lastFeatureAccessPoint);
  player.Set("Access Point", lastFeatureAccessPoint.empty() ? "EMPTY" : lastFeatureAccessPoint);
  lastFeatureAccessPoint.clear();
  return player;
}
