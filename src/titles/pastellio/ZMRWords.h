#pragma once

#include <map>
#include <memory>

#include "titles/pastellio/ZMRLevel.h"

// A letter in a tree of words: what can follow it, and whether a word may end here.
struct HashLetter {
  std::map<char, std::unique_ptr<HashLetter>> nodes;
  bool isValidWord = false;
};

// Words as such a tree, so that whoever walks over a field knows at each tile whether to go on.
class ZMRWords {
 public:
  void AddWord(std::string_view word);
  const HashLetter* GetNode(std::string_view letters) const;  // none when no word begins so
  // All words that the field spells, with every way to do so.
  std::vector<ZMRLevel::Word> Spelled(ZMRLevel& level) const;
  void HideIn(ZMRLevel& level) const;  // from then on it asks for those of them that it spells

 private:
  HashLetter root;
};
