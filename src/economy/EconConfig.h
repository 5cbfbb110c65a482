#pragma once

#include "engine/objects/ClassInfo.h"

// Where the economy starts from, before the server tunes it.
struct EconConfig {
  static void Describe(Members<EconConfig>&) {}
};
