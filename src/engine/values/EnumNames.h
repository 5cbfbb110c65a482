#pragma once

#include <optional>
#include <string_view>

// Enumerations whose values are stored, shown or looked up by name have a function Names beside them that gives pairs
// of a name and its value:
//   constexpr std::pair<std::string_view, Themes> themeNames[] = {{"None", Themes::None}, …};
//   constexpr auto& Names(Themes) { return themeNames; }
template <class E>
concept NamedEnum = requires(E value) {
  Names(value);
};

namespace EnumNames {
// Empty for a value without a name.
template <NamedEnum E>
std::string_view Of(E value) {
  for (auto& [name, named] : Names(value))
    if (named == value) return name;
  return {};
}

// The value of exactly that name, letter case included.
template <NamedEnum E>
std::optional<E> Find(std::string_view text) {
  for (auto& [name, named] : Names(E{}))
    if (name == text) return named;
  return {};
}
}  // namespace EnumNames
