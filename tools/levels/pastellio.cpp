// Makes Pastellio's levels: fields of letters that share many words, with as few everyday words as can be that are no
// answers, since whoever looks for twelve rows does not want to spell twenty others first.
#include <cstdio>
#include <fstream>
#include <set>
#include <sstream>

#include "Plurals.h"
#include "engine/storage/Files.h"
#include "engine/values/AnyOf.h"
#include "engine/values/Strings.h"
#include "levels/WordLists.h"
#include "titles/pastellio/ZMRGame.h"
#include "titles/pastellio/ZMRGameEcon.h"
#include "titles/pastellio/ZMRWords.h"

namespace {
constexpr int levelCount = 1000;
constexpr int boardsDrawn = 100;
constexpr size_t spokenWords = 6000;  // rows are among these
constexpr char open = '*';            // a tile that has no letter yet

using Words = std::vector<std::string>;
using Field = ZMRGameEcon::Field;

struct Wish {
  int leastTiles, mostTiles, rows;

  explicit Wish(int level) {
    auto among = [&](int from, int to) { return from + level % (to - from + 1); };
    if (level <= 15) {
      *this = {6, 7, among(4, 5)};
    } else if (level <= 40) {
      *this = {9, 10, among(6, 7)};
    } else if (level <= 100) {
      *this = {12, 14, among(8, 9)};
    } else if (level >= 110 && level % 10 == 0) {
      *this = {20, 20, 16};
    } else {
      *this = {15, 18, among(10, 12)};
    }
  }

 private:
  Wish(int least, int most, int rows) : leastTiles(least), mostTiles(most), rows(rows) {}
};

int Tiles(const Field& field) {
  int tiles = 0;
  for (const std::string& row : field) tiles += static_cast<int>(std::ranges::count(row, open));
  return tiles;
}

// Without the empty rows and columns around it, so that it lies in the middle of the screen.
Field Cropped(Field field) {
  std::erase_if(field, [](const std::string& row) { return row.find_first_not_of(Tile::InvalidChar) == row.npos; });
  size_t first = field[0].size(), last = 0;
  for (const std::string& row : field) {
    first = std::min(first, row.find_first_not_of(Tile::InvalidChar));
    last = std::max(last, row.find_last_not_of(Tile::InvalidChar));
  }
  for (std::string& row : field) row = row.substr(first, last - first + 1);
  return field;
}

class Drawer {
 public:
  Drawer(const WordLists& lists, const Words& spoken) {
    for (int length = 3; length <= 7; length++) {
      for (const WordsByLength* words : {&lists.common, &lists.uncommon, &lists.rare})
        for (const std::string& word : words->OfLength(length)) accepted.insert(word);
    }
    for (const std::string& word : spoken) {
      if (word.size() < 3 || word.size() > 7 || !lists.common.Has(word)) continue;
      everyday.push_back(word);
      tree.AddWord(word);
    }
  }

  // The first fields are given, with all their rows.
  ZMRLevel Given(const Field& field, const Words& rows) const {
    ZMRLevel level(Cropped(field));
    Require(level, rows);
    return level;
  }

  ZMRLevel Best(int number) {
    const Wish wish(number);
    std::vector<Field> shapes;
    for (const Field& shape : ZMRGameEcon::layouts)
      if (int tiles = Tiles(shape); tiles >= wish.leastTiles && tiles <= wish.mostTiles)
        shapes.push_back(Cropped(shape));
    std::optional<ZMRLevel> best;
    double least = 0;
    for (int drawn = 0; drawn < boardsDrawn || !best; drawn++) {
      ZMRLevel level(AnyOf(shapes, chance));
      if (!Fill(level)) continue;
      std::vector<ZMRLevel::Word> spelled = tree.Spelled(level);
      Words rows = Choose(level, spelled, static_cast<size_t>(wish.rows));
      if (rows.empty()) continue;
      Require(level, rows);
      // Words beside the rows, then tiles that stay until late, then what has only just been asked for.
      double fault = static_cast<double>(spelled.size() - rows.size()) + Lateness(level) + 2 * Repeated(rows);
      if (best && fault >= least) continue;
      best = std::move(level);
      least = fault;
    }
    for (const ZMRLevel::Word& word : best->words) recent.push_back(word.text);
    if (recent.size() > 150) recent.erase(recent.begin(), recent.end() - 150);
    return std::move(*best);
  }

  // Plays it in some order, with the game's own rules. False when a word could not be spelled any more.
  bool CanBePlayed(const ZMRLevel& level, double* tilesLeft = nullptr) {
    ZMRGame game(*ZMRLevel::FromEntry(level.Serialize()),
                 [&](const std::string& word) { return accepted.contains(word); });
    Words order = level.SortedWords();
    chance.Shuffle(order);
    for (size_t i = 0; i < order.size(); i++) {
      if (tilesLeft && i == order.size() * 3 / 4)
        *tilesLeft = 1 - static_cast<double>(game.Level().RemovedTiles()) / game.Level().lettersCount;
      std::vector<ZMRLevel::Path> ways = game.Level().Find(order[i])->paths;
      std::erase_if(ways, [](const ZMRLevel::Path& way) { return std::ranges::any_of(way, &Tile::IsRemoved); });
      if (ways.empty()) return false;
      game.CheckAnswer(order[i], AnyOf(ways, chance));
    }
    return game.Available().empty() && game.Level().RemovedTiles() == game.Level().lettersCount;
  }

 private:
  // Writes words that share letters until no tile is empty.
  bool Fill(ZMRLevel& level) {
    for (int tries = 0; tries < 400; tries++) {
      std::vector<Tile*> empty;
      for (Tile* tile : level.Tiles())
        if (tile->letter == open) empty.push_back(tile);
      if (empty.empty()) return true;
      Tile* tile = AnyOf(empty, chance);
      const std::string& word = AnyOf(everyday, chance);
      size_t at = static_cast<size_t>(chance.Range(0, static_cast<int>(word.size())));
      std::vector<std::pair<Tile*, char>> written{{tile, word[at]}};
      tile->visited = true;
      bool fits = Extend(level, tile, word.substr(at + 1), written);
      std::string before = word.substr(0, at);
      std::ranges::reverse(before);
      fits = fits && Extend(level, tile, before, written);
      const bool shares = std::ranges::any_of(written, [](auto& one) { return one.first->letter != open; });
      const bool isFirst = static_cast<int>(empty.size()) == level.lettersCount;
      for (auto [one, letter] : written) {
        one->visited = false;
        if (fits && (shares || isFirst)) one->letter = letter;
      }
    }
    return false;
  }

  bool Extend(ZMRLevel& level, const Tile* from, std::string_view letters,
              std::vector<std::pair<Tile*, char>>& written) {
    for (char letter : letters) {
      std::vector<Tile*> next = level.GetNeighbors(from->x, from->y);
      std::erase_if(next, [&](const Tile* tile) { return tile->letter != letter && tile->letter != open; });
      if (next.empty()) return false;
      Tile* chosen = AnyOf(next, chance);
      chosen->visited = true;
      written.emplace_back(chosen, letter);
      from = chosen;
    }
    return true;
  }

  // Everyday words that need every tile. None when there are not enough of them.
  Words Choose(ZMRLevel& level, std::vector<ZMRLevel::Word>& spelled, size_t count) {
    Words all, rows;
    for (const ZMRLevel::Word& word : spelled) all.push_back(word.text);
    if (all.size() < count) return {};
    std::ranges::stable_sort(spelled, std::ranges::greater(),
                             [](const ZMRLevel::Word& word) { return word.text.size(); });
    std::set<const Tile*> bare;
    for (const Tile* tile : level.Tiles()) bare.insert(tile);
    size_t shortOnes = 0;
    auto take = [&](const ZMRLevel::Word& word) {
      if (std::ranges::count(rows, word.text) || IsPlural(word.text, all)) return;
      if (word.text.size() == 3 && ++shortOnes > count / 2) return;
      rows.push_back(word.text);
      for (const ZMRLevel::Path& path : word.paths)
        for (const Tile* tile : path) bare.erase(tile);
    };
    while (!bare.empty() && rows.size() < count) {
      auto gains = [&](const ZMRLevel::Word& word) {
        std::set<const Tile*> gained;
        for (const ZMRLevel::Path& path : word.paths)
          for (const Tile* tile : path)
            if (bare.contains(tile)) gained.insert(tile);
        return std::ranges::count(rows, word.text) || IsPlural(word.text, all) ? 0 : gained.size();
      };
      auto best = std::ranges::max_element(spelled, {}, gains);
      if (gains(*best) == 0) return {};
      size_t before = rows.size();
      take(*best);
      if (rows.size() == before) return {};
    }
    for (const ZMRLevel::Word& word : spelled)
      if (rows.size() < count) take(word);
    return bare.empty() && rows.size() == count ? rows : Words();
  }

  void Require(ZMRLevel& level, const Words& rows) const {
    ZMRWords wanted;
    for (const std::string& row : rows) wanted.AddWord(row);
    wanted.HideIn(level);
  }

  // The share of the field that still lies there after three quarters of the words.
  double Lateness(const ZMRLevel& level) {
    double left = 0;
    return CanBePlayed(level, &left) ? left : 1000;
  }

  int Repeated(const Words& rows) const {
    return static_cast<int>(
        std::ranges::count_if(rows, [&](auto& row) { return std::ranges::count(recent, row) > 0; }));
  }

  Words everyday, recent;
  std::set<std::string> accepted;
  ZMRWords tree;
  Random chance{7};
};

Words Spoken() {
  std::ifstream file("tools/words/spoken.txt");
  Words words;
  for (std::string line; std::getline(file, line) && words.size() < spokenWords;) {
    std::istringstream rest(line.substr(0, line.find('#')));
    for (std::string word; rest >> word && words.size() < spokenWords;) words.push_back(Strings::Upper(word));
  }
  return words;
}
}  // namespace

int main() {
  Drawer maker(WordLists::Load("game/Quillora/WordGroups/A/"), Spoken());
  std::vector<ZMRLevel> levels;
  const auto& first = ZMRGameEcon::ftux;
  levels.push_back(maker.Given(first[0], {"BUZZ"}));
  levels.push_back(maker.Given(first[1], {"ROD", "ROW", "WORD"}));
  levels.push_back(maker.Given(first[3], {"HAM", "HAT", "MAT", "MATH"}));
  levels.push_back(maker.Given(first[14], {"ACE", "APE", "CAP", "PEA", "CAPE", "PACE"}));
  while (static_cast<int>(levels.size()) < levelCount)
    levels.push_back(maker.Best(static_cast<int>(levels.size()) + 1));

  const std::string path = "resources/game/Pastellio/Levels/Levels.json";
  std::filesystem::create_directories(std::filesystem::path(path).parent_path());
  std::ofstream file(path);
  file << "[\n";
  for (size_t i = 0; i < levels.size(); i++) {
    levels[i].chapter = 1 + static_cast<int>(i) / 10;
    levels[i].level = static_cast<int>(i);
    for (int order = 0; order < 20; order++) {
      if (maker.CanBePlayed(levels[i])) continue;
      std::fprintf(stderr, "Level %zu got stuck.\n", i + 1);
      return 1;
    }
    file << levels[i].Serialize().Write() << (i + 1 < levels.size() ? ",\n" : "\n");
  }
  file << "]\n";
  std::printf("Pastellio: %zu levels\n", levels.size());
}
