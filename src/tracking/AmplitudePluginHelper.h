#pragma once

#include <functional>
#include <string>

#include "engine/values/Json.h"

// What product analytics get to know of the player with every event. A feature adds its own figures, in its own file:
//   static const UserProperties categories([](Json& player) { player.Set("Total Categories Complete", …); });
struct UserProperties {
  explicit UserProperties(std::function<void(Json& player)> add);
};

class AmplitudePluginHelper {
 public:
  // Where the player last entered a feature: which one, the place, and what was tapped there, as in
  // "library_lobby_library_button". The next event tells it and clears it.
  static inline std::string lastFeatureAccessPoint;

  static Json GetUserProperties(const std::string& event);
  static Json DescribePlayer();  // the same without that place
};
