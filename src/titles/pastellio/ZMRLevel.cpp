/*
 * Holds the field and the words in it, and works out which tiles have served their turn. FromEntry
 * checks an entry and passes each way of spelling to AddWord, which counts it on the tiles it
 * crosses. Consume takes those counts back when a word is found, and RemoveDispensable then looks
 * for swiped tiles that the remaining words can do without. Paths hold bare pointers into grid, so
 * the grid must keep its size once words are in.
 */
#include "titles/pastellio/ZMRLevel.h"

#include "engine/log/Log.h"
#include "engine/values/Strings.h"

Json Tile::Serialize() const {
  return Json::Object({{"x", x},
                       {"y", y},
                       {"letter", std::string(1, letter)},
                       {"isValid", isValid},
                       {"visited", visited},
                       {"fwords", fwords},
                       {"removedRepeated", removedRepeated},
                       {"words", Json::Array({words.begin(), words.end()})}});
}

void Tile::Deserialize(const Json& saved) {
  x = saved["x"].AsInt(x);
  y = saved["y"].AsInt(y);
  if (std::string text = saved["letter"].AsText(); text.size() == 1) letter = text[0];
  isValid = saved["isValid"].AsBool(isValid);
  visited = saved["visited"].AsBool(visited);
  fwords = saved["fwords"].AsInt(fwords);
  removedRepeated = saved["removedRepeated"].AsBool(removedRepeated);
  // Without a list the words from before stay; an empty list does clear them.
  if (!saved["words"].IsArray()) return;
  words.clear();
  for (const Json& word : saved["words"].Items()) words.push_back(word.ToText());
}

// The first row sets the width, so the others must be at least as long.
ZMRLevel::ZMRLevel(const std::vector<std::string>& rows)
    : width(rows.empty() ? 0 : static_cast<int>(rows[0].size())), height(static_cast<int>(rows.size())) {
  for (int y = 0; y < height; y++) {
    for (int x = 0; x < width; x++) {
      char letter = rows[static_cast<size_t>(y)][static_cast<size_t>(x)];
      bool isValid = letter != Tile::InvalidChar;
      grid.push_back({.x = x, .y = y, .letter = letter, .isValid = isValid});
      lettersCount += isValid;
    }
  }
}

std::optional<ZMRLevel> ZMRLevel::FromEntry(const Json& entry) {
  auto refuse = [&](const std::string& why) {
    Log::Error("Level " + entry["lvl"].ToText() + " of Pastellio " + why);
    return std::nullopt;
  };
  const int width = entry["width"].AsInt(), height = entry["height"].AsInt();
  const Json& cells = entry["grid"];
  if (width < 1 || height < 1 || cells.Count() != static_cast<size_t>(width) * static_cast<size_t>(height))
    return refuse("has not as many letters as cells");
  std::vector<std::string> rows(static_cast<size_t>(height));
  for (size_t i = 0; i < cells.Count(); i++) {
    std::string letter = cells[i].AsText();
    // Cells come as one flat list. At width 4, cell 6 falls into row 1 as its third letter, and an
    // empty text makes a hole.
    rows[i / static_cast<size_t>(width)] += letter.empty() ? Tile::InvalidChar : letter[0];
  }
  ZMRLevel level(rows);
  level.chapter = entry["c"].AsInt();
  level.level = entry["lvl"].AsInt();
  for (auto& [word, paths] : entry["words"].Members()) {
    for (const Json& text : paths.Items()) {
      Path path;
      for (const std::string& place : Strings::Split(text.AsText(), "|", false)) {
        int x = -1, y = -1;
        if (std::sscanf(place.c_str(), "%d,%d", &x, &y) != 2 || x < 0 || y < 0 || x >= width || y >= height ||
            !level.IsValidTile(x, y))
          return refuse("spells " + word + " outside its field");
        path.push_back(&level.GetTile(x, y));
      }
      // One place for each char of the word, so CAT needs three.
      if (path.size() != word.size()) return refuse("has a wrong way to spell " + word);
      level.AddWord(word, std::move(path));
    }
  }
  if (level.words.empty()) return refuse("has no words");
  // The level is moved out, which hands over the grid's memory as it is, so the paths still point
  // to the right tiles.
  return level;
}

Json ZMRLevel::Serialize() const {
  Json cells = Json::Array(), found = Json::Object();
  for (const Tile& tile : grid) cells.Add(std::string(1, tile.isValid ? tile.letter : Tile::InvalidChar));
  for (const Word& word : words) {
    Json ways = Json::Array();
    for (const Path& path : word.paths) {
      std::vector<std::string> places;
      for (const Tile* tile : path) places.push_back(tile->SerializePos());
      ways.Add(Strings::Join(places, "|"));
    }
    found.Set(word.text, ways);
  }
  return Json::Object(
      {{"c", chapter}, {"lvl", level}, {"width", width}, {"height", height}, {"grid", cells}, {"words", found}});
}

std::vector<Tile*> ZMRLevel::Tiles() {
  std::vector<Tile*> tiles;
  for (Tile& tile : grid)
    if (tile.isValid) tiles.push_back(&tile);
  return tiles;
}

// The pointer leads into words and may dangle after the next AddWord of a new text.
const ZMRLevel::Word* ZMRLevel::Find(std::string_view text) const {
  auto word = std::ranges::find(words, text, &Word::text);
  return word == words.end() ? nullptr : &*word;
}

std::vector<std::string> ZMRLevel::SortedWords() const {
  std::vector<std::string> sorted;
  for (const Word& word : words) sorted.push_back(word.text);
  // The length comes first in the pair: TEN stands before ACID, and ACT before TEN.
  std::ranges::sort(sorted, {}, [](const std::string& word) { return std::pair(word.size(), word); });
  return sorted;
}

// Both lists are sorted, so the order of tiles or words does not matter. A field of C, A, T with
// CAT and ACT gives "[A,C,T][ACT,CAT]".
std::string ZMRLevel::GetUniqueId() const {
  std::vector<std::string> letters, texts;
  for (const Tile& tile : grid)
    if (tile.isValid) letters.emplace_back(1, tile.letter);
  for (const Word& word : words) texts.push_back(word.text);
  std::ranges::sort(letters);
  std::ranges::sort(texts);
  return "[" + Strings::Join(letters, ",") + "][" + Strings::Join(texts, ",") + "]";
}

// A row of A and B prints as "|_A_|_B_|". With wordsCounter the number of ways over each tile
// takes the letter's place.
std::string ZMRLevel::GridToString(bool wordsCounter) const {
  std::string text;
  for (const Tile& tile : grid) {
    std::string shown = !wordsCounter  ? std::string(1, tile.letter)
                        : tile.isValid ? std::to_string(tile.fwords)
                                       : std::string(1, Tile::InvalidChar);
    text += "|_" + shown + "_" + (tile.x == width - 1 ? "|\n" : "");
  }
  return text;
}

void ZMRLevel::AddWord(const std::string& text, Path path) {
  for (Tile* tile : path) {
    // Counts ways, while the list below names words. Two ways to spell CAT over the same T make
    // fwords 2 with one entry in words.
    tile->fwords++;
    if (!std::ranges::count(tile->words, text)) tile->words.push_back(text);
  }
  auto word = std::ranges::find(words, text, &Word::text);
  if (word == words.end()) word = words.insert(words.end(), Word{text, {}});
  word->paths.push_back(std::move(path));
}

// The letters stay. Until words are added again, each tile counts as removed, since no way leads
// over it.
void ZMRLevel::ClearLevelGen() {
  words.clear();
  for (Tile& tile : grid) {
    tile.fwords = 0;
    tile.visited = tile.removedRepeated = false;
    tile.words.clear();
  }
}

// The tile at x, y is among the results unless it is marked visited, so a search marks it before
// asking.
std::vector<Tile*> ZMRLevel::GetNeighbors(int x, int y) {
  std::vector<Tile*> neighbors;
  for (int row = std::max(0, y - 1); row <= std::min(height - 1, y + 1); row++)
    for (int column = std::max(0, x - 1); column <= std::min(width - 1, x + 1); column++)
      if (Tile& tile = GetTile(column, row); tile.isValid && !tile.visited) neighbors.push_back(&tile);
  return neighbors;
}

bool ZMRLevel::IsValidLevel() const {
  return std::ranges::none_of(grid, [](const Tile& tile) { return tile.IsRemoved(); });
}

int ZMRLevel::RemovedTiles() const { return static_cast<int>(std::ranges::count_if(grid, &Tile::IsRemoved)); }

// The word and its paths stay in words, so a second call for the same text would count down again.
// ZMRGame prevents that by its foundWords.
int ZMRLevel::Consume(const std::string& text, const Path& swiped) {
  const Word* word = Find(text);
  if (!word) return 0;
  const int before = RemovedTiles();
  for (const Path& path : word->paths) {
    for (Tile* tile : path) {
      tile->fwords--;
      std::erase(tile->words, text);
    }
  }
  // Tiles whose count fell to 0 are gone already. This only concerns swiped ones that other words
  // still cross.
  for (Tile* tile : swiped) RemoveDispensable(*tile);
  return RemovedTiles() - before;
}

// A tile may go if each of its words has another way that avoids it and has lost no tile to this
// rule. Say CAT can start from either of two Cs but shares A and T: the first C may go, as the way
// from the second is whole. A and T then stay, because no way avoids them, and so does the second
// C.
bool ZMRLevel::RemoveDispensable(Tile& tile) {
  if (tile.removedRepeated || tile.words.empty()) return false;
  Path along;  // the tiles of all ways that lead over this one
  for (const std::string& text : tile.words) {
    const Word* word = Find(text);
    if (!word || word->paths.size() < 2) return false;
    bool elsewhere = false;
    for (const Path& path : word->paths) {
      if (std::ranges::count(path, &tile)) {
        for (Tile* other : path)
          if (other != &tile && !std::ranges::count(along, other)) along.push_back(other);
      } else if (std::ranges::none_of(path, &Tile::removedRepeated)) {
        elsewhere = true;
      }
    }
    if (!elsewhere) return false;
  }
  // Marked before going on, which breaks the ways over this tile for the checks that follow and
  // ends the recursion, as a marked tile returns at once.
  tile.removedRepeated = true;
  // The other tiles on the broken ways may have lost their last use, so they are tried as well.
  for (Tile* other : along) RemoveDispensable(*other);
  return true;
}
