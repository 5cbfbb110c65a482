// Makes the level files from the word lists, with the game's own level builder: choosing main words is all that is left
// to do. `make_levels WORDS [TITLE]` reads the Spanish words and all headwords from that folder.
#include <cstdio>
#include <fstream>
#include <set>

#include "Plurals.h"
#include "engine/storage/Resources.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "levels/LevelBuilder.h"
#include "levels/LevelCurve.h"

namespace {
using Words = std::vector<std::string>;

constexpr int secondsPerAnswer = 8;
constexpr int lastWarmLevel = 65;  // of the first ten chapters
constexpr size_t firstChosen = 3;  // the level after the lessons

// The first levels after the lessons are chosen by hand: here players decide whether they stay.
constexpr const char* englishOpening =
    "MAY ACT WHO BALL ROCK PAIR KIND LEFT BUSH GOOD PLAY BOWL PATH "
    "ALONE CLOUD MANGO NIGHT CAUSE JOINT FLOAT SNACK STORY TOUGH HOUSE BLACK DODGE FLUTE FAIRY "
    "ALIEN CRANK BEGAN HANDY AFFECT FORGE BUILT BEACH BOOTH WRITE ARROW METRO DRIVE AISLE "
    "DOLLAR BEGIN CRAZY CHOSE COUNT SHALL ANGLE ENTRY SCALE TITLE RECENT FORTH SOLVE SHELF ENTER LABEL AMUSE PHONE "
    "WHITE "
    "WATCH FORGOT DOUBT AFRAID LABOR BOTTLE MANAGE ENABLE APPEAL COMPOSE BLAME DEFENSE UPSET AFFORD SHARP TWENTY "
    "PROMPT "
    "BUTTON FALLEN MISTOOK HABIT CONFUSE HOTEL INSIDE WOMAN HAPPEN BEHALF APPLE HEREBY ATTRACT SOLID PUBLISH SHAME "
    "FIGURE EVENT DAMAGE SECURE";
constexpr const char* spanishOpening = "ROJO PERA LAGO TORO LUNA VELA RAMA SOPA CENA MESA ISLA ROPA COSA";

// What the player is to meet at a level.
struct Wish {
  int letters, rows;

  Wish(int level, int mostRows) {
    int step = (level - 6) % 10;  // in the chapter
    if (level <= 15) {
      letters = level <= 5 ? 3 : 4;
      rows = level <= 7 ? 3 : level <= 11 ? 4 : 5;
    } else if (level <= lastWarmLevel) {
      letters = 5;
      rows = 5 + step / 3;
    } else {
      // Each chapter has its easy beginning, two rests, and its hardest level at the end; the later, the harder.
      constexpr int hardnessInTen[] = {0, 3, 5, 7, 2, 5, 8, 3, 7, 10};
      int hardness = hardnessInTen[step];
      double growth = std::min(1.0, (level - lastWarmLevel) / 900.0);
      double lettered = hardness + 6 * growth;
      letters = lettered < 4 ? 5 : lettered < 9 ? 6 : 7;
      double easiest = 5 + 3 * growth, hardest = 10 + 6 * growth;
      rows = static_cast<int>(std::lround(easiest + (hardest - easiest) * hardness / 10));
    }
    rows = std::min(rows, mostRows);
  }
};

struct Candidate {
  std::string word, letters;  // the letters in their order, so that STOP and POST are one
  GameLevel whole, thinned;
  int strangeness;  // 0 for a word that everybody uses, 1 for another headword, 2 for a form of one
  int lastWhole;    // the level up to which it keeps all its answers

  const GameLevel& At(int level) const { return level > lastWhole ? thinned : whole; }
};

Words Answers(const GameLevel& level) { return Strings::Split(level.answers, "|", false); }

class Maker {
 public:
  Maker(const WordLists& words, std::string language, const Json& headwords, int mostRows = 16)
      : words(words), language(std::move(language)), mostRows(mostRows) {
    for (const Json& word : headwords["familiar"].Items()) familiar.insert(word.AsText());
    for (const Json& word : headwords["other"].Items()) otherHeadwords.insert(word.AsText());
    for (const Json& word : headwords["spoken"].Items()) spoken.insert(word.AsText());
    const LevelBuilder builder(words, {.mostAnswers = mostRows, .language = this->language});
    for (int length = 3; length <= 7; length++)
      for (const std::string& word : words.common.OfLength(length)) Consider(builder, word);
  }

  // Letters that are not to come up again.
  std::set<std::string> taken;

  std::vector<const Candidate*> Choose(int count, std::string_view opening) {
    std::vector<const Candidate*> chosen;
    for (const std::string& word : Strings::Split(opening, " ", false)) {
      chosen.push_back(Find(word));
      taken.insert(chosen.back()->letters);
    }
    for (int level = 3 + static_cast<int>(chosen.size()); level <= count; level++) {
      const Candidate* best = nullptr;
      int least = 0;
      for (const Candidate& candidate : candidates) {
        if (static_cast<int>(candidate.word.size()) != Wish(level, mostRows).letters ||
            taken.contains(candidate.letters))
          continue;
        int fault = Fault(candidate, level, chosen) * 8 + Luck(candidate.word, level);
        if (best && fault >= least) continue;
        best = &candidate;
        least = fault;
      }
      if (!best) break;
      taken.insert(best->letters);
      chosen.push_back(best);
    }
    return chosen;
  }

  Json Entry(const GameLevel& level, int number, int seconds) const {
    Words everyday, rare;  // a level may ask for the everyday ones on top
    for (const std::string& word : Strings::Split(level.extraWords, "|", false))
      (words.rare.Has(word) || !spoken.contains(word) ? rare : everyday).push_back(word);
    Json entry = Json::Object({{"l", level.word}, {"r", level.answers}, {"e", Strings::Join(everyday, "|")}});
    entry.Set("n", number);
    entry.Set("c_t", seconds);
    if (!rare.empty()) entry.Set("d", Strings::Join(rare, "|"));
    return entry;
  }

 private:
  const Candidate* Find(const std::string& word) const {
    auto found = std::ranges::find(candidates, word, &Candidate::word);
    if (found == candidates.end()) throw std::invalid_argument("No level can be made of " + word);
    return &*found;
  }

  void Consider(const LevelBuilder& builder, const std::string& word) {
    LevelBuildParams params;
    params.levelWord = word;
    // Spanish words of two letters only join others.
    if (language == "es") params.commonMinRequiredWordLength = 3;
    int strangeness = familiar.contains(word) ? 0 : otherHeadwords.contains(word) ? 1 : 2;
    // What the game adds to English levels from its word lists, Spanish ones have to leave out of their answers.
    int lastWhole = language == "es" ? 5 : lastWarmLevel;
    Candidate candidate{word, word, builder.BuildLevelBasedOnWord(params), {}, strangeness, lastWhole};
    params.runWordRemoval = true;
    Random::SetSeed(Seed(word, 0));
    candidate.thinned = builder.BuildLevelBasedOnWord(params);
    std::ranges::sort(candidate.letters);

    Words answers = Answers(candidate.whole);
    auto plurals = std::ranges::count_if(answers, [&](auto& answer) { return IsPlural(answer, answers); });
    if (answers.size() < 3 || plurals * 4 > static_cast<int>(answers.size()) || IsPlural(word, answers)) return;
    candidates.push_back(std::move(candidate));
  }

  // How far a level is from what is wished for: by its size, and by what players have only just found.
  int Fault(const Candidate& candidate, int level, const std::vector<const Candidate*>& before) const {
    Words answers = Answers(candidate.At(level));
    int fault = 4 * std::abs(static_cast<int>(answers.size()) - Wish(level, mostRows).rows);
    if (static_cast<int>(answers.size()) > mostRows) fault += 100;
    if (candidate.strangeness == 2) fault += 16;
    if (candidate.strangeness == 1 && level < 200) fault += 6;
    for (size_t back = 1; back <= std::min<size_t>(40, before.size()); back++) {
      const Candidate& earlier = *before[before.size() - back];
      if (earlier.word.substr(0, 4) == candidate.word.substr(0, 4)) fault += 8;
      if (back > 6) continue;
      for (const std::string& answer : Answers(earlier.At(level)))
        if (std::ranges::count(answers, answer)) fault += answer.size() > 3 ? 2 : 1;
    }
    return fault;
  }

  // Each word has its own, so that a change of the lists does not shuffle all levels.
  static uint64_t Seed(const std::string& word, int level) {
    uint64_t seed = static_cast<uint64_t>(level);
    for (char letter : word) seed = seed * 31 + static_cast<uint64_t>(letter);
    return seed;
  }
  static int Luck(const std::string& word, int level) { return Random(Seed(word, level)).Range(0, 16); }

  const WordLists& words;
  std::string language;
  int mostRows;
  std::set<std::string> familiar, otherHeadwords, spoken;
  std::vector<Candidate> candidates;
};

// The levels that teach the game: each has its way across the wheel written for it.
struct Lesson {
  const char *letters, *answers, *extra = "";
};

std::vector<Json> Lessons(const Lesson& first, const Lesson& second) {
  auto entry = [](const Lesson& lesson, int number) {
    return Json::Object({{"l", lesson.letters},
                         {"r", lesson.answers},
                         {"e", ""},
                         {"n", number},
                         {"c_t", secondsPerAnswer},
                         {"d", lesson.extra}});
  };
  return {entry(first, 1), entry(second, 2)};
}

void Write(const std::string& folder, const Maker& maker, std::vector<Json> levels,
           const std::vector<const Candidate*>& chosen, bool wholeLevelTimed = false) {
  for (const Candidate* candidate : chosen) {
    int number = static_cast<int>(levels.size()) + 1;
    const GameLevel& level = candidate->At(number);
    int seconds = secondsPerAnswer * (wholeLevelTimed ? LevelBuilder::CountAnswers(level) : 1);
    levels.push_back(maker.Entry(level, number, seconds));
  }
  std::filesystem::create_directories(folder);
  std::ofstream file(folder + "/Flattened_Levels.json");
  file << "{\"levels\":[\n";
  for (size_t i = 0; i < levels.size(); i++) file << levels[i].Write() << (i + 1 < levels.size() ? ",\n" : "\n");
  file << "]}\n";
  std::printf("%s: %zu levels\n", folder.c_str(), levels.size());
}

// A title without words of its own plays with the main title's, as crosswords. Its wheels are others, so that who plays
// both meets none twice.
void MakeCrosswords(const std::string& title, const std::string& words) {
  const WordLists english = WordLists::Load("game/Quillora/WordGroups/A/");
  const auto others = LevelCurve::Load("game/Quillora/Levels/android/en/Flattened_Levels", "en");
  Resources::SetRoots({words});
  Maker maker(english, "en", Resources::Json("en/Headwords"), 12);
  for (const GameLevel& level : others) {
    std::string letters = level.MainWord();
    std::ranges::sort(letters);
    maker.taken.insert(letters);
  }
  auto lessons = Lessons({"G|M|Y", "MY|GYM"}, {"B|D|E", "BE|BED"});
  lessons[0].Set("m", "0,2,1|0,0,0");
  lessons[1].Set("m", "0,0,1|0,0,0");
  for (Json& lesson : lessons) lesson.Set("g", "2|3");
  Write("resources/game/" + title + "/Levels/en", maker, lessons, maker.Choose(1000, ""));
}
}  // namespace

int main(int count, char** arguments) {
  if (count < 2 || count > 3) return std::fputs("usage: make_levels WORDS [TITLE]\n", stderr), 2;
  const std::string title = count == 3 ? arguments[2] : "Quillora";
  if (Resources::Folders("game/" + title + "/WordGroups").empty()) return MakeCrosswords(title, arguments[1]), 0;
  const std::string folder = "resources/game/" + title + "/Levels/android";
  const WordLists english = WordLists::Load("game/" + title + "/WordGroups/A/");
  Resources::SetRoots({arguments[1]});
  const WordLists spanish = WordLists::Load("es/");

  Maker maker(english, "en", Resources::Json("en/Headwords"));
  const auto lessons = Lessons({"G|M|Y", "MY|GYM"}, {"B|D|E", "BE|BED"});
  auto curve = maker.Choose(1000, englishOpening);
  Write(folder + "/en", maker, lessons, curve);
  Write(folder + "/en_B", maker, lessons, curve);

  // Fast players have a curve of their own up to level 300, and go on along the usual one.
  maker.taken.clear();
  for (size_t i = 290; i < 620; i++) maker.taken.insert(curve[i]->letters);
  Write(folder + "/en_D", maker, lessons, maker.Choose(600, englishOpening), true);

  Maker spanishMaker(spanish, "es", Resources::Json("es/Headwords"));
  auto spanishCurve = spanishMaker.Choose(1000, spanishOpening);
  // Levels that call themselves hard have six letters, as in the English opening.
  for (auto [hard, later] : {std::pair{35u, 98u}, {45u, 81u}, {55u, 91u}, {65u, 74u}})
    std::swap(spanishCurve[hard - firstChosen], spanishCurve[later - firstChosen]);
  Write(folder + "/es", spanishMaker, Lessons({"L|O|S", "LO|SOL", "LOS"}, {"A|N|U", "UN|UNA", "AUN"}), spanishCurve);
}
