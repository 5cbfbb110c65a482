#pragma once

#include <string_view>
#include <utility>

// The looks a title can have. Whatever a theme lacks is taken from Skeuomorphic.
enum class Themes { None, Skeuomorphic, Neon, Photoreal, Linear, Flat, Kettle, Cubrix };

inline constexpr std::pair<std::string_view, Themes> themeNames[] = {
    {"None", Themes::None},     {"Skeuomorphic", Themes::Skeuomorphic},
    {"Neon", Themes::Neon},     {"Photoreal", Themes::Photoreal},
    {"Linear", Themes::Linear}, {"Flat", Themes::Flat},
    {"Kettle", Themes::Kettle}, {"Cubrix", Themes::Cubrix},
};
constexpr auto& Names(Themes) { return themeNames; }
