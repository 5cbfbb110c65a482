#pragma once

#include "engine/values/Decimal.h"

class GameEcon;

// What hints cost now: the buttons show these prices, and the board charges them.
namespace HintPrice {
Decimal Letter();  // the next letter, in the level on the board
Decimal Picker();  // the letter of a chosen cell
Decimal Mega();    // several letters at once

// Never below 0, however the discounts are tuned.
Decimal Letter(const GameEcon& econ, bool challenging, const Decimal& petDiscount);
}  // namespace HintPrice
