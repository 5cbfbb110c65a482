#include "minigames/wordquiz/WordQuizManager.h"

#include "engine/motion/Fades.h"
#include "engine/storage/Resources.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"

namespace {
// A definition with a comma may have been cut there into several values.
std::string Definition(const Json& row) {
  std::string text = row[2].ToText();
  for (size_t i = 3; i < row.Count(); i++) text += "," + row[i].ToText();
  if (row.Count() > 3) text = Strings::Replace(text, "\"", "");
  return std::string(Strings::Trim(Strings::Replace(Strings::Replace(text, "\t", ""), "\n", "")));
}

// Where the text goes on on the right page: at the blank nearest to its middle.
size_t Fold(const std::string& text) {
  size_t middle = text.size() / 2, before = text.rfind(' ', middle), after = text.find(' ', middle);
  if (before == text.npos || after == text.npos) return std::min({before, after, text.size()});
  return middle - before < after - middle ? before : after;
}
}  // namespace

std::vector<WordQuizLevel> WordQuizManager::ReadLevels(const Json& rows) {
  std::vector<WordQuizLevel> levels;
  for (const Json& row : rows.Items())
    if (row.Count() >= 3) levels.push_back({Strings::Upper(row[0].ToText()), Definition(row)});
  return levels;
}

void WordQuizManager::Start() {
  SpellingScreen::Start();
  allLevels = ReadLevels(Resources::Json("minigames/WordQuiz/word_data"));
  randomSet.AddIntRange(0, static_cast<int>(allLevels.size()) - 1);
}

std::unique_ptr<SpelledWord> WordQuizManager::NewPuzzle(int level) {
  if (randomSet.Count() == 0) {
    randomSet.Reset();
    removedLevels.clear();
  }
  int drawn = randomSet.Roll();
  removedLevels.push_back(drawn);
  const auto& [word, definition] = allLevels[drawn];
  size_t fold = Fold(definition);
  leftPage->text = definition.substr(0, fold);
  rightPage->text = definition.substr(std::min(fold + 1, definition.size()));
  pages->alpha = 0;
  FadeTo(pages, 1, 0.25f);
  return std::make_unique<SpelledWord>(word, SpelledWord::TraySize(level));
}

std::string WordQuizManager::ReturnWordPool() const {
  std::string text = "CURRENT LEVEL POOL\n";
  for (int i = 0; i < static_cast<int>(allLevels.size()); i++)
    if (randomSet.GetWeight(i) > 0) text += FormatText("Word: <color=#F2240D>{0}</color>\n", allLevels[i].word);
  text += "WORD GRAVEYARD\n";
  for (int i : removedLevels) text += FormatText("Used Word: <color=#F2240D>{0}</color>\n", allLevels[i].word);
  return text;
}

void WordQuizManager::Describe(Members<WordQuizManager>& m) {
  m.field("pages", &WordQuizManager::pages)
      .field("leftPage", &WordQuizManager::leftPage)
      .field("rightPage", &WordQuizManager::rightPage);
}
REGISTER(WordQuizManager, SpellingScreen);
