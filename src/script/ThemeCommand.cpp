#include "core/app/App.h"
#include "engine/values/EnumNames.h"
#include "script/Command.h"
#include "ui/themes/ThemesHandler.h"

using namespace Script;

static const Command theme("theme", [](const Words& words) {
  const std::string& name = Word(words, 1, "the name of a theme");
  auto type = EnumNames::Find<Themes>(name);
  ThemesHandler* themes = App::ThemesHandler();
  if (!type || !themes) throw Failure(themes ? "there is no theme " + name : "the game has no themes yet");
  themes->SwapTheme(*type);
  return Frames(1);
});
