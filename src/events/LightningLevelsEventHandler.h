#pragma once

// The event in which a level pays more while its time runs.
class LightningLevelsEventHandler {
 public:
  static LightningLevelsEventHandler* Instance() { return nullptr; }
};
