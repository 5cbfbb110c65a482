#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Words in upper case by their length, in the order of their files. Finding what some letters can spell takes one look
// at every word, which is quicker than any index as long as most are ruled out by a bit for each letter.
class WordsByLength {
 public:
  void Add(std::string word);
  const std::vector<std::string>& OfLength(int length) const;  // none for a length without a list
  bool Has(std::string_view word) const;

  // What can be spelled from the letters, each used once: the shortest first.
  std::vector<std::string> Spelled(std::string_view letters, int shortest, int longest) const;

 private:
  struct Group {
    std::vector<std::string> words;
    std::vector<uint32_t> letters;
  };
  std::map<int, Group> groups;
};

// What a player may find in a wheel: everyday words are asked for, uncommon ones are extra words, and rare ones are
// accepted without ever being asked for.
struct WordLists {
  WordsByLength common, uncommon, rare;

  static WordLists Load(const std::string& folder);

  static bool CanSpell(std::string_view letters, std::string_view word);
  bool IsWordUncommon(std::string_view word) const;  // bars between its letters do not matter
  // Words of that length from whose letters the small word can be spelled: everyday ones first, rare ones last.
  std::vector<std::string> FindLargerWordContainingWord(std::string_view smallWord, int length) const;
};
