/*
 * Loads the word lists of three rarities and finds which words a set of letters can spell. Each
 * word is stored beside a mask of its letters, so that a search can drop most words with one bit
 * test and count letters only for the rest. Everything is stored in upper case, and lookups
 * compare exactly, so callers have to pass upper case as well.
 */
#include "levels/WordLists.h"

#include "engine/log/Log.h"
#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"

namespace {
// A is 65, and 65 & 31 is 1; Z gives 26. The mask tells which letters occur, not how often.
uint32_t Bits(std::string_view word) {
  uint32_t bits = 0;
  for (char letter : word) bits |= 1u << (letter & 31);
  return bits;
}

using Counts = std::array<int8_t, 256>;

Counts Count(std::string_view letters) {
  Counts counts{};
  for (unsigned char letter : letters) counts[letter]++;
  return counts;
}

// Takes the counts by value because it uses them up. SEAT does not cover TEST: the second T brings
// its count to -1.
bool Covers(Counts counts, std::string_view word) {
  return std::ranges::all_of(word, [&](unsigned char letter) { return --counts[letter] >= 0; });
}
}  // namespace

void WordsByLength::Add(std::string word) {
  Group& group = groups[static_cast<int>(word.size())];
  // The mask is taken before the word is moved away. Both vectors grow together, as Spelled pairs
  // them by index.
  group.letters.push_back(Bits(word));
  group.words.push_back(std::move(word));
}

const std::vector<std::string>& WordsByLength::OfLength(int length) const {
  // The result is a reference, so a length without a list needs an empty vector that outlives the
  // call.
  static const std::vector<std::string> none;
  auto group = groups.find(length);
  return group == groups.end() ? none : group->second.words;
}

bool WordsByLength::Has(std::string_view word) const {
  return std::ranges::count(OfLength(static_cast<int>(word.size())), word) > 0;
}

std::vector<std::string> WordsByLength::Spelled(std::string_view letters, int shortest, int longest) const {
  std::vector<std::string> found;
  const uint32_t missing = ~Bits(letters);
  const Counts counts = Count(letters);
  // The map is ordered by length, which puts the shortest words first.
  for (auto& [length, group] : groups) {
    if (length < shortest || length > longest) continue;
    // A word with a letter that is not there fails the mask at once. TEST passes it for SEAT, and
    // only Covers turns it down.
    for (size_t i = 0; i < group.words.size(); i++)
      if (!(group.letters[i] & missing) && Covers(counts, group.words[i])) found.push_back(group.words[i]);
  }
  return found;
}

WordLists WordLists::Load(const std::string& folder) {
  WordLists lists;
  const std::pair<const char*, WordsByLength*> rarities[] = {
      {"CommonWords", &lists.common}, {"UncommonWords", &lists.uncommon}, {"RareWords", &lists.rare}};
  for (auto [name, words] : rarities) {
    for (const std::string& length : Resources::List(folder + name)) {
      Json list = Resources::Json(folder + name + "/" + length);
      if (!list.IsArray()) Log::Error(folder + name + "/" + length + " is no list of words");
      for (const Json& word : list.Items()) words->Add(Strings::Upper(word.AsText()));
    }
  }
  return lists;
}

bool WordLists::CanSpell(std::string_view letters, std::string_view word) { return Covers(Count(letters), word); }

bool WordLists::IsWordUncommon(std::string_view word) const { return uncommon.Has(Strings::Replace(word, "|", "")); }

std::vector<std::string> WordLists::FindLargerWordContainingWord(std::string_view smallWord, int length) const {
  std::vector<std::string> found;
  // The larger word must be strictly longer. A length without common words finds nothing, even if
  // the other two lists have some.
  if (static_cast<int>(smallWord.size()) >= length || common.OfLength(length).empty()) return found;
  for (const WordsByLength* words : {&common, &uncommon, &rare})
    for (const std::string& word : words->OfLength(length))
      if (CanSpell(word, smallWord)) found.push_back(word);
  return found;
}
