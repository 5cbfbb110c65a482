#include "minigames/shell/MinigameRanks.h"

#include "core/records/JsonDictionary.h"
#include "engine/values/Strings.h"
#include "ui/Localization.h"

namespace {
struct Look {
  const char* name;
  Phrase shown;
  Color rank, title;
};

constexpr Color Bytes(int r, int g, int b, int a = 255) { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }

constexpr Look looks[] = {
    {"None", Phrase{"rank_none", "None"}, Bytes(98, 98, 98), Bytes(0, 0, 0, 0)},
    {"Gold", Phrase{"rank_gold", "Gold"}, Bytes(189, 156, 19), Bytes(252, 219, 69)},
    {"Platinum", Phrase{"rank_platinum", "Platinum"}, Bytes(128, 97, 183), Bytes(180, 145, 227)},
    {"Ruby", Phrase{"rank_ruby", "Ruby"}, Bytes(225, 22, 60), Bytes(255, 26, 69)},
    {"Diamond", Phrase{"rank_diamond", "Diamond"}, Bytes(98, 180, 243), Bytes(163, 210, 253)},
    {"Master", Phrase{"rank_master", "Master"}, Bytes(255, 175, 38), Bytes(255, 175, 38)},
};

const Look* Find(const std::string& rankName) {
  auto look = std::ranges::find(looks, rankName, [](const Look& each) { return std::string(each.name); });
  return look == std::end(looks) ? nullptr : look;
}

// Each puzzle on the way to a chest has its lamp, and so has each chest on the way to the next rank.
constexpr int mostLamps = 200;

// Each rank begins where the one before ends, and its chests hang in order.
bool IsWhole(const std::vector<MinigameLevelRank>& ranks) {
  int begin = 0;
  for (const MinigameLevelRank& rank : ranks) {
    int before = 0;
    for (int checkpoint : rank.rankCheckpoints) {
      int way = checkpoint - std::exchange(before, checkpoint);
      if (way < 1 || way > mostLamps) return false;
    }
    if (before == 0 || rank.NumCheckpoints() > mostLamps || rank.rankLevel != begin ||
        !MinigameLevelRank::HasName(rank.rankName))
      return false;
    begin += before;
  }
  return begin > 0;
}
}  // namespace

std::string MinigameLevelRank::RankIndexToName(int index) {
  return index >= 0 && index < static_cast<int>(std::size(looks)) ? looks[index].name : "None";
}
bool MinigameLevelRank::HasName(const std::string& rankName) { return Find(rankName); }
std::string MinigameLevelRank::Name(const std::string& rankName) {
  const Look* look = Find(rankName);
  return look ? look->shown.Localized() : rankName;
}
std::string MinigameLevelRank::Title(const std::string& rankName) { return Strings::Upper(Name(rankName)); }
Color MinigameLevelRank::RankColor(const std::string& rankName) {
  const Look* look = Find(rankName);
  return look ? look->rank : looks[0].rank;
}
Color MinigameLevelRank::TitleColor(const std::string& rankName) {
  const Look* look = Find(rankName);
  return look ? look->title : looks[0].title;
}

MinigameRankData::MinigameRankData() {
  const Decimal reached[] = {85, 60, 30, 10, Decimal(5) / 10, Decimal(5) / 10};
  for (int i = 0; i < static_cast<int>(std::size(reached)); i++)
    ranks.push_back({i * 100, reached[i], MinigameLevelRank::RankIndexToName(i)});
}

bool MinigameRankData::Read(const Json& table) {
  std::vector<MinigameLevelRank> read;
  for (const Json& each : table.Items()) {
    JsonDictionary rank(each);
    MinigameLevelRank& next = read.emplace_back(
        MinigameLevelRank{rank.GetInt("level"), rank.GetDecimal("pct"), rank.GetString("name"), std::vector<int>()});
    for (const Json& checkpoint : each["checkpoints"].Items()) next.rankCheckpoints.push_back(checkpoint.AsInt());
  }
  if (!IsWhole(read)) return false;
  ranks = std::move(read);
  return true;
}

const MinigameLevelRank& MinigameRankData::At(int index) const { return ranks[std::clamp(index, 0, Last())]; }
