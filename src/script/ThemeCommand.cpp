/*
 * Switches the game to a theme named in a script. The name is checked at once, while the swap
 * itself is tried again between frames until the game can take it.
 */
#include "core/Command.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/themes/ThemesHandler.h"
#include "engine/values/EnumNames.h"

using namespace Script;

static const Command theme("theme", [](const Words& words) {
  const std::string& name = Word(words, 1, "the name of a theme");
  auto type = EnumNames::Find<Themes>(name);
  if (!type) throw Failure("there is no theme " + name);
  // The scene that starts the game has no looks to change.
  auto swap = [type] {
    ThemesHandler* themes = App::ThemesHandler();
    // The pointer is asked for anew at each try, since the handler may not exist yet while the
    // game starts.
    if (!themes || SceneDictator::GetActiveSceneType() == SceneType::Bootstrap) return false;
    themes->SwapTheme(*type);
    return true;
  };
  return Patiently(swap, [] { return std::string("the game is still starting"); });
});
