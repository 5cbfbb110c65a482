/*
 * Scales the digits of a store price by the ratio of two dollar amounts and puts the result back
 * between the same signs.
 */
#include "offers/Prices.h"

#include <cmath>

#include "economy/purchases/PurchaseModel.h"

std::string AsPricedLike(const PurchaseModel& pack, float dollars) {
  // "1.299,00 €" has its number between signs, and the last mark is the decimal one when one or two digits follow it.
  std::string price = pack.LocalPrice();
  size_t first = price.find_first_of("0123456789"), last = price.find_last_of("0123456789");
  if (first == price.npos || pack.salePrice <= 0) return price;
  std::string number = price.substr(first, last - first + 1), digits, mark;
  size_t point = number.find_last_of(".,");
  size_t decimals = point == number.npos ? 0 : number.size() - point - 1;
  // Three digits after the last mark are a thousands group, so "1,200" has no decimals.
  if (decimals > 2) decimals = 0;
  for (char c : number)
    if (c >= '0' && c <= '9') digits += c;
  double unit = std::pow(10, decimals);
  // Counted in the smallest unit: "4,99 €" for a pack of 4.99 and 10 dollars gives 499 * 10 / 4.99
  // = 1000, written as "10,00 €".
  auto amount = std::llround(std::strtod(digits.c_str(), nullptr) * dollars / pack.salePrice);

  std::string written = std::to_string(amount / std::llround(unit));
  const char* group = decimals > 0 && number[point] == ',' ? "." : ",";
  if (written.size() > 4)
    for (size_t at = written.size(); at > 3;) written.insert(at -= 3, group);
  if (decimals > 0) {
    std::string rest = std::to_string(amount % std::llround(unit));
    // Zeros in front keep 5 cents at "05" rather than "5".
    written += number[point] + std::string(decimals - rest.size(), '0') + rest;
  }
  return price.substr(0, first) + written + price.substr(last + 1);
}
