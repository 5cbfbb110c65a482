#include "minigames/shell/MinigamePlayerData.h"

#include "engine/storage/Store.h"
#include "minigames/shell/MinigameRanks.h"

namespace {
// Lists show progress without knowing what the server has made of the ranks.
const std::vector<int> usualCheckpoints = MinigameLevelRank().rankCheckpoints;
}  // namespace

MinigamePlayerData MinigamePlayerData::Load(const std::string& minigameId) {
  MinigamePlayerData data;
  Json stored;
  Json::Parse(Store::GetText(minigameId, "{}"), stored);
  data.Decode(stored, TemplateModel::Server);
  for (int* each : {&data.rankIndex, &data.checkpointLevel, &data.checkpointsReached}) *each = std::max(*each, 0);
  return data;
}

void MinigamePlayerData::Save(const std::string& minigameId) const {
  Store::SetText(minigameId, Encode(TemplateModel::Server).Write());
}

int MinigamePlayerData::GetCheckpointsCompletedInRank() const {
  return static_cast<int>(std::ranges::upper_bound(usualCheckpoints, checkpointLevel) - usualCheckpoints.begin());
}

void MinigamePlayerData::Describe(Members<MinigamePlayerData>& m) {
  m.field("rankIndex", &MinigamePlayerData::rankIndex)
      .server("rank")
      .field("checkpointLevel", &MinigamePlayerData::checkpointLevel)
      .server("checkpoint")
      .field("checkpointsReached", &MinigamePlayerData::checkpointsReached)
      .server("cps_reached");
}
