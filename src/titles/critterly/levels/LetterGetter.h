#pragma once

#include <string>
#include <string_view>

namespace Critterly {
// Draws letters in small type, as often as English has them. At least a quarter of all that it ever gives are vowels,
// and a Q comes only where a U is free to go with it. The easy letters are the common ones alone.
namespace LetterGetter {
char GetVowel(bool easy = false);
char GetRandomLetter(std::string_view placed = {}, bool easy = false);  // `placed`: what it may go with
void Reset();                                                           // forgets how many vowels there were

constexpr int mostAlike = 3;
// The next letter for a board where no letter should come more than three times, as long as others are left.
char GetRareLetter(std::string_view board, std::string_view placed, bool easy);
}  // namespace LetterGetter
}  // namespace Critterly
