#pragma once

#include "engine/objects/Component.h"

// Refreshes something at its start and then at an interval of game time, until its object is switched off. Whoever
// switches the object on again may call FixedIntervalUpdate.
class FixedIntervalUpdater : public Component {
 public:
  float updateInterval = 1;  // in seconds
  Action updateLogic;        // called before UpdateLogic

  static void Describe(Members<FixedIntervalUpdater>& m);

 protected:
  void Start() override { FixedIntervalUpdate(); }
  Routine FixedIntervalUpdate();
  virtual void UpdateLogic() {}
};
