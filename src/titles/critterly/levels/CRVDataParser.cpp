/*
 * Finds the data of a level by its number, in a chapter file or by having a random one made. All
 * lookups go through Present, which keeps one chapter in memory and picks its file by the player's
 * bucket. GetLevelData adds the letters to what it finds, and Replace changes the kept chapter and
 * writes it to lasting storage, where Read looks first the next time.
 */
#include "titles/critterly/levels/CRVDataParser.h"

#include "core/app/App.h"
#include "engine/log/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"
#include "player/Player.h"

namespace Critterly {
namespace {
struct Chapter {
  std::string name;
  Json content;
};

// Entries whose number can't be read are passed over, and the first match wins. A null Json means
// that there is none.
Json Find(const Json& chapter, int level) {
  for (const Json& known : chapter["lvl"].Items())
    if (int number = 0; Strings::Parse(known["lvl"].ToText(), number) && number == level) return known;
  return {};
}

std::string FileOfPlayer() { return Strings::Upper(App::Player().playerBucket) == "B" ? "Chapter0_b" : "Chapter0"; }

Json Read(const std::string& name) {
  Json chapter;
  if (auto text = Files::Lasting().Read(name + ".txt")) {
    std::string error;
    // A text that parses but has no list of levels is turned down as well, and the resource of the
    // game takes its place.
    if (Json::Parse(*text, chapter, &error) && chapter["lvl"].IsArray()) return chapter;
    Log::Error(name + " of the level editor can't be read: " + error);
  }
  return Resources::Json("game/Critterly/Levels/" + name);
}

// Read once for each group of players.
Chapter& Present() {
  static Chapter chapter;
  // Only one chapter is kept, so a change of bucket replaces it in place, and references to its
  // content then show the other one.
  if (std::string name = FileOfPlayer(); chapter.name != name) chapter = {name, Read(name)};
  return chapter;
}
}  // namespace

Json CRVDataParser::GetChapter() { return Present().content; }

std::optional<CRVLevelData> CRVDataParser::GetPredefinedLevel(int level) {
  if (level > PREDETERMINED_LEVELS) return {};
  const Json known = Find(Present().content, level);
  return known.IsNull() ? std::nullopt : CRVLevelData::Parse(known);
}

CRVLevelData CRVDataParser::GetLevelData(int level, bool useEasyLetters) {
  auto data = GetPredefinedLevel(level);
  // A missing or damaged level up to 100 is logged and still gets a random one. Level 101 goes the
  // same way without a log line, as nothing was expected there.
  if (!data && level <= PREDETERMINED_LEVELS)
    Log::Error("Error retrieving predefined level " + std::to_string(level) + " data.");
  if (!data) data = CRVLevelData::CreateRandom(level);
  data->InitializeLetterData(useEasyLetters);
  return *data;
}

int CRVDataParser::GetChapterForPlayerLevel(int level) {
  const Json& chapter = Present().content;
  int number = 0;
  if (!Find(chapter, level).IsNull()) Strings::Parse(chapter["ch"].ToText(), number);
  return number;
}

bool CRVDataParser::Replace(const Json& level) {
  Chapter& chapter = Present();
  Json levels = Json::Array();
  bool found = false;
  for (const Json& known : chapter.content["lvl"].Items()) {
    // Numbers are compared as texts, so 7 and "7" are the same level. Once one has been found,
    // later ones with that number stay as they are.
    bool same = !found && known["lvl"].ToText() == level["lvl"].ToText();
    levels.Add(same ? level : known);
    found |= same;
  }
  if (!found) return false;
  // The chapter is built anew from these two keys alone. Memory changes before the write, so it
  // holds the new level even when the write fails.
  chapter.content = Json::Object({{"ch", chapter.content["ch"]}, {"lvl", levels}});
  return Files::Lasting().Replace(chapter.name + ".txt", chapter.content.Write());
}
}  // namespace Critterly
