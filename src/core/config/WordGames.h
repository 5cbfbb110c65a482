/*
 * Numbers the titles and pairs each number with its name as text. A new title needs an entry in
 * both the enum and the table, because neither is derived from the other.
 */
#pragma once

#include <string_view>
#include <utility>

namespace WordGames {
// The titles that this code can be. The name is also that of the title's folder and application template.
enum GameNames : int {
  None = 0,
  Quillora = 1,
  Tessaloom = 2,
  Brackenmoor = 3,
  Pipkettle = 4,
  Corvellan = 5,
  Masonyx = 6,
  Emberlyn = 7,
  Glimmerhop = 8,
  Keelmarch = 9,
  Savoretta = 10,
  Dartlynx = 11,
  Critterly = 12,
  // 13 is not in use. The numbers are written out, so adding or removing a title does not shift
  // the others.
  Gridnelle = 14,
  Foilrush = 15,
  Timbrelle = 16,
  Askerlane = 17,
  Grovewick = 18,
  Pastellio = 99,
};

inline constexpr std::pair<std::string_view, GameNames> gameNames[] = {
    {"None", None},
    {"Quillora", Quillora},
    {"Tessaloom", Tessaloom},
    {"Brackenmoor", Brackenmoor},
    {"Pipkettle", Pipkettle},
    {"Corvellan", Corvellan},
    {"Masonyx", Masonyx},
    {"Emberlyn", Emberlyn},
    {"Glimmerhop", Glimmerhop},
    {"Keelmarch", Keelmarch},
    {"Savoretta", Savoretta},
    {"Dartlynx", Dartlynx},
    {"Critterly", Critterly},
    {"Gridnelle", Gridnelle},
    {"Foilrush", Foilrush},
    {"Timbrelle", Timbrelle},
    {"Askerlane", Askerlane},
    {"Grovewick", Grovewick},
    {"Pastellio", Pastellio},
};
// The argument only picks this overload by its type, and its value is not read.
constexpr auto& Names(GameNames) { return gameNames; }
}  // namespace WordGames
