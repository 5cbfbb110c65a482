#pragma once

#include "titles/critterly/levels/CRVLevelData.h"

namespace Critterly {
// A level as scripts and tests write it: "cat" is a column from the ground up. A sign behind a letter says what is in
// its way: # a crate, % a web, * a balloon. A P at the end is a pet on top.
CRVLevelData SketchLevel(int number, const std::vector<std::string>& columns);
}  // namespace Critterly
