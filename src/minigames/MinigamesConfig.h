#pragma once

#include "engine/objects/ClassInfo.h"

// The minigames that the title offers.
struct MinigamesConfig {
  static void Describe(Members<MinigamesConfig>&) {}
};
