#pragma once

#include "core/singletons/MonoSingleton.h"

// Offers the player the gifts that wait, one after another.
class AwardController : public MonoSingleton<AwardController> {
 public:
  void HandleUpdateFromServer() {}
};
