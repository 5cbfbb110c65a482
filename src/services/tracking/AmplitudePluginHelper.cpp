#include "services/tracking/AmplitudePluginHelper.h"

#include "engine/log/Guard.h"

static std::vector<std::function<void(Json&)>>& All() {
  static std::vector<std::function<void(Json&)>> all;
  return all;
}

UserProperties::UserProperties(std::function<void(Json&)> add) { All().push_back(std::move(add)); }

Json AmplitudePluginHelper::GetUserProperties() {
  Json player = Json::Object();
  for (auto& add : All()) Guard([&] { add(player); });
  return player;
}
