/*
 * Describes each settings group under the same name as its member and registers the class as a
 * component, so a renamed member needs its text changed here.
 */
#include "core/app/AppConfigs.h"

void AppConfigs::Describe(Members<AppConfigs>& m) {
  m.field("appConfig", &AppConfigs::appConfig)
      .field("gameConfig", &AppConfigs::gameConfig)
      .field("storeConfig", &AppConfigs::storeConfig)
      .field("econConfig", &AppConfigs::econConfig)
      .field("adjustConfig", &AppConfigs::adjustConfig)
      .field("minigamesConfig", &AppConfigs::minigamesConfig)
      .field("dlcConfig", &AppConfigs::dlcConfig)
      .field("themes", &AppConfigs::themes);
}

REGISTER(AppConfigs, Component);
