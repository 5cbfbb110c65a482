#pragma once

#include "engine/objects/Maker.h"
#include "engine/objects/Ref.h"
#include "engine/values/Decimal.h"
#include "player/PlayerProperties.h"

// The one record of the player's lasting state. Each kind of title has its own class.
class Player : public Tracked {
 public:
  void Initialize() {}  // loads the record, or begins a new one
  void SaveState() {}
  PlayerProperties& Properties() { return properties; }

  bool isNew = true;  // made in this run
  int level = 1;
  Decimal coins;
  int gems = 0;

 private:
  PlayerProperties properties;
};
