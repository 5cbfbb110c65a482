#include "minigames/shell/MinigamesUtils.h"

#include "economy/GameEcon.h"
#include "engine/values/Format.h"

std::string MinigamesUtils::RomanNumeralize(int number) {
  constexpr const char* numerals[] = {"I", "II", "III", "IV", "V", "VI", "VII", "VIII"};
  return numerals[std::clamp(number, 1, 8) - 1];
}

std::string MinigamesUtils::Write(const Decimal& coins) {
  return FormatNumber(coins, App::GetGameEcon().numberFormatInt);
}
