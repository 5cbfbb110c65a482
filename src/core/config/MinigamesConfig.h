#pragma once

#include "core/config/MiniGame.h"

// The minigames that the title offers: all that have a "Minigame.json" in a folder below `folder`, in the order in
// which they open. A title that names no folder has none.
struct MinigamesConfig {
  std::vector<MiniGame> minigames;

  const MiniGame* GetMiniGameById(const std::string& id) const;
  const MiniGame* GetMiniGameByIndex(int index) const;
  bool CanBePlayed(int index) const;

  static void Describe(Members<MinigamesConfig>& m);

 private:
  const std::string& Folder() const { return folder; }
  void Gather(const std::string& from);

  std::string folder;
};
