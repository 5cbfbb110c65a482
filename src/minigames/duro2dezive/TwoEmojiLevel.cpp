#include "minigames/duro2dezive/TwoEmojiLevel.h"

#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"

std::string TwoEmojiLevel::StrippedAnswer() const { return Strings::Replace(answer, " ", ""); }

std::string TwoEmojiLevel::Lines() const {
  std::vector<std::string> words = Strings::Split(answer, " ");
  if (answer.size() < 11 || words.size() < 2) return answer;
  bool oneAbove = words.size() == 2 || (words.size() == 3 && words[0].size() + words[1].size() > 10);
  size_t end = words[0].size() + (oneAbove ? 0 : 1 + words[1].size());
  return answer.substr(0, end) + "\n" + answer.substr(end + 1);
}

int TwoEmojiLevel::GetNumberOfTiles() const {
  size_t letters = StrippedAnswer().size();
  for (int size : {8, 10, 12, 14, 16, 18})
    if (letters <= static_cast<size_t>(size)) return size;
  return 21;
}

TwoEmojiPool::TwoEmojiPool(const Json& rows) {
  for (const Json& row : rows.Items()) {
    TwoEmojiLevel level{{}, Strings::Upper(row["answer"].ToText())};
    for (const Json& emoji : row["emojis"].Items()) level.emojis.push_back(emoji.ToText());
    levels.push_back(std::move(level));
  }
  left.AddIntRange(0, static_cast<int>(levels.size()) - 1);
}

std::vector<int> TwoEmojiPool::Fitting(size_t letters) const {
  std::vector<int> places;
  for (int i = 0; i < static_cast<int>(levels.size()); i++)
    if (left.GetWeight(i) > 0 && levels[i].StrippedAnswer().size() <= letters) places.push_back(i);
  return places;
}

const TwoEmojiLevel& TwoEmojiPool::Draw(int level) {
  size_t letters = SpelledWord::TraySize(level);
  std::vector<int> places = Fitting(letters);
  if (places.empty()) {
    left.Reset();
    if (!used.empty()) left.Use(used.back());  // not the same one again
    used.clear();
    places = Fitting(letters);
  }
  used.push_back(places[Random::Shared().Range(0, static_cast<int>(places.size()))]);
  left.Use(used.back());
  return levels[used.back()];
}

std::string TwoEmojiPool::Text() const {
  std::string text = "CURRENT TwoEmoji LEVEL POOL\n";
  for (int i = 0; i < static_cast<int>(levels.size()); i++)
    if (left.GetWeight(i) > 0) text += FormatText("Level: {0}\n", levels[i].answer);
  text += "\nTwoEmoji LEVEL GRAVEYARD\n";
  for (int i : used) text += FormatText("Used level: {0}\n", levels[i].answer);
  return text;
}

int Riddle::HintPlace() {
  std::vector<int> empty;
  for (int i = 0; i < static_cast<int>(row.size()); i++)
    if (row[i].key == none) empty.push_back(i);
  int any = SpelledWord::HintPlace();
  return empty.empty() ? any : empty[Random::Shared().Range(0, static_cast<int>(empty.size()))];
}
