#include "server/words/Dictionary.h"

#include <bit>
#include <fstream>
#include <map>

#include "engine/values/Strings.h"
#include "server/words/EverydayWords.h"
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

// How often the form was met in that kind, in the texts that were counted: in each of its meanings, which have numbers.
std::map<size_t, int> Counts(const Kind& kind, const std::string& form) {
  std::map<size_t, int> counts;
  for (const std::string& line : Lines("cntlist.rev", form + "%")) {
    auto fields = Strings::Split(line, " ");  // key, number, count
    int number = 0, count = 0;
    if (fields.size() == 3 && kind.marks.find(line[form.size() + 1]) != kind.marks.npos &&
        Strings::Parse(fields[1], number) && Strings::Parse(fields[2], count))
      counts[static_cast<size_t>(number)] += count;
  }
  return counts;
}

int Frequency(const Kind& kind, const std::string& form) {
  int sum = 0;
  for (auto& [number, count] : Counts(kind, form)) sum += count;
  return sum;
}

// Names and abbreviations are written with capitals there.
bool HasWord(const std::string& line, const std::string& word) {
  std::string forms = line.substr(0, line.find(" | "));
  return forms.find(" " + word + " ") != forms.npos || forms.find(" " + word + "(") != forms.npos;
}

// What a line says behind its last bar, without the examples that follow.
std::string Text(const std::string& line) {
  std::string text = line.substr(std::min(line.size(), line.rfind(" | ") + 3));
  return std::string(Strings::Trim(text.substr(0, text.find("; \""))));
}

bool HasAny(const std::string& text, std::initializer_list<const char*> parts) {
  return std::ranges::any_of(parts, [&](const char* part) { return text.find(part) != text.npos; });
}

bool IsInsult(const std::string& text) {
  return HasAny(text, {"slur", "offensive term", "disparaging", "derogatory", "obscene term"});
}

// How likely people mean this. Most words were met too seldom for the counts to tell: by them a whale is a heavy
// person. But an everyday meaning is tied to many others, has the word as its first name, and belongs to no special
// field, which would stand in brackets. Animals and food come before what is called after them.
int Worth(const std::string& line, const std::string& word, int count) {
  auto bits = [](int number) { return static_cast<int>(std::bit_width(static_cast<unsigned>(number))); };
  // Its place, field and kind, how many names it has, each of them with a number, and how many ties.
  auto fields = Strings::Split(line, " ", false);
  const std::string text = Text(line);
  size_t names = std::stoul(fields[3], nullptr, 16);
  int ties = 0;
  Strings::Parse(fields[4 + 2 * names], ties);
  int worth = 2 * bits(count) + bits(ties);
  if (fields[4].substr(0, fields[4].find('(')) == word) worth += 2;
  if (text.starts_with('(')) worth -= 2;
  if (fields[2] == "n" && (fields[1] == "05" || fields[1] == "13")) worth += 2;
  if (HasAny(text, {"obscen", "vulgar", "sexual", "genital", "copulat", "urinat", "buttocks"})) worth -= 50;
  return worth;
}

// The everyday meaning, and none of those that only insult people. Quotes there look `like this'.
std::string Meaning(const Kind& kind, const std::string& indexLine) {
  auto fields = Strings::Split(indexLine, " ", false);
  int pointers = 0, offset = 0, most = 0;
  if (fields.size() < 7 || !Strings::Parse(fields[3], pointers)) return {};
  std::ifstream file(folder + "data." + kind.file, std::ios::binary);
  auto counts = Counts(kind, fields[0]);
  std::string line, chosen;
  const size_t first = 6 + static_cast<size_t>(pointers);
  for (size_t i = first; i < fields.size(); i++) {
    if (!Strings::Parse(fields[i], offset)) return {};
    file.seekg(offset);
    if (!std::getline(file, line) || IsInsult(Text(line))) continue;
    int worth = Worth(line, fields[0], counts[i - first + 1]);
    if (!HasWord(line, fields[0])) worth -= 100;  // a name's
    if (chosen.empty() || worth > most) chosen = line, most = worth;
  }
  return Strings::Replace(Strings::Replace(Text(chosen), "`", "‘"), "'", "’");
}
}  // namespace

std::optional<Dictionary::Entry> Dictionary::Find(const std::string& asked) {
  std::string word = Strings::Lower(asked), bestLine;
  if (word.empty() || word.find_first_not_of("abcdefghijklmnopqrstuvwxyz'-") != word.npos) return {};
  for (const Entry& small : smallWords)
    if (small.word == word) return small;
  for (const Kind& kind : kinds)
    for (const std::string& form : Forms(kind, word))
      for (const Entry& everyday : everydayWords)
        if (everyday.word == form && everyday.kind == kind.name) return everyday;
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
  std::string meaning = best ? Meaning(*best, bestLine) : "";
  if (meaning.empty()) return {};
  return Entry{bestLine.substr(0, bestLine.find(' ')), best->name, meaning};
}
