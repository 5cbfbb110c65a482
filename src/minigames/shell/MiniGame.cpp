#include "core/config/MiniGame.h"

#include "core/config/CompanyDevices.h"
#include "economy/GameEcon.h"
#include "engine/objects/Scene.h"
#include "engine/values/Strings.h"
#include "ui/Localization.h"

int MiniGame::UnlockLevel() const {
  const Json& told = App::GetGameEcon().minigameUnlockLevels;
  if (!told.Has(id)) return unlockLevel;
  int level = -1;
  Strings::Parse(told[id].ToText(), level);
  return level < 0 ? unlockLevel : level;
}

std::string MiniGame::Sign() const { return Localization::Localize("minigame_" + Strings::Lower(id), name); }

bool MiniGame::CanBePlayed() const {
  return (enabled || CompanyDevices::Instance().CompanyDevice()) && Scenes::Exists(scene);
}

void MiniGame::Describe(Members<MiniGame>& m) {
  m.field("id", &MiniGame::id)
      .field("name", &MiniGame::name)
      .field("scene", &MiniGame::scene)
      .field("sprite", &MiniGame::sprite)
      .field("color", &MiniGame::color)
      .field("dlcPack", &MiniGame::dlcPack)
      .field("unlockLevel", &MiniGame::unlockLevel)
      .field("deeplinkIndex", &MiniGame::deeplinkIndex)
      .field("enabled", &MiniGame::enabled)
      .field("download", &MiniGame::download);
}
