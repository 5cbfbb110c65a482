#pragma once

#include "engine/values/Json.h"

// Presents one of the studio's other games each day, and rests for three weeks when nobody wants them.
class GameOfTheDay {
 public:
  // Judges the last one and draws another, so whoever asks shows what it gives.
  static bool IsAvailableAndMustShow();
  static const Json& Promotion() { return promotion; }  // "name", "package_name", "asset"
  static void JustShown();

 private:
  static void CheckPromoAndFlag();
  static Json TryPickAPromo(const Json& promos);

  static inline Json promotion;
};
