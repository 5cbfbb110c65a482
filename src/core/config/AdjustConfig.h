#pragma once

#include <map>

#include "engine/objects/ClassInfo.h"

// The milestones that are reported outside, each with the token by which the attribution service knows it.
struct AdjustConfig {
  std::map<std::string, std::string> freeAndroid;

  static void Describe(Members<AdjustConfig>& m) { m.field("freeAndroid", &AdjustConfig::freeAndroid); }
};
