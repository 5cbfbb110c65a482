/*
 * Gathers the title's groups of settings in one component that holds them by value, so they live
 * exactly as long as it does.
 */
#pragma once

#include "core/config/AdjustConfig.h"
#include "core/config/ApplicationConfig.h"
#include "core/config/DLCConfig.h"
#include "core/config/EconConfig.h"
#include "core/config/GameConfig.h"
#include "core/config/MinigamesConfig.h"
#include "core/config/StoreConfig.h"
#include "core/themes/UIThemes.h"
#include "engine/objects/Component.h"

// The title's settings, beside the App in its template.
class AppConfigs : public Component {
 public:
  ApplicationConfig appConfig;
  GameConfig gameConfig;
  StoreConfig storeConfig;
  EconConfig econConfig;
  AdjustConfig adjustConfig;
  MinigamesConfig minigamesConfig;
  DLCConfig dlcConfig;
  UIThemes themes;

  // Names each group above as a field; a new group needs its own entry there.
  static void Describe(Members<AppConfigs>& m);
};
