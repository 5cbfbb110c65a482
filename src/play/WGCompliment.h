#pragma once

#include "engine/objects/Component.h"

// Praise for the player.
class WGCompliment : public Component {
 public:
  void ShowRandom() {}
};
