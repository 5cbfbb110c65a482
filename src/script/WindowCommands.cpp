#include "core/Command.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"

using namespace Script;

// "open WGFeatureMenu", or "open WGFeatureMenu next" to have it right behind the one that is shown.
static const Command open("open", [](const Words& words) {
  const std::string& name = Word(words, 1, "the class of a window");
  bool next = words.size() > 2 && words[2] == "next";
  if (words.size() > 2 && !next) throw Failure("behind a window's name open knows only \"next\"");
  MetaGameBehavior& title = App::Title();
  const ClassInfo* info = ClassInfo::Find(name);
  bool isFlyout = info && info->Is("WGFlyoutWindow");
  if (!(isFlyout ? title.ShowPaneFlyOut(name) : title.ShowPaneMonolith(name, next)))
    throw Failure(name + " cannot be opened here");
  return Work();
});
