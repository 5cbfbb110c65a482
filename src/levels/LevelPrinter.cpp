#include "levels/LevelPrinter.h"

#include <cstdio>

#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "levels/LevelData.h"

int LevelPrinter::Print(const std::string& title, const std::string& range, const std::string& language) {
  auto ends = Strings::Split(range, "-");
  int first = 0, last = 0;
  if (ends.size() > 2 || !Strings::Parse(ends.front(), first) || !Strings::Parse(ends.back(), last) || first < 1 ||
      last < first) {
    std::fprintf(stderr, "--levels wants a range such as 1-20, not \"%s\"\n", range.c_str());
    return 2;
  }
  LevelData data("game/" + (title.empty() ? "Quillora" : title) + "/");
  std::string code = language.empty() ? "en" : language.substr(0, 2);
  std::vector<std::string> playedWords;
  for (const GameLevel& level : data.Levels(code, "A")) playedWords.push_back(level.MainWord());
  if (playedWords.empty()) return 1;
  for (int number = first; number <= last; number++) {
    Random::SetSeed(static_cast<uint64_t>(number));  // some words are left out by chance
    GameLevel level = data.Choose(LevelRequest::For(number, code), playedWords);
    LevelData::AddPlayedWords(level, playedWords);
    const auto starred = Strings::Split(level.availExtraReq, "|");
    std::string extra;
    for (const std::string& word : Strings::Split(level.extraWords, "|", false))
      extra += (std::ranges::count(starred, word) ? " *" : " ") + word;
    std::printf("%4d  %-8s %s\n%15s+%s\n", number, level.MainWord().c_str(),
                Strings::Replace(level.answers, "|", " ").c_str(), "", extra.c_str());
  }
  return 0;
}
