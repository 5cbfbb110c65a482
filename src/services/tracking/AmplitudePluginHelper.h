#pragma once

// Where the player enters a feature.
enum class FeatureAccessPoints {
  Empty = 0,
  LobbyDcPauseHomeButton = 2,
  GameLobbyPlayButton = 4,
  LevelClearFreeButton = 34,
  LobbyGameplayHomeButton = 70,
};

// What the analytics events tell of the player besides themselves.
class AmplitudePluginHelper {
 public:
  static inline FeatureAccessPoints lastFeatureAccessPoint = FeatureAccessPoints::Empty;
};
