#include "core/Command.h"
#include "core/app/App.h"
#include "engine/values/Strings.h"
#include "levels/packs/CategoryPackInfo.h"
#include "player/Player.h"

using namespace Script;

// "pack 0 99": the player owns this pack, and has completed so many of its levels.
static const Command pack("pack", [](const Words& words) {
  int id = 0, levels = 0;
  if (!Strings::Parse(Word(words, 1, "a pack's number"), id) || !CategoryPackInfo::Find(id))
    throw Failure("there is no such pack");
  if (!Strings::Parse(Word(words, 2, "how many levels are completed"), levels) || levels < 0)
    throw Failure("pack wants a number of levels");
  App::Player().Properties().categoryPacksProgress[id] = levels;
  App::Player().SaveState();
  return Work();
});
