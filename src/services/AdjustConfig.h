#pragma once

#include "engine/objects/ClassInfo.h"

// How the attribution service knows the title.
struct AdjustConfig {
  static void Describe(Members<AdjustConfig>&) {}
};
