/*
 * Moves a sibling title's data into a subfolder named after it, unless the title is unknown, no
 * data folder is set, or a script or command count is given.
 */
#include "app/SeparateTitles.h"

#include "core/config/WordGames.h"
#include "engine/app/Options.h"
#include "engine/values/EnumNames.h"

void SeparateTitles(Options& options) {
  auto title = EnumNames::Find<WordGames::GameNames>(options.title);
  bool scripted = !options.script.empty() || options.commands >= 0;
  if (!title || *title == WordGames::Quillora || options.data.empty() || scripted) return;
  // Must come before the name is appended, so that phone keeps the common folder.
  options.phone = options.data;
  options.data /= EnumNames::Of(*title);
}
