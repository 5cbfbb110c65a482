/*
 * Reads tables of levels and themes, cuts words of a theme into pieces, and plays the board made
 * of them. The dealer draws a theme and builds a level, which deals again, up to a hundred times,
 * until the pieces fit and no word has a second spelling. Tapped pieces gather in a row, and each
 * change of the row is checked against the words still to be found. Found pieces are marked gone
 * but stay in the list, so the places in the row keep their meaning.
 */
#include "minigames/wordbubbles/WordBubblesLevel.h"

#include <algorithm>

#include "engine/values/AnyOf.h"
#include "engine/values/Strings.h"

namespace {
// The first line says what the fields are.
std::vector<std::vector<std::string>> BubbleFields(std::string_view text) {
  std::vector<std::vector<std::string>> rows;
  for (const std::string& line : Strings::Split(text, "\n"))
    if (!Strings::Trim(line).empty()) rows.push_back(Strings::Split(Strings::Trim(line), ","));
  if (!rows.empty()) rows.erase(rows.begin());
  return rows;
}

// Two or three letters each, so that a board may get a piece more than it asked for.
std::vector<std::string> Cut(const std::string& word, int fragments) {
  if (fragments == 1) return {word};
  if (fragments == 2) return {word.substr(0, word.size() / 2), word.substr(word.size() / 2)};
  std::vector<std::string> pieces;
  // The step is the size of the piece really cut, as substr stops at the word's end. The last
  // piece takes what is left: seven letters cut 3 and 3 leave 1.
  for (size_t at = 0; at < word.size(); at += pieces.back().size())
    pieces.push_back(word.substr(at, static_cast<size_t>(Random::Shared().Range(2, 4))));
  return pieces;
}
}  // namespace

std::vector<WordBubblesLevelData> WordBubblesLevelData::Read(std::string_view text) {
  std::vector<WordBubblesLevelData> all;
  for (const std::vector<std::string>& fields : BubbleFields(text)) {
    if (fields.size() < 3) continue;
    WordBubblesLevelData& row = all.emplace_back();
    Strings::Parse(fields[0], row.LevelIndex);
    // With an & in it the field isn't parsed, and the time stays 0, which is no limit.
    if (fields[1].find('&') == std::string::npos) Strings::Parse(fields[1], row.TimeLength);
    Strings::Parse(fields[2], row.FragmentsCount);
  }
  return all;
}

std::vector<WordBubblesCategory> WordBubblesCategory::Read(std::string_view text) {
  std::vector<WordBubblesCategory> all;
  for (const std::vector<std::string>& fields : BubbleFields(text)) {
    WordBubblesCategory& category = all.emplace_back();
    category.Category = Strings::Upper(fields[0]);
    // The column gives the length: column 1 holds the words of three letters, hence i + 2.
    for (size_t i = 1; i < fields.size(); i++)
      for (const std::string& word : Strings::Split(Strings::Upper(fields[i]), "-"))
        if (!word.empty()) category.LetterWordsDic[i + 2].emplace_back(Strings::Trim(word));
  }
  return all;
}

WordBubblesLevel::WordBubblesLevel(std::string category, std::vector<std::string> words,
                                   std::vector<std::string> pieces)
    : category(std::move(category)),
      requiredWords(words.begin(), words.end()),
      elements(std::move(pieces)),
      gone(elements.size()) {}

WordBubblesLevel::WordBubblesLevel(const WordBubblesCategory& from, int fragments) : category(from.Category) {
  for (int tries = 0; tries < 100; tries++) {
    requiredWords.clear();
    elements.clear();
    bool dealt = Deal(from, fragments);
    // IsAmbiguous looks up every piece in this list, so it needs the new size first.
    gone.assign(elements.size(), false);
    if (dealt && elements.size() <= bubbles && !IsAmbiguous()) return;
  }
  // Without words IsComplete is true at once, by which the dealer knows that this theme won't do.
  requiredWords.clear();
}

bool WordBubblesLevel::Deal(const WordBubblesCategory& from, int fragments) {
  while (fragments > 0) {
    // Of each length as often, as long as there is a word that isn't on the board yet.
    std::vector<std::vector<std::string>> lengths;
    for (const auto& [length, words] : from.LetterWordsDic) {
      // One piece left takes a whole word of three letters, two take the halves of one of four or
      // five. From three on any length will do, and the count may end below zero: 3 wanted and
      // seven letters cut 2, 2, 2, 1 leave -1.
      if (fragments == 1 ? length != 3 : fragments == 2 && length != 4 && length != 5) continue;
      std::vector<std::string> left;
      for (const std::string& word : words)
        if (!requiredWords.contains(word)) left.push_back(word);
      if (!left.empty()) lengths.push_back(std::move(left));
    }
    if (lengths.empty()) return false;
    const std::vector<std::string>& words = AnyOf(lengths);
    const std::string& word = AnyOf(words);
    for (std::string& piece : Cut(word, fragments)) {
      Insert(std::move(piece));
      fragments--;
    }
    requiredWords.insert(word);
  }
  return true;
}

void WordBubblesLevel::Insert(std::string piece) {
  elements.insert(elements.begin() + Random::Shared().Range(0, static_cast<int>(elements.size())), std::move(piece));
}

bool WordBubblesLevel::IsAfloat(size_t element) const {
  return !gone[element] && std::ranges::count(chosen, element) == 0;
}

bool WordBubblesLevel::Choose(size_t element) {
  if (!IsAfloat(element)) return false;
  if (chosen.size() == slots) chosen.clear();
  chosen.push_back(element);
  return Submit();
}

bool WordBubblesLevel::TurnBack(size_t element) {
  std::erase(chosen, element);
  return Submit();
}

bool WordBubblesLevel::Submit() {
  std::string word;
  for (size_t element : chosen) word += elements[element];
  // The spelling decides, not which word a piece was cut from. Erasing the word also keeps it from
  // being found twice.
  if (requiredWords.erase(word) == 0) return false;
  for (size_t element : chosen) gone[element] = true;
  chosen.clear();
  return true;
}

// In how many ways the free pieces spell the rest of a word. Equal pieces are as good as one another.
int WordBubblesLevel::Ways(std::string_view rest, std::vector<bool>& taken, std::vector<size_t>* way) const {
  if (rest.empty()) return 1;
  int ways = 0;
  std::set<std::string_view> tried;
  for (size_t i = 0; i < elements.size(); i++) {
    if (taken[i] || !rest.starts_with(elements[i]) || !tried.insert(elements[i]).second) continue;
    taken[i] = true;
    if (way) way->push_back(i);
    ways += Ways(rest.substr(elements[i].size()), taken, way);
    taken[i] = false;
    // With a list to fill, the first spelling is enough, and its pieces stay in the list. Without
    // one the loop runs on and counts them all. Either way taken is as it was before the call.
    if (way && ways > 0) return ways;
    if (way) way->pop_back();
  }
  return ways;
}

bool WordBubblesLevel::IsAmbiguous() const {
  std::vector<bool> taken = gone;
  return std::ranges::any_of(requiredWords, [&](const std::string& word) { return Ways(word, taken, nullptr) > 1; });
}

std::vector<size_t> WordBubblesLevel::Way() const {
  std::string begun;
  std::vector<bool> taken = gone;
  for (size_t element : chosen) {
    begun += elements[element];
    taken[element] = true;
  }
  std::vector<size_t> way;
  // An empty row begins every word, so the first one that can be spelled is taken. A failed search
  // has popped all it pushed, so the result is then empty.
  for (const std::string& word : requiredWords)
    if (word.starts_with(begun) && Ways(std::string_view(word).substr(begun.size()), taken, &way) > 0) break;
  return way;
}

WordBubblesDealer::WordBubblesDealer(std::string_view categories, std::string_view levels)
    : categoryWords(WordBubblesCategory::Read(categories)), levelDatas(WordBubblesLevelData::Read(levels)) {}

const WordBubblesLevelData& WordBubblesDealer::Row(int index) const {
  return levelDatas[std::min(static_cast<size_t>(index), levelDatas.size() - 1)];
}

WordBubblesLevel WordBubblesDealer::Deal(int fragments) {
  // When no theme can fill the board, one with a piece less is tried, down to a single piece.
  for (; fragments > 0; fragments--) {
    std::vector<std::string> names;
    for (const WordBubblesCategory& category : categoryWords) names.push_back(category.Category);
    while (!names.empty()) {
      std::string drawn = playedLevel.Draw(names);
      WordBubblesLevel level(*std::ranges::find(categoryWords, drawn, &WordBubblesCategory::Category), fragments);
      if (!level.IsComplete()) return level;
      std::erase(names, drawn);  // it has too few words
    }
  }
  return {};
}
