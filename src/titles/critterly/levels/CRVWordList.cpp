/*
 * Answers whether something is a word and proposes words that given letters can spell. Input is
 * put in capitals before it meets the lists. IsWord looks in all three of them, while the
 * proposals come from the common one, with TryFormWord as the last resort of TryWordHint.
 */
#include "titles/critterly/levels/CRVWordList.h"

#include "engine/values/Strings.h"

namespace Critterly {
const WordLists& CRVWordList::Words() {
  // Loaded at the first call and kept until the program ends.
  static const WordLists words = WordLists::Load("game/Critterly/WordGroups/");
  return words;
}

bool CRVWordList::IsWord(std::string_view word) {
  const std::string upper = Strings::Upper(word);
  return Words().common.Has(upper) || Words().uncommon.Has(upper) || Words().rare.Has(upper);
}

std::optional<std::string> CRVWordList::TryFormWord(std::string_view letters, std::string_view required) {
  const std::string upper = Strings::Upper(letters), wanted = Strings::Upper(required);
  // Goes one length at a time, so that longer words are not even spelled out once a short one
  // fits.
  for (int length = shortest; length <= longest; length++)
    for (std::string& word : Words().common.Spelled(upper, length, length))
      if (WordLists::CanSpell(word, wanted)) return std::move(word);
  return {};
}

std::optional<std::string> CRVWordList::TryWordHint(std::string_view selected, std::string_view letters) {
  const std::string wanted = Strings::Upper(selected);
  std::optional<std::string> best;
  size_t most = 0;
  for (std::string& word : Words().common.Spelled(Strings::Upper(letters), shortest, longest)) {
    std::string rest = wanted;
    // Each letter of the word uses up one selected letter. For the selection TAX, CAT leaves X and
    // so uses 2.
    for (char letter : word)
      if (size_t at = rest.find(letter); at != rest.npos) rest.erase(at, 1);
    // Nothing left means that the word holds the whole selection. With an empty selection this is
    // true of the first word.
    if (rest.empty()) return std::move(word);
    // The shortest words come first, so that among equals the first one stays.
    if (size_t used = wanted.size() - rest.size(); used > most) {
      most = used;
      best = std::move(word);
    }
  }
  return best ? best : TryFormWord(letters);
}
}  // namespace Critterly
