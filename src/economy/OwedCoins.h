#pragma once

#include "engine/values/Decimal.h"
#include "engine/values/Json.h"

// Coins that the player has earned, as by a video, and that a window hands over a little later. They are kept at once,
// and paid once: by the window's button, by any other way out of it, or by the next start.
//   static constexpr OwedCoins reward{"Rate Bonus"};  // the source, for analytics
class OwedCoins {
 public:
  constexpr explicit OwedCoins(const char* source) : source(source) {}

  void Owe(const Decimal& amount) const;  // on top of what is owed already
  Decimal Amount() const;                 // 0 when nothing is
  // Gives how much that was; 0 when nothing was owed. Analytics get the properties with it.
  Decimal Pay(const Json& properties = {}) const;

  static void PayAll();

 private:
  const char* source;
};
