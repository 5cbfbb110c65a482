#pragma once

#include <string>
#include <vector>

#include "engine/objects/ClassInfo.h"
#include "engine/values/Decimal.h"
#include "engine/values/Geometry.h"

// One rank of a minigame: the level at which it begins, and how far into it each chest hangs. The last one leads to the
// next rank.
struct MinigameLevelRank {
  static std::string RankIndexToName(int index);
  static bool HasName(const std::string& rankName);       // only these have colours and icons
  static std::string Name(const std::string& rankName);   // in the player's language
  static std::string Title(const std::string& rankName);  // in capitals
  static Color RankColor(const std::string& rankName);
  static Color TitleColor(const std::string& rankName);

  int rankLevel = 0;
  Decimal percentPlayersComplete;  // of those who play get as far as this
  std::string rankName = "None";
  std::vector<int> rankCheckpoints = {5, 15, 25, 35, 50, 75, 100};

  int Length() const { return rankCheckpoints.back(); }
  int NumCheckpoints() const { return static_cast<int>(rankCheckpoints.size()); }
};

// All ranks of a minigame, at first the built-in ones.
class MinigameRankData {
 public:
  MinigameRankData();

  // What the server says takes their place only as a whole: in a table with gaps players would get stuck.
  bool Read(const Json& table);

  const MinigameLevelRank& At(int index) const;  // the nearest one for an index beyond the table
  int Last() const { return static_cast<int>(ranks.size()) - 1; }
  int MaximumLevel() const { return ranks.back().rankLevel + ranks.back().Length(); }

 private:
  std::vector<MinigameLevelRank> ranks;
};
