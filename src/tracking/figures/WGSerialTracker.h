#pragma once

#include "core/singletons/MonoSingleton.h"

// Follows on how many days in a row the player comes back, and reports milestones of the first month, once each.
class WGSerialTracker : public MonoSingleton<WGSerialTracker> {
 public:
  static void Describe(Members<WGSerialTracker>& m);

 private:
  void InitMonoSingleton() override;
  void OnDeferredReady();
};
