#pragma once

#include "net/JsonApiRequester.h"

// The server's tuning values of all minigames. What it said last counts until it says more.
class MinigamesKnobsManager {
 public:
  static Json GetKnobs();  // those at hand, by each minigame's dlcPack; newer ones are asked for
  static inline Callback<const Json&> OnKnobsRecieved;

 private:
  static void RequestEconData();
  static void OnEconDataRequestComplete(const Json& reply);
  static inline Ref<JsonApiRequester> requestingEconData;  // until it answers
};
