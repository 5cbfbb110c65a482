#pragma once

#include <concepts>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "engine/values/Culture.h"
#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"

// Anything that can be put into a text: a number, a text, true or false, a moment, a length of time.
class FormatArgument {
 public:
  FormatArgument(std::string text) : value(std::move(text)) {}
  FormatArgument(std::string_view text) : value(std::string(text)) {}
  FormatArgument(const char* text) : value(std::string(text)) {}
  FormatArgument(char letter) : value(std::string(1, letter)) {}
  FormatArgument(std::same_as<bool> auto truth) : value(truth ? "True" : "False") {}
  FormatArgument(std::integral auto number) : value(Decimal(number)) {}
  FormatArgument(float number);
  FormatArgument(double number);
  FormatArgument(const Decimal& number) : value(number) {}
  FormatArgument(const DateTime& time) : value(time) {}
  FormatArgument(TimeSpan span) : value(span.ToText()) {}

  std::string ToText(std::string_view pattern, const Culture& culture) const;

 private:
  std::variant<std::string, Decimal, DateTime> value;
};

// A number by a pattern of digits, such as "#,##0.00", "0.#", "#0%" or "$#,##0"; or by D2 (at least so many digits),
// N0 (grouped), F1 or C2 (money), with that many digits behind the point. Halves go away from zero.
std::string FormatNumber(const FormatArgument& number, std::string_view pattern,
                         const Culture& culture = Culture::Texts());

// Fills "{0}" and "{1:D2}" with the arguments. Translations and servers write these texts, so a placeholder that
// makes no sense stays as it is; "{{" and "}}" are single braces.
std::string FormatText(std::string_view text, std::span<const FormatArgument> arguments,
                       const Culture& culture = Culture::Texts());

template <typename... T>
requires(std::convertible_to<const T&, FormatArgument>&&...) std::string
    FormatText(std::string_view text, const T&... arguments) {
  const FormatArgument list[] = {FormatArgument(arguments)..., FormatArgument("")};
  return FormatText(text, std::span(list, sizeof...(T)));
}
