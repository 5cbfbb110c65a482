/*
 * Reads a word list once from the resources and looks for its words as plain substrings, to judge
 * a text or cut them out; the search expects lower case.
 */
#include "social/leagues/Objectionable.h"

#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"

// A line that holds no letter would be found in every text.
std::vector<std::string> Objectionable::Read(const std::string& lines) {
  std::vector<std::string> words;
  for (std::string word : Strings::Split(lines, "\n", false)) {
    // Unsigned, since isalnum mustn't get a negative char. "B-a d!" ends up as "bad".
    std::erase_if(word, [](unsigned char sign) { return sign > 127 || !std::isalnum(sign); });
    if (!word.empty()) words.push_back(Strings::Lower(word));
  }
  return words;
}

const std::vector<std::string>& Objectionable::Words() {
  static const std::vector<std::string> words = Read(Resources::Text("data/objectionables").value_or(""));
  return words;
}

std::string Objectionable::FoundObjectionable(const std::string& text) {
  for (const std::string& word : Words())
    if (text.find(word) != std::string::npos) return word;
  return "";
}

// What is left may form another one.
std::string Objectionable::Clean(std::string text) {
  // With "bad" listed, "bbadad" shrinks to "bad" and then to nothing.
  for (std::string found; !(found = FoundObjectionable(Strings::Lower(text))).empty();)
    text.erase(Strings::Lower(text).find(found), found.size());
  return text;
}
