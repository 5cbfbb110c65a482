#pragma once

#include "engine/objects/ClassInfo.h"

// The themes that the title comes in, the default one first.
struct UIThemes {
  static void Describe(Members<UIThemes>&) {}
};
