#pragma once

#include "engine/objects/ClassInfo.h"

// What the store sells, and for what.
struct StoreConfig {
  static void Describe(Members<StoreConfig>&) {}
};
