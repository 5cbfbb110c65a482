#pragma once

#include <string>
#include <vector>

#include "titles/critterly/play/CRVGameMode.h"

namespace Critterly {
// Taps letters as a player's finger does, and then the green button, for scripts and automated play.
namespace LetterFinger {
bool Spell(const std::vector<TileAt>& tiles);  // false while they can't be touched
// Of the free tiles that spell the word the lowest ones, from the left; none where one is missing.
std::vector<TileAt> Find(const std::string& word);
}  // namespace LetterFinger
}  // namespace Critterly
