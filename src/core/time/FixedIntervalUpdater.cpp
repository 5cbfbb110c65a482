#include "core/time/FixedIntervalUpdater.h"

Routine FixedIntervalUpdater::FixedIntervalUpdate() {
  while (true) {
    updateLogic();
    UpdateLogic();
    co_await Seconds{updateInterval};
  }
}

void FixedIntervalUpdater::Describe(Members<FixedIntervalUpdater>& m) {
  m.field("updateInterval", &FixedIntervalUpdater::updateInterval);
}

REGISTER(FixedIntervalUpdater, Component);
