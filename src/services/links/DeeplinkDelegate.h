#pragma once

#include "core/singletons/MonoSingleton.h"

// Leads the player to where a deep link wants; without one, on to the lobby.
class DeeplinkDelegate : public MonoSingleton<DeeplinkDelegate> {
 public:
  static void Describe(Members<DeeplinkDelegate>& m);

 private:
  void InitMonoSingleton() override;
  void Start() override;
  void DoDeeplinkLogic();
};
