#pragma once

#include "core/config/AdjustConfig.h"
#include "core/config/ApplicationConfig.h"
#include "core/config/GameConfig.h"
#include "core/config/MinigamesConfig.h"
#include "economy/EconConfig.h"
#include "economy/purchases/StoreConfig.h"
#include "engine/objects/Component.h"
#include "net/DLCConfig.h"
#include "ui/themes/UIThemes.h"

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

  static void Describe(Members<AppConfigs>& m);
};
