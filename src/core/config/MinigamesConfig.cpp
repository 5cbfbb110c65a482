#include "core/config/MinigamesConfig.h"

#include "engine/storage/Resources.h"

namespace {
const MiniGame* Found(const std::vector<MiniGame>& games, auto game) { return game == games.end() ? nullptr : &*game; }
}  // namespace

void MinigamesConfig::Gather(const std::string& from) {
  folder = Resources::OwnFolder() + from;  // a sibling title doesn't have those of the main one
  minigames.clear();
  for (const std::string& each : Resources::Folders(folder)) {
    std::string own = folder + "/" + each;
    if (!Resources::Has(own + "/Minigame")) continue;
    Field<MiniGame>::Read(Resources::Json(own + "/Minigame"), minigames.emplace_back(), {});
    minigames.back().folder = own;
  }
  std::ranges::stable_sort(minigames, {}, &MiniGame::unlockLevel);
}

const MiniGame* MinigamesConfig::GetMiniGameById(const std::string& id) const {
  return Found(minigames, std::ranges::find(minigames, id, &MiniGame::id));
}
const MiniGame* MinigamesConfig::GetMiniGameByIndex(int index) const {
  return Found(minigames, std::ranges::find(minigames, index, &MiniGame::deeplinkIndex));
}
bool MinigamesConfig::CanBePlayed(int index) const {
  const MiniGame* game = GetMiniGameByIndex(index);
  return game && game->CanBePlayed();
}

void MinigamesConfig::Describe(Members<MinigamesConfig>& m) {
  m.computed("folder", &MinigamesConfig::Folder, &MinigamesConfig::Gather);
}
