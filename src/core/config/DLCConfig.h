#pragma once

#include <string>
#include <vector>

#include "engine/objects/ClassInfo.h"

// What can be downloaded, and from where.
struct DLCConfig {
  int version = 130;
  std::vector<std::string> packingTags;  // bundles that every player gets at the start
  std::string contentURL;                // the host; empty: the game server

  static void Describe(Members<DLCConfig>& m) {
    m.field("version", &DLCConfig::version)
        .field("packingTags", &DLCConfig::packingTags)
        .field("contentURL", &DLCConfig::contentURL);
  }
};
