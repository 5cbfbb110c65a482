#pragma once

#include "engine/objects/ClassInfo.h"

// How the sweepstakes service knows the title.
struct SweepstakesConfig {
  static void Describe(Members<SweepstakesConfig>&) {}
};
