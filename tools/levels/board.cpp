#include <numeric>
#include <set>

#include "Trials.h"
#include "engine/storage/Resources.h"
#include "engine/values/AnyOf.h"
#include "engine/values/Strings.h"
#include "minigames/emojimatch/EmojiMatchLevel.h"
#include "minigames/whack/WhackLevel.h"
#include "minigames/wordballoons/WordBalloonBoard.h"
#include "minigames/wordballoons/WordBalloonGridGenerator.h"
#include "minigames/wordbubbles/WordBubblesLevel.h"
#include "minigames/wordfill/WordFillLevel.h"
#include "minigames/wordmemory/WordMemoryLevel.h"

// Deals the boards of the fair's quick stalls, a thousand of each size, and solves them. Every board must have a
// solution, and no word of a bubble or window board may lie there twice.
namespace {
constexpr int times = 1000;
constexpr Trials::Range always = {99.9, 100};

Json BoardData(const std::string& name) { return Resources::Json("minigames/" + name); }

// Pops what can be popped, by the plan or anything that goes.
Trials::Outcome Pop(const WordBalloonLevelData& level, bool blindly) {
  WordBalloonBoard board(level);
  int turns = 0;
  for (;; turns++) {
    std::vector<std::vector<int>> ways;
    for (int slot : board.Slots())
      for (bool down : {false, true})
        for (const std::string& word : board.RemainingWords())
          if (auto way = board.Follow(word, *board.Find(slot), down); !way.empty()) ways.push_back(way);
    if (!blindly && !ways.empty()) ways = {board.GetSolvableSlotSequence()};
    if (ways.empty()) break;
    for (int slot : AnyOf(ways)) board.RegisterSlotForInput(slot);
    board.ResolveInput();
  }
  return {board.RemainingWords().empty(), turns};
}

// Keeps the five cards in mind that were seen last, and tries new ones before those.
Trials::Outcome Remember(WordMemoryParser& parser, const WordMemoryLevel& row) {
  constexpr size_t inMind = 5;
  WordMemoryBoard board(parser.GenerateLevelWords(row.pairs), row.lives);
  std::vector<size_t> unknown(board.Words().size()), known;
  std::iota(unknown.begin(), unknown.end(), 0);
  Random::Shared().Shuffle(unknown);
  auto look = [&] {
    known.push_back(unknown.back());
    unknown.pop_back();
    return known.back();
  };
  auto turnKnownPair = [&] {
    for (size_t one : known)
      for (size_t other : known)
        if (one < other && board.Words()[one] == board.Words()[other]) {
          board.FaceUpCard(one);
          board.FaceUpCard(other);
          std::erase_if(known, [=](size_t each) { return each == one || each == other; });
          return true;
        }
    return false;
  };
  while (known.size() < inMind) look();
  int turns = 0;
  for (; !board.IsCleared() && board.Lives() > 0; turns++) {
    if (turnKnownPair()) continue;
    size_t first = look();
    board.FaceUpCard(first);
    auto twin = std::ranges::find_if(
        known, [&](size_t each) { return each != first && board.Words()[each] == board.Words()[first]; });
    size_t second = twin != known.end() ? *twin : look();
    if (board.FaceUpCard(second) == WordMemoryBoard::Turned::Pair)
      std::erase_if(known, [=](size_t each) { return each == first || each == second; });
    board.TurnBack();
    while (known.size() > inMind) {
      unknown.insert(unknown.begin(), known.front());
      known.erase(known.begin());
    }
  }
  return {board.IsCleared(), turns};
}

bool TryBalloons() {
  bool good = true;
  WordBalloonDataManager themes(BoardData("WordBalloons/word_categories"));
  for (int words = 3; words <= 12; words++) {
    std::string name = "Balloons, " + std::to_string(words) + " words";
    good &=
        Trials(times, [&] { return Pop(WordBalloonGridGenerator::Deal(themes, words), false); }).Print(name, always);
    Trials(times, [&] { return Pop(WordBalloonGridGenerator::Deal(themes, words), true); }).Print("  popped blindly");
  }
  return good;
}

bool TryMemory() {
  bool good = true;
  WordMemoryParser cards(BoardData("WordMemory/word_categories"), BoardData("WordMemory/WordMemory_levels"));
  for (int level : {0, 5, 15, 35, 75, 125, 200, 300}) {
    const WordMemoryLevel& row = cards.GetWordMemoryLevelData(level);
    std::string name = "Memory, " + std::to_string(row.pairs) + " pairs";
    good &= Trials(times, [&] { return Remember(cards, row); }).Print(name, {60, 100});
  }
  return good;
}

bool TryBubbles() {
  bool good = true;
  WordBubblesDealer bubbles(Resources::Text("minigames/WordBubbles/WordGameCategoriesCategories").value_or(""),
                            Resources::Text("minigames/WordBubbles/WordBubblesLevelData").value_or(""));
  for (int pieces = 3; pieces <= 12; pieces++) {
    auto play = [&] {
      WordBubblesLevel level = bubbles.Deal(pieces);
      bool clear = !level.IsAmbiguous();
      int taps = 0;
      for (; !level.Way().empty(); taps++) level.Choose(level.Way().front());
      return Trials::Outcome{clear && level.IsComplete(), taps};
    };
    good &= Trials(times, play).Print("Bubbles, " + std::to_string(pieces) + " pieces", always);
  }
  return good;
}

bool TryWindows() {
  bool good = true;
  WordFillDealer windows(BoardData("WordFill/word_fill_levels"), BoardData("WordFill/word_fill_categories"),
                         BoardData("WordFill/shape_def"), BoardData("WordFill/word_fill_configurations"));
  for (int level : {2, 5, 15, 35, 100}) {
    auto deal = [&] {
      WordFillLevel window = windows.CreateLevel(level);
      std::set<int> cells;
      for (const std::vector<int>& path : window.answerPaths) cells.insert(path.begin(), path.end());
      bool full = cells.size() == window.letters.size() && window.letters.find(' ') == std::string::npos;
      return Trials::Outcome{full && !window.IsAmbiguous(), static_cast<int>(window.answers.size())};
    };
    good &= Trials(times, deal).Print("Word fill, from level " + std::to_string(level), always);
  }
  return good;
}

bool TryPairs() {
  EmojiMatchSets sets(BoardData("EmojiMatch/pairs"));
  auto deal = [&] {
    std::set<std::string> sayings, pictures;
    std::vector<EmojiPair> pairs = sets.GetLevel();
    for (const EmojiPair& pair : pairs) {
      sayings.insert(pair.phrase);
      pictures.insert(Strings::Join(pair.emojis, ","));
    }
    return Trials::Outcome{pairs.size() > 1 && sayings.size() == pairs.size() && pictures.size() == pairs.size(),
                           static_cast<int>(pairs.size())};
  };
  return Trials(times, deal).Print("Emoji pairs", always);
}

bool TryMelons() {
  Json rows = BoardData("whack/levels");
  size_t rounds = WhackDataParser::Read(rows).size();
  std::printf("Whack: %zu of %zu sets have five words\n", rounds, rows.Count());
  return rounds == rows.Count();
}
}  // namespace

int main() {
  bool good = true;
  for (auto tryOut : {TryBalloons, TryMemory, TryBubbles, TryWindows, TryPairs, TryMelons}) good &= tryOut();
  return good ? 0 : 1;
}
