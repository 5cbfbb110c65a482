#pragma once

#include <functional>
#include <optional>
#include <string>

class WGFeatureMenu;

// What the menu shows of a feature.
struct FeatureMenuItemConfig {
  std::string itemSprite;        // a picture
  std::string color = "violet";  // of the palette, behind it
  std::string featureNameText;
  bool enabled = false;            // the player has come far enough for it
  int featureUnlockLevel = 0;      // shown until then
  bool featureActionable = false;  // something is waiting there
  std::function<void(WGFeatureMenu& menu)> onClickAction;
};

// Where a feature stands in the menu.
enum class MenuPlace {
  Forests,
  DailyChallenge,
  Events,
  Leagues,
  Pets,
  Categories,
  BookRewards,
  Difficulty,
  AdControl,
  WordIQ,
  MoreGames
};

// A feature's line in the menu, as an entry in the feature's own file. It is asked anew each time the menu opens, and
// answers nothing while the feature is not to be seen:
//   static const FeatureMenuEntry pets(MenuPlace::Pets, []() -> std::optional<FeatureMenuItemConfig> { … });
struct FeatureMenuEntry {
  using Ask = std::function<std::optional<FeatureMenuItemConfig>()>;
  FeatureMenuEntry(MenuPlace place, Ask ask);
};
