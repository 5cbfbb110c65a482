#pragma once

#include "engine/objects/ClassInfo.h"

// What can be downloaded, and from where.
struct DLCConfig {
  static void Describe(Members<DLCConfig>&) {}
};
