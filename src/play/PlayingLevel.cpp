/*
 * Keeps the level in play for each mode, and for each category pack, so that it can be taken up
 * again. The map behind Levels is filled from Store on first use, and the methods that change it
 * write it back whole through Save. GetLevelForPlayerLevel and GetCategoryLevel return the kept
 * level while it still fits, and otherwise build one and keep that. Levels are shared pointers, so
 * a change made by one holder is seen by the others and is stored with the next Save.
 */
#include "play/PlayingLevel.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/log/Log.h"
#include "engine/storage/Store.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Strings.h"
#include "levels/LevelScene.h"
#include "levels/QLDataParser.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/QLRChapterManager.h"
#include "play/difficulty/DifficultySettingManager.h"
#include "play/extrawords/ExtraWord.h"
#include "player/Player.h"
#include "player/Prefs.h"

// These names are the keys in the stored text. Load skips a name it does not find here, so
// changing one loses the levels stored under it.
constexpr std::pair<std::string_view, GameplayMode> modeNames[] = {
    {"NormalProgression", GameplayMode::NormalProgression},
    {"DailyChallenges", GameplayMode::DailyChallenges},
    {"MissedDailyChallenges", GameplayMode::MissedDailyChallenges},
    {"CategoryPacks", GameplayMode::CategoryPacks}};
constexpr auto& Names(GameplayMode) { return modeNames; }

namespace {
using Level = PlayingLevel::Level;
using Place = std::pair<GameplayMode, int>;  // a mode, and the pack's id or none

bool loaded = false;

// Access goes through here, so that the stored levels are read before the map is first used.
std::map<Place, Level>& Levels() {
  static std::map<Place, Level> levels;
  if (!loaded) PlayingLevel::Load();
  return levels;
}

std::string Key() { return App::Gameplay().GetCurrentLevelPlayerPrefKey(); }

void Read(GameplayMode mode, int pack, const Json& text) {
  auto level = std::make_shared<GameLevel>();
  // A damaged level is logged and left out, so its place counts as empty and a new level is built
  // when it is next asked for.
  if (level->FromJSON(text.AsText()))
    Levels()[{mode, pack}] = level;
  else
    Log::Error("[PlayingLevel] A stored level is damaged: " + text.AsText());
}

// A level that gives way to another language waits there with all that was found in it, as letters cost coins. Gives
// the one that waited in this language, if any.
Level ChangeLanguage(const GameLevel& left, const std::string& language) {
  constexpr const char* waitingKey = "levels_in_other_languages";
  std::string requiredKey = App::Gameplay().GetExtraRequiredWordsPrefKey_NormalGameplay();
  int chapter = Prefs::CurrentChapter(), place = Prefs::CurrentLevel();
  auto texts = [](const std::vector<std::string>& all) { return Json::Array({all.begin(), all.end()}); };

  Json waiting;
  Json::Parse(EncryptedStore::GetText(waitingKey), waiting);
  // What waits in the new language is taken out first. Its entry also stays in the text and is
  // overwritten when that language is left again.
  Json back = waiting[language];
  waiting.Set(left.language,
              Json::Object({{"level", left.ToJSON()},
                            {"required", texts(EncryptedStore::GetTexts(requiredKey))},
                            {"extra", texts(Prefs::GetExtraWords(Prefs::currentWorld, chapter, place))}}));
  EncryptedStore::SetText(waitingKey, waiting.Write());

  auto level = std::make_shared<GameLevel>();
  // A waiting level counts only for the same player level: one left at 12 is of no use to a player
  // at 15. The caller then gets null and builds a new one, while the level just left is already
  // stored.
  if (!level->FromJSON(back["level"].AsText()) || level->playerLevel != left.playerLevel) return nullptr;
  // The words are put back only after this call, because SetLevel reports the replaced level to
  // ExtraWord.
  PlayingLevel::SetLevel(GameplayMode::NormalProgression, level);
  EncryptedStore::SetText(requiredKey, back["required"].Write());
  std::vector<std::string> extra;
  for (const Json& word : back["extra"].Items()) extra.push_back(word.AsText());
  Prefs::SetExtraWords(Prefs::currentWorld, chapter, place, extra);
  return level;
}
}  // namespace

// Levels are kept as texts within the text, and those of packs in one more.
void PlayingLevel::Load() {
  // Set before Levels is called, which would otherwise call Load again without end.
  loaded = true;
  Levels().clear();
  Json stored;
  Json::Parse(Store::GetText(Key()), stored);
  for (auto& [name, value] : stored.Members()) {
    auto mode = EnumNames::Find<GameplayMode>(name);
    if (!mode) continue;
    if (*mode != GameplayMode::CategoryPacks) {
      Read(*mode, noPack, value);
      continue;
    }
    Json packs;
    // Packs are a text within the text, keyed by id, so they are parsed once more. An id that is
    // not a number is skipped.
    Json::Parse(value.AsText(), packs);
    for (auto& [id, level] : packs.Members())
      if (int pack; Strings::Parse(id, pack)) Read(*mode, pack, level);
  }
}

void PlayingLevel::Save() {
  Json stored = Json::Object(), packs = Json::Object();
  for (auto& [place, level] : Levels()) {
    auto [mode, pack] = place;
    if (mode == GameplayMode::CategoryPacks)
      packs.Set(std::to_string(pack), level->ToJSON());
    else
      stored.Set(EnumNames::Of(mode), level->ToJSON());
  }
  // Written as text and not as an object, as Load expects it. Without any pack level the entry is
  // left out.
  if (packs.Count()) stored.Set(EnumNames::Of(GameplayMode::CategoryPacks), packs.Write());
  Store::SetText(Key(), stored.Write());
}

Level PlayingLevel::GetLevel(GameplayMode mode, int categoryPackId) {
  auto found = Levels().find({mode, categoryPackId});
  return found == Levels().end() ? nullptr : found->second;
}

void PlayingLevel::SetLevel(GameplayMode mode, Level level, int categoryPackId) {
  // Compares the pointers, not the contents: setting the same object again merely saves it. It has
  // to come before the map changes, or the new level would be compared with itself.
  if (level != GetLevel(mode, categoryPackId)) ExtraWord::OnLevelReplaced(mode, categoryPackId);
  // A pack level without an id is logged and not kept. In the other cases a null level removes the
  // entry.
  if (mode == GameplayMode::CategoryPacks && categoryPackId < 0)
    Log::Error("[PlayingLevel] No id specified when saving category level.");
  else if (level)
    Levels()[{mode, categoryPackId}] = std::move(level);
  else
    Levels().erase({mode, categoryPackId});
  Save();
}

void PlayingLevel::CompleteLevel(GameplayMode mode, int categoryPackId) {
  // The level is only marked and stays in the map; GetLevelForPlayerLevel replaces it later. If
  // none is kept, nothing is marked.
  if (Level level = GetLevel(mode, categoryPackId)) level->completed = true;
  Save();
}

GameplayMode PlayingLevel::CurrentGameplayMode() {
  // Packs are asked about first, so a pack in play wins over the daily flag.
  if (CategoryPacksManager::IsPlaying()) return GameplayMode::CategoryPacks;
  return LevelScene::isDaily ? GameplayMode::DailyChallenges : GameplayMode::NormalProgression;
}

Level PlayingLevel::GetLevelForPlayerLevel(bool checkLevelSkip) {
  constexpr GameplayMode mode = GameplayMode::NormalProgression;
  int playerLevel = App::Player().level;
  Level level = GetLevel(mode);
  std::string language = App::Title().GetCurrentLanguage();
  // The language is checked apart from this, since a level that fails on language alone is put
  // aside for later and not dropped.
  bool fits = level && level->playerLevel == playerLevel && !level->completed;
  if (fits && level->language != language) {
    level = ChangeLanguage(*level, language);
    fits = level != nullptr;
  }
  if (fits && !level->answers.empty()) return level;  // nobody gets out of a level without answers
  level = std::make_shared<GameLevel>(QLRChapterManager::GetGameLevelForPlayerLevelFromChapter(-1, checkLevelSkip));
  // The new level is stamped with the player level, by which the next call recognises it.
  level->playerLevel = playerLevel;
  SetLevel(mode, level);
  return level;
}

Level PlayingLevel::GetCategoryLevel(int categoryPackId) {
  int id = categoryPackId < 0 ? CategoryPacksManager::CurrentPackId() : categoryPackId;
  int progress = CategoryPacksManager::GetPackProgress(id);
  Level level = GetLevel(GameplayMode::CategoryPacks, id);
  // For packs playerLevel holds the progress in the pack. Once that goes from 3 to 4, the level
  // stamped 3 no longer matches and the next one is built.
  if (level && level->playerLevel == progress) return level;

  LevelBuildParams params;
  params.levelWord = CategoryPacksManager::GetWordFromPack(id);
  params.runWordRemoval = params.asksForLevelWord = true;
  params.amountRequired = App::GetGameEcon().categoryMaxRequiredWords;
  params.rareMaxRequiredWordLength = LevelBuildParams::allLetters;
  params.isChallengingLevel = DifficultySettingManager::IsPlayingChallengingLevels();
  // Uncommon words may be required in challenging levels, and also where the level word is
  // uncommon itself.
  params.includeUncommonAsRequiredWords =
      params.isChallengingLevel || QLDataParser::Words().IsWordUncommon(params.levelWord);
  level = std::make_shared<GameLevel>(QLDataParser::Builder().BuildLevelBasedOnWord(params));
  level->playerLevel = progress;
  SetLevel(GameplayMode::CategoryPacks, level, id);
  return level;
}

int PlayingLevel::GetCurrentPlayerLevelNumber(GameplayMode mode) {
  if (mode != GameplayMode::CategoryPacks) return App::Title().PlayerLevel();
  return CategoryPacksManager::IsPlaying() ? CategoryPacksManager::GetPackProgress() : 0;
}
