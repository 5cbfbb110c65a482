#include "server/words/Dictionary.h"

#include <fstream>

#include "engine/values/Strings.h"
#include "server/words/SmallWords.h"

namespace {
const std::string folder = "/usr/share/wordnet/";

struct Kind {
  std::string file;
  std::string name;
  std::string_view marks;  // in the keys of the frequency list
  std::string endings;     // of inflected forms, and behind the slash what stands there in the base form
};
const Kind kinds[] = {
    {"noun", "Noun", "1", "s/ ses/s xes/x zes/z ches/ch shes/sh men/man ies/y"},
    {"verb", "Verb", "2", "s/ ies/y ied/y es/e es/ ed/e ed/ ing/e ing/"},
    {"adj", "Adjective", "35", "er/ est/ er/e est/e ier/y iest/y"},
    {"adv", "Adverb", "4", ""},
};

// The lines of a sorted file that begin so, found by halving: some files have a hundred thousand lines.
std::vector<std::string> Lines(const std::string& name, const std::string& beginning) {
  std::ifstream file(folder + name, std::ios::binary | std::ios::ate);
  std::string line;
  std::streamoff from = 0, to = file.tellg();
  while (from < to) {
    std::streamoff middle = (from + to) / 2;
    file.seekg(middle);
    if (middle > 0) std::getline(file, line);  // the rest of one that begins before
    if (std::getline(file, line) && line < beginning)
      from = middle + 1;
    else
      to = middle;
    file.clear();
  }
  std::vector<std::string> found;
  file.seekg(from);
  if (from > 0) std::getline(file, line);
  while (std::getline(file, line) && line.starts_with(beginning)) found.push_back(line);
  return found;
}

std::vector<std::string> Forms(const Kind& kind, const std::string& word) {
  std::vector<std::string> forms = {word};
  for (const std::string& line : Lines(kind.file + ".exc", word + " ")) forms.push_back(Strings::Split(line, " ")[1]);
  for (const std::string& rule : Strings::Split(kind.endings, " ", false)) {
    size_t slash = rule.find('/');
    std::string base = word.substr(0, word.size() - std::min(slash, word.size())) + rule.substr(slash + 1);
    if (word.ends_with(rule.substr(0, slash)) && base.size() >= 3) forms.push_back(base);
  }
  return forms;
}

// How often the form was met in that kind, in the texts that were counted.
int Frequency(const Kind& kind, const std::string& form) {
  int sum = 0, count = 0;
  for (const std::string& line : Lines("cntlist.rev", form + "%"))
    if (kind.marks.find(line[form.size() + 1]) != kind.marks.npos &&
        Strings::Parse(line.substr(line.rfind(' ') + 1), count))
      sum += count;
  return sum;
}

// Names and abbreviations are written with capitals there.
bool HasWord(const std::string& line, const std::string& word) {
  std::string forms = line.substr(0, line.find(" | "));
  return forms.find(" " + word + " ") != forms.npos || forms.find(" " + word + "(") != forms.npos;
}

// The first meaning that is not just a name's. It stands behind the last bar of its line; the examples that follow are
// left out. Quotes there look `like this'.
std::string Meaning(const Kind& kind, const std::string& indexLine) {
  auto fields = Strings::Split(indexLine, " ", false);
  int pointers = 0, offset = 0;
  if (fields.size() < 7 || !Strings::Parse(fields[3], pointers)) return {};
  std::ifstream file(folder + "data." + kind.file, std::ios::binary);
  std::string line, chosen;
  for (size_t i = 6 + static_cast<size_t>(pointers); i < fields.size() && !HasWord(chosen, fields[0]); i++) {
    if (!Strings::Parse(fields[i], offset)) return {};
    file.seekg(offset);
    std::getline(file, line);
    if (chosen.empty() || HasWord(line, fields[0])) chosen = line;
  }
  std::string gloss = chosen.substr(std::min(chosen.size(), chosen.rfind(" | ") + 3));
  gloss = Strings::Trim(gloss.substr(0, gloss.find("; \"")));
  return Strings::Replace(Strings::Replace(gloss, "`", "‘"), "'", "’");
}
}  // namespace

std::optional<Dictionary::Entry> Dictionary::Find(const std::string& asked) {
  std::string word = Strings::Lower(asked), bestLine;
  if (word.empty() || word.find_first_not_of("abcdefghijklmnopqrstuvwxyz'-") != word.npos) return {};
  for (const Entry& small : smallWords)
    if (small.word == word) return small;
  const Kind* best = nullptr;
  int highest = -1;
  for (const Kind& kind : kinds)
    for (const std::string& form : Forms(kind, word)) {
      auto lines = Lines("index." + kind.file, form + " ");
      int frequency = lines.empty() ? -1 : Frequency(kind, form);
      if (frequency <= highest) continue;
      highest = frequency;
      best = &kind;
      bestLine = lines[0];
    }
  if (!best) return {};
  return Entry{bestLine.substr(0, bestLine.find(' ')), best->name, Meaning(*best, bestLine)};
}
