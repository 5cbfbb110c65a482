#include "levels/LevelPrinter.h"

#include <cstdio>

#include "core/titles/GameBehavior.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "levels/LevelData.h"

namespace {
// The answers as they cross each other.
void PrintCrossword(const GameLevel& level) {
  int height = 0, width = 0, letters = 0;
  std::sscanf(level.gridSize.c_str(), "%d|%d", &height, &width);
  std::vector<std::string> rows(static_cast<size_t>(height), std::string(static_cast<size_t>(width), '.'));
  const auto answers = Strings::Split(level.answers, "|", false), places = Strings::Split(level.coords, "|", false);
  for (size_t i = 0; i < places.size(); i++) {
    int x = 0, y = 0, down = 0;
    std::sscanf(places[i].c_str(), "%d,%d,%d", &y, &x, &down);
    for (char letter : answers[i]) {
      char& cell = rows.at(static_cast<size_t>(y)).at(static_cast<size_t>(x));
      letters += cell == '.';
      cell = letter;
      (down ? y : x)++;
    }
  }
  for (const std::string& row : rows) std::printf("%15s %s\n", "", row.c_str());
  std::printf("%15s %d letters\n", "", letters);
}
}  // namespace

int LevelPrinter::Print(const std::string& title, const std::string& range, const std::string& language) {
  auto ends = Strings::Split(range, "-");
  int first = 0, last = 0;
  if (ends.size() > 2 || !Strings::Parse(ends.front(), first) || !Strings::Parse(ends.back(), last) || first < 1 ||
      last < first) {
    std::fprintf(stderr, "--levels wants a range such as 1-20, not \"%s\"\n", range.c_str());
    return 2;
  }
  const auto game = EnumNames::Find<WordGames::GameNames>(title);
  if (game && !GameBehavior(*game).metaGameBehavior->HasWordLevels()) {
    std::fprintf(stderr, "%s has no letter wheels, so there is nothing to print\n", title.c_str());
    return 2;
  }
  LevelData data("game/" + (title.empty() ? "Quillora" : title) + "/");
  const bool crossword = game && GameBehavior(*game).gameplayBehavior->IsCrossword();
  std::string code = language.empty() ? "en" : language.substr(0, 2);
  std::vector<std::string> playedWords;
  for (const GameLevel& level : data.Levels(code, "A")) playedWords.push_back(level.MainWord());
  if (playedWords.empty()) return 1;
  for (int number = first; number <= last; number++) {
    Random::SetSeed(static_cast<uint64_t>(number));  // some words are left out by chance
    LevelRequest request = LevelRequest::For(number, code);
    request.rules.isCrossword = crossword;
    request.wordLength = 6 + number % 2;  // past the curve half of the wheels have six letters, half seven
    GameLevel level = data.Choose(request, playedWords);
    LevelData::AddPlayedWords(level, playedWords);
    const auto starred = Strings::Split(level.availExtraReq, "|");
    std::string extra;
    for (const std::string& word : Strings::Split(level.extraWords, "|", false))
      extra += (std::ranges::count(starred, word) ? " *" : " ") + word;
    std::printf("%4d  %-8s %s\n%15s+%s\n", number, level.MainWord().c_str(),
                Strings::Replace(level.answers, "|", " ").c_str(), "", extra.c_str());
    if (!level.coords.empty()) PrintCrossword(level);
  }
  return 0;
}
