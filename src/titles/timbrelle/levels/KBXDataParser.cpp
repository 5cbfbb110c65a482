/*
 * Reads the chapter files of one folder into a map by chapter id when first asked, and answers
 * from that map afterwards. Pointers into it stay valid, as nothing changes the map once it is
 * built.
 */
#include "titles/timbrelle/levels/KBXDataParser.h"

#include "engine/storage/Resources.h"

namespace Cubrix {
namespace {
constexpr std::string_view folder = "game/Timbrelle/Levels";

const std::map<int, ChapterRef>& Chapters() {
  static const std::map<int, ChapterRef> chapters = [] {
    std::map<int, ChapterRef> read;
    for (const std::string& name : Resources::List(folder)) {
      // A text that can't be had counts as empty, so it is logged and passed over like one that
      // does not parse. Of two files with one id, the later replaces the earlier.
      auto chapter = ChapterRef::Parse(Resources::Text(std::string(folder) + "/" + name).value_or(""));
      if (!chapter)
        Log::Error("No chapter: " + name);
      else if (chapter->chapterId > 0)
        read[chapter->chapterId] = *chapter;
    }
    return read;
  }();
  return chapters;
}
}  // namespace

int KBXDataParser::TotalPredefinedLevels() {
  int last = 0;
  // Parse lets no chapter without levels through, which LastLevel relies on.
  for (auto& [id, chapter] : Chapters()) last = std::max(last, chapter.LastLevel().levelId);
  return last;
}

int KBXDataParser::TotalPredefinedChapters() { return static_cast<int>(Chapters().size()); }

const ChapterRef* KBXDataParser::GetPredefinedChapterDataFromLevel(int levelId) {
  for (auto& [id, chapter] : Chapters())
    if (chapter.Find(levelId)) return &chapter;
  return nullptr;
}

const ChapterRef* KBXDataParser::GetPredefinedChapterFromChapterId(int chapterId) {
  auto found = Chapters().find(chapterId);
  return found == Chapters().end() ? nullptr : &found->second;
}
}  // namespace Cubrix
