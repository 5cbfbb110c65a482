/*
 * Turns JSON text into a chapter whose levels ascend by id, and finds a level in it by id.
 */
#include "titles/timbrelle/levels/ChapterRef.h"

#include <algorithm>

namespace Cubrix {
const LevelRef* ChapterRef::Find(int levelId) const {
  auto found = std::ranges::find(levels, levelId, &LevelRef::levelId);
  return found == levels.end() ? nullptr : &*found;
}

std::optional<ChapterRef> ChapterRef::Parse(std::string_view text) {
  Json json;
  if (!Json::Parse(text, json, nullptr, true)) return {};
  ChapterRef chapter;
  Field<ChapterRef>::Read(json, chapter, {});
  if (chapter.levels.empty()) return {};
  // FirstLevel and LastLevel take the ends of this list, so ids must ascend.
  std::ranges::sort(chapter.levels, {}, &LevelRef::levelId);
  return chapter;
}
}  // namespace Cubrix
