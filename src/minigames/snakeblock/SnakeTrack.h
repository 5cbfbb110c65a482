#pragma once

#include <array>
#include <string>
#include <utility>
#include <vector>

#include "core/RandomSet.h"
#include "engine/values/Json.h"

// What stands on a cell of the track. Signs of the first row a player ever meets have kinds of their own.
enum class SnakeGridSpaceType {
  blank,
  obstacle,
  wordBlockadeValid,
  wordBlockadeInvalid,
  foodSpace,
  finishLine,
  wordBlockadeValidFTUX,
  wordBlockadeInvalidFTUX,
  blankFtuxMessage,
};

// The alley that the snake climbs, four cells wide. Each section has crates and apples, and above them a row of four
// words, of which one doesn't belong and lets the snake through.
class SnakeTrack {
 public:
  using Cell = SnakeGridSpaceType;
  static constexpr int columns = 4;
  struct Row {
    std::array<Cell, columns> cells{};
    int words = -1;  // which set a row of signs shows
  };

  // A list of sets: the word that doesn't belong, and then at least four that do.
  explicit SnakeTrack(const Json& wordData);

  void Clear() { rows.clear(); }
  // So many sections, and a finishing line. Above that it may go on with more.
  void GenerateLevelData(int sections, bool ftux);

  const std::vector<Row>& LevelData() const { return rows; }
  bool HasWordsAbove(int row) const;
  const std::string& GetWordForRowColumnIndex(int row, int column) const;

  static float ClimbingSpeed(int level);  // rows a second

  // Where to leave a row when one stands in this column and wants to get through the next signs, with apples on the
  // way; -1 where no way leads there.
  int WayOut(int row, int column) const;

 private:
  void AppendWordRowSection(bool ftux);
  void AppendWordRow(bool ftux);
  static void MakeBlockerRow(Row& row, const Row& below);
  static bool BlocksWay(Cell cell);

  std::vector<std::vector<std::string>> parsedWordData;
  RandomSet randomSet;  // the sets that have not come yet
  std::vector<Row> rows;
};
