/*
 * Writes dollars as text, in the decimal format that the economy settings give.
 */
#include "titles/foilrush/money/ScratchcardUIController.h"

#include "economy/GameEcon.h"
#include "engine/values/Format.h"

std::string ScratchcardUIController::Write(const Decimal& dollars) {
  return "$" + FormatNumber(dollars, App::GetGameEcon().numberFormatDecimal);
}
