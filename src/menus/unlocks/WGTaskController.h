#pragma once

#include <optional>
#include <string>

#include "core/singletons/MonoSingleton.h"

// Knows which feature opens next for a player in the normal levels, and when.
class WGTaskController : public MonoSingleton<WGTaskController> {
 public:
  struct Task {
    std::string name;  // in the player's language
    int level;
  };
  // None when all features are open, or the player is still too new to be told.
  std::optional<Task> Next() const;
};
