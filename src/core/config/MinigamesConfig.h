#pragma once

#include "engine/objects/ClassInfo.h"

// The minigames that the title offers.
struct MinigamesConfig {
  std::vector<std::string> minigames;

  static void Describe(Members<MinigamesConfig>&) {}
};
