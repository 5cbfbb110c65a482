#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values/Json.h"

// One cell of Pastellio's field: a paper tile with a letter, or a hole.
struct Tile {
  static constexpr char InvalidChar = '_';

  int x = 0, y = 0;  // column and row, from the upper left
  char letter = InvalidChar;
  bool isValid = false;  // there is a tile here
  bool visited = false;  // only while somebody searches the field
  int fwords = 0;        // ways to spell words still to be found that lead over it
  // No word needs it any more, though some lead over it: each of them can be spelled elsewhere.
  bool removedRepeated = false;
  std::vector<std::string> words;  // still to be found, each named once

  bool IsRemoved() const { return isValid && (fwords < 1 || removedRepeated); }
  bool IsNeighbor(const Tile& other) const { return std::abs(x - other.x) <= 1 && std::abs(y - other.y) <= 1; }
  bool operator==(const Tile& other) const { return x == other.x && y == other.y && letter == other.letter; }

  std::string SerializePos() const { return std::to_string(x) + "," + std::to_string(y); }
  Json Serialize() const;
  void Deserialize(const Json& saved);  // what is missing or makes no sense stays
};

// A field of letters, and the words that hide in it with every way to spell each.
class ZMRLevel {
 public:
  using Path = std::vector<Tile*>;
  struct Word {
    std::string text;
    std::vector<Path> paths;
  };

  // Each row has a letter for each column, '_' for a hole.
  explicit ZMRLevel(const std::vector<std::string>& rows);
  ZMRLevel(ZMRLevel&&) = default;
  ZMRLevel& operator=(ZMRLevel&&) = default;

  // None, with an error in the log, for an entry whose words leave the field.
  static std::optional<ZMRLevel> FromEntry(const Json& entry);
  Json Serialize() const;

  int chapter = 0;
  int level = 0;
  int width = 0, height = 0;
  int lettersCount = 0;  // tiles
  std::vector<Word> words;

  int wordsCount() const { return static_cast<int>(words.size()); }
  Tile& GetTile(int x, int y) { return grid[static_cast<size_t>(y * width + x)]; }
  const Tile& GetTile(int x, int y) const { return grid[static_cast<size_t>(y * width + x)]; }
  bool IsValidTile(int x, int y) const { return GetTile(x, y).isValid; }
  std::vector<Tile*> Tiles();  // without the holes, row by row
  const Word* Find(std::string_view text) const;
  std::vector<std::string> SortedWords() const;  // as the rows stand: short ones first, then by the alphabet

  // By what a saved state is known to be this level's: its letters and words, wherever they lie.
  std::string GetUniqueId() const;
  std::string GridToString(bool wordsCounter) const;  // for developers

  void AddWord(const std::string& text, Path path);
  void ClearLevelGen();  // forgets all words
  std::vector<Tile*> GetNeighbors(int x, int y);
  bool IsValidLevel() const;  // every tile is of use

  // Takes a found word off all tiles that spell it, and of those that were swiped the ones that nobody needs any more.
  // Tells how many tiles went.
  int Consume(const std::string& text, const Path& swiped);
  int RemovedTiles() const;

 private:
  bool RemoveDispensable(Tile& tile);

  std::vector<Tile> grid;  // never grows, as paths point into it
};
