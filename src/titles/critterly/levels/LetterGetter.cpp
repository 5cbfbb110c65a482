/*
 * Draws single letters at random by weight. GetRandomLetter chooses between vowel and consonant
 * with two counters shared by the whole program, and GetRareLetter repeats it until a letter is
 * not yet on the board too often. The counters go on from board to board until Reset sets them
 * back.
 */
#include "titles/critterly/levels/LetterGetter.h"

#include <algorithm>

#include "engine/values/Random.h"

namespace Critterly::LetterGetter {
namespace {
struct Letter {
  char letter;
  // A weight relative to the others in the table, not a percentage.
  int probability;
};
constexpr Letter vowels[] = {{'e', 3333}, {'a', 2143}, {'o', 1970}, {'i', 1828}, {'u', 723}};
constexpr Letter consonants[] = {{'t', 1463}, {'n', 1090}, {'s', 1022}, {'h', 984}, {'r', 967}, {'d', 687}, {'l', 650},
                                 {'c', 449},  {'m', 388},  {'w', 381},  {'f', 359}, {'g', 325}, {'p', 311}, {'b', 241},
                                 {'y', 318},  {'v', 157},  {'k', 124},  {'j', 25},  {'x', 24},  {'q', 15},  {'z', 11}};
// The easy letters are the first entries of each table, so the order matters: U is left out, and
// so is Y, which stands behind B although its weight is higher.
constexpr size_t easyVowels = 4, easyConsonants = 14;

int lettersGeneratedSoFar = 0, vowelsGeneratedRandomly = 0;

template <size_t size>
char Draw(const Letter (&table)[size], size_t count) {
  int total = 0;
  for (size_t i = 0; i < count; i++) total += table[i].probability;
  int rest = Random::Shared().Range(0, total);
  // Has no bound of its own; it ends because rest is below the total of the weights. For the easy
  // vowels the total is 9274, and a rest of 4000 passes E with 667 left and stops at A.
  for (const Letter* entry = table;; entry++)
    if ((rest -= entry->probability) < 0) return entry->letter;
}

char GetConsonant(bool easy) { return Draw(consonants, easy ? easyConsonants : std::size(consonants)); }

// Whether each letter that could still be drawn is there often enough.
bool AllAreThere(std::string_view board, bool easy) {
  auto isThere = [&](const Letter& entry) {
    // Q is exempt because it may be impossible to draw without a free U. Were it demanded,
    // GetRareLetter could repeat for ever.
    return entry.letter == 'q' || std::ranges::count(board, entry.letter) >= mostAlike;
  };
  return std::all_of(vowels, vowels + (easy ? easyVowels : std::size(vowels)), isThere) &&
         std::all_of(consonants, consonants + (easy ? easyConsonants : std::size(consonants)), isThere);
}
}  // namespace

void Reset() { lettersGeneratedSoFar = vowelsGeneratedRandomly = 0; }

char GetVowel(bool easy) { return Draw(vowels, easy ? easyVowels : std::size(vowels)); }

char GetRandomLetter(std::string_view placed, bool easy) {
  // After a Reset the first letter is always a vowel, as 0 < 1. With no other since, 4 < 5 forces
  // the next one at the fifth letter.
  const bool tooFewVowels = vowelsGeneratedRandomly * 4 < ++lettersGeneratedSoFar;
  if (tooFewVowels || Random::Shared().Range(0, 100) <= 38) {
    vowelsGeneratedRandomly++;
    return GetVowel(easy);
  }
  // Each Q already placed takes up one U, so with one of each no further Q is given.
  const bool hasFreeU = std::ranges::count(placed, 'u') > std::ranges::count(placed, 'q');
  char letter = GetConsonant(easy);
  while (letter == 'q' && !hasFreeU) letter = GetConsonant(easy);
  return letter;
}

char GetRareLetter(std::string_view board, std::string_view placed, bool easy) {
  char letter = GetRandomLetter(placed, easy);
  // Has to come before the loop, which could not end if each letter had reached its limit. Letters
  // that the loop throws away still count in the share of vowels.
  if (AllAreThere(board, easy)) return letter;
  while (std::ranges::count(board, letter) >= mostAlike) letter = GetRandomLetter(placed, easy);
  return letter;
}
}  // namespace Critterly::LetterGetter
