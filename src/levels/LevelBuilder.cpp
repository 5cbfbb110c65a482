#include "levels/LevelBuilder.h"

#include <unordered_set>

#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "levels/Crossword.h"

namespace {
using Words = std::vector<std::string>;

bool Has(const Words& words, std::string_view word) { return std::ranges::find(words, word) != words.end(); }

int Or(int chosen, int usual) { return chosen == -1 ? usual : chosen; }

int Draw(size_t count) { return Random::Shared().Range(0, static_cast<int>(count)); }

Words Items(const std::string& list) { return Strings::Split(list, "|", false); }

// Answers without a place in the crossword become extra words.
void WriteGrid(GameLevel& level, const Crossword& crossword) {
  Words answers, places, extra = Items(level.extraWords);
  for (const std::string& answer : Items(level.answers)) {
    auto word = std::ranges::find(crossword.Words(), answer, &Crossword::Word::text);
    if (word == crossword.Words().end()) {
      extra.push_back(answer);
      continue;
    }
    answers.push_back(answer);
    places.push_back(std::to_string(word->y) + "," + std::to_string(word->x) + "," + std::to_string(word->direction));
  }
  level.answers = Strings::Join(answers, "|");
  level.extraWords = Strings::Join(extra, "|");
  level.coords = Strings::Join(places, "|");
  level.gridSize = std::to_string(crossword.Height()) + "|" + std::to_string(crossword.Width());
}

void Require(GameLevel& level, const std::string& word) { level.answers += (level.answers.empty() ? "" : "|") + word; }

// With CATS among the answers CAT becomes an extra word.
void RequireUncommon(GameLevel& level, const Words& uncommon) {
  Words extra;
  for (const std::string& word : uncommon)
    if (level.answers.find(word) == std::string::npos)
      Require(level, word);
    else
      extra.push_back(word);
  level.extraWords = Strings::Join(extra, "|");
}

// What is left of the short words once the others make a level. They come first.
Words TakeShort(Words& common, int wanted) {
  size_t shortOnes = static_cast<size_t>(std::ranges::count_if(common, [](auto& word) { return word.size() <= 3; }));
  size_t spare = std::min(shortOnes, common.size() - std::min(common.size(), static_cast<size_t>(wanted)));
  auto end = common.begin() + static_cast<ptrdiff_t>(spare);
  Words taken(common.begin(), end);
  common.erase(common.begin(), end);
  return taken;
}

// How many of its answers can't have been asked for on these wheels.
int PercentNew(const GameLevel& level, const Words& wheels) {
  const Words answers = Items(level.answers);
  auto isNew = [&](const std::string& answer) {
    return std::ranges::none_of(wheels, [&](auto& wheel) { return WordLists::CanSpell(wheel, answer); });
  };
  return static_cast<int>(100 * std::ranges::count_if(answers, isNew) / std::ssize(answers));
}

void Append(Words& words, const Words& more) {
  for (const std::string& word : more)
    if (!Has(words, word)) words.push_back(word);
}
}  // namespace

int LevelBuilder::CountAnswers(const GameLevel& level) { return static_cast<int>(Items(level.answers).size()); }

GameLevel LevelBuilder::BuildLevelBasedOnWord(const LevelBuildParams& params) const {
  std::string word = Strings::Replace(params.levelWord, "|", "");
  int length = static_cast<int>(word.size());
  Words common = words.common.Spelled(word, Or(params.commonMinRequiredWordLength, length >= 5 ? 3 : 2), length);
  Words uncommon = words.uncommon.Spelled(word, Or(params.uncommonMinRequiredWordLength, 3), length);
  Words rare = words.rare.Spelled(word, Or(params.rareMinRequiredWordLength, 3),
                                  std::min(length, Or(params.rareMaxRequiredWordLength, 6)));
  // Whatever else is asked for, a level is about its main word.
  bool addsMainWord = std::erase(uncommon, word) > 0;
  if (params.asksForLevelWord && !Has(common, word)) {
    std::erase(rare, word);
    addsMainWord = true;
  }

  const Words spare = params.shortAnswersUpTo < 0 ? Words() : TakeShort(common, params.shortAnswersUpTo);

  GameLevel level;
  level.word = Strings::Join(Strings::Characters(word), "|");
  level.SetLevelName(word);
  level.language = rules.language;
  level.isChallengingLevel = params.isChallengingLevel;
  level.answers = Strings::Join(common, "|");
  if (params.includeUncommonAsRequiredWords)
    RequireUncommon(level, uncommon);
  else
    level.extraWords = level.availExtraReq = Strings::Join(uncommon, "|");
  if (addsMainWord) Require(level, word);

  if (params.runWordRemoval) {
    int most = params.amountRequired >= 0 ? params.amountRequired : rules.mostAnswers;
    level.WordRemoval(most, rules.removePercent, rules.removePlurals, rare);
  }
  Words extra = Items(level.extraWords);
  Append(extra, spare);
  Append(extra, rare);
  level.extraWords = Strings::Join(extra, "|");
  if (rules.isCrossword) GenerateNewGrid(level, 100);
  level.actualWordCount = std::max(1, CountAnswers(level));
  return level;
}

// Of many layouts the one with the most answers, then the largest squares on a phone's board, then the most crossings.
void LevelBuilder::GenerateNewGrid(GameLevel& level, int tries) {
  constexpr int size = 12;
  constexpr float boardWidth = 960, boardHeight = 640;
  auto worth = [](const Crossword& crossword) {
    float square = std::min(boardWidth / static_cast<float>(crossword.Width()),
                            boardHeight / static_cast<float>(crossword.Height()));
    return std::tuple(crossword.Words().size(), square, -crossword.Letters());
  };
  while (true) {
    const Words answers = Items(level.answers);
    Crossword best(size, size);
    for (int i = 0; i < tries; i++) {
      Crossword crossword(size, size);
      crossword.Lay(answers);
      if (worth(crossword) > worth(best)) best = std::move(crossword);
    }
    if (best.Words().size() < answers.size()) {
      level.WordRemoval(static_cast<int>(answers.size()) - 1, 0, false);
      if (Items(level.answers) != answers) continue;
    }
    WriteGrid(level, best);
    return;
  }
}

std::string LevelBuilder::ChooseUnplayed(int length, Words& playedWords) const {
  std::unordered_set<std::string_view> played;
  for (const std::string& word : playedWords)
    if (static_cast<int>(word.size()) == length) played.insert(word);
  for (const WordsByLength* list : {&words.common, &words.uncommon}) {
    std::vector<const std::string*> left;
    for (const std::string& word : list->OfLength(length))
      if (!played.contains(word)) left.push_back(&word);
    if (!left.empty()) return *left[static_cast<size_t>(Draw(left.size()))];
  }
  std::erase_if(playedWords, [&](const std::string& word) { return static_cast<int>(word.size()) == length; });
  const Words& all = words.common.OfLength(length);
  return all.empty() ? "" : all[static_cast<size_t>(Draw(all.size()))];
}

GameLevel LevelBuilder::BuildDynamicLevel(LevelBuildParams params, Words& playedWords) const {
  constexpr int fewestAnswers = 6, tries = 30, choices = 3;
  constexpr ptrdiff_t lately = 40;  // played words, which are those of some twenty levels
  params.runWordRemoval = true;
  const Words wheels(playedWords.end() - std::min(lately, std::ssize(playedWords)), playedWords.end());
  const std::string& wished = rules.wishedWord;
  bool isWished = wished.size() >= 5 && words.common.Has(wished);
  GameLevel best;
  int most = 0;
  for (int i = 0, good = 0; i < tries && good < choices; i++) {
    params.levelWord = isWished ? wished : ChooseUnplayed(params.levelWordLength, playedWords);
    GameLevel level = BuildLevelBasedOnWord(params);
    int worth = CountAnswers(level);
    if (worth >= fewestAnswers) {
      good++;
      worth += PercentNew(level, wheels);
    } else {
      // Otherwise it would be drawn again and again once good words become rare.
      playedWords.push_back(params.levelWord);
    }
    if (best.word.empty() || worth > most) best = std::move(level), most = worth;
    if (isWished) break;
  }
  return best;
}

GameLevel LevelBuilder::BuildChallengingLevelForNormalProgression(int retries) const {
  constexpr int fewestAnswers = 5, lastRetry = 9;
  LevelBuildParams params;
  params.runWordRemoval = params.isChallengingLevel = params.includeUncommonAsRequiredWords = true;
  params.rareMaxRequiredWordLength = LevelBuildParams::allLetters;
  while (true) {
    int length = 3 + Draw(5);
    const Words &common = words.common.OfLength(length), &uncommon = words.uncommon.OfLength(length);
    size_t drawn = static_cast<size_t>(Draw(common.size() + uncommon.size()));
    if (common.empty() && uncommon.empty()) return {};
    params.levelWord = drawn < common.size() ? common[drawn] : uncommon[drawn - common.size()];
    GameLevel level = BuildLevelBasedOnWord(params);
    if (level.actualWordCount < fewestAnswers && retries++ <= lastRetry) continue;
    if (words.IsWordUncommon(level.word)) level.answers.insert(level.answers.size() - level.MainWord().size(), "*");
    return level;
  }
}

std::optional<GameLevel> LevelBuilder::BuildLevelContainingWordOfLength(std::string_view word, int desiredLength,
                                                                        int desiredAnswers, bool runWordRemoval,
                                                                        int lengthFlexibility) const {
  std::optional<GameLevel> best;
  LevelBuildParams params;
  params.runWordRemoval = runWordRemoval;
  params.rareMaxRequiredWordLength = LevelBuildParams::allLetters;
  params.amountRequired = desiredAnswers;
  for (int length = desiredLength; length <= desiredLength + lengthFlexibility; length++) {
    for (const std::string& larger : words.FindLargerWordContainingWord(word, length)) {
      if (words.rare.Has(larger)) continue;  // it is never asked for, so some letter may serve no answer
      params.levelWord = larger;
      GameLevel level = BuildLevelBasedOnWord(params);
      if (!best || CountAnswers(level) > CountAnswers(*best)) best = std::move(level);
      if (CountAnswers(*best) >= desiredAnswers) return best;
    }
  }
  return best;
}
