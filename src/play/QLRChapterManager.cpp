#include "play/QLRChapterManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/storage/Store.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "levels/ChapterBookLogic.h"
#include "levels/QLDataParser.h"
#include "play/difficulty/DifficultySettingManager.h"
#include "player/Player.h"

namespace {
constexpr int firstWithSkips = 6, levelSkipLimit = 300;

// How long the main words are of those levels of a chapter that are made on the device. They are shuffled for every
// level, so that no two chapters feel alike.
struct WordLengths {
  static constexpr const char *key = "qlrvkd_pl_vars", *versionKey = "pp_chapter_level_curve_v";
  static constexpr int version = 3;
  std::vector<int> lengths = std::vector<int>(20, 6);

  WordLengths() {
    std::fill(lengths.begin() + 10, lengths.end(), 7);
    if (Store::GetInt(versionKey, 1) != version) return;
    auto stored = Strings::Split(EncryptedStore::GetText(key), "|");
    for (size_t i = 0; i < std::min(stored.size(), lengths.size()); i++)
      if (int length; Strings::Parse(stored[i], length) && length >= 5 && length <= 8) lengths[i] = length;
  }

  int At(int levelWithinChapter) const {
    return lengths[static_cast<size_t>(std::clamp(levelWithinChapter, 1, static_cast<int>(lengths.size())) - 1)];
  }

  void ShuffleAndSave() {
    Random::Shared().Shuffle(lengths);
    std::vector<std::string> texts;
    for (int length : lengths) texts.push_back(std::to_string(length));
    EncryptedStore::SetText(key, Strings::Join(texts, "|"));
    Store::SetInt(versionKey, version);
  }
};
}  // namespace

bool QLRChapterManager::SkipsLevels(int playerLevel) {
  return App::Title().GetCurrentLanguage() == "en" && App::GetGameEcon().levelSkipEnabled &&
         playerLevel >= firstWithSkips && playerLevel < levelSkipLimit;
}

std::string QLRChapterManager::DebugFetchFromLevelSkipStatus() {
  int level = App::Player().level;
  auto line = [](const std::string& question, bool answer) { return question + (answer ? "? True\n" : "? False\n"); };
  return line("Are we outside of FTUX", level >= firstWithSkips) +
         line(FormatText("Player Level ({0}) is less than {1}", level, levelSkipLimit), level < levelSkipLimit) +
         line("Is it in English", App::Title().GetCurrentLanguage() == "en") +
         line("lws knob enabled for bucket " + App::Player().playerBucket, App::GetGameEcon().levelSkipEnabled) +
         line("Did we fetch from Level Skip", SkipsLevels(level));
}

GameLevel QLRChapterManager::GetGameLevelForPlayerLevelFromChapter(int playerLevel, bool checkLevelSkip) {
  Player& player = App::Player();
  const std::vector<GameLevel>* skipCurve = nullptr;
  if (SkipsLevels(playerLevel < 0 ? player.level : playerLevel)) skipCurve = &QLDataParser::Data().Levels("en", "D");
  if (playerLevel >= 0) {
    const GameLevel* level = skipCurve ? skip.LookUp(*skipCurve, player.level, playerLevel) : nullptr;
    return level ? *level : GetGameLevel(playerLevel);
  }

  LevelRequest request = LevelRequest::For(player.level, App::Title().GetCurrentLanguage());
  request.bucket = player.playerBucket;
  request.rules = QLDataParser::Rules();
  request.wordLength = WordLengths().At(request.levelWithinChapter);
  request.isChallenging = DifficultySettingManager::IsPlayingChallengingLevels();
  if (skipCurve && checkLevelSkip && skip.Record(*skipCurve, player.level)) player.levelsRemoved++;
  auto playedWords = QLDataParser::PlayedWords();
  GameLevel level =
      QLDataParser::Data().Choose(request, playedWords, skipCurve ? skip.Choose(*skipCurve, player.level) : nullptr);
  onLevelChosen.Run(level);
  LevelData::AddPlayedWords(level, playedWords);
  QLDataParser::SetPlayedWords(playedWords);
  return level;
}

GameLevel QLRChapterManager::GetGameLevel(int playerLevel) {
  const auto& curve = QLDataParser::CurrentLevelCurveGameLevels();
  if (playerLevel < 1 || playerLevel > static_cast<int>(curve.size())) return {};
  return curve[static_cast<size_t>(playerLevel - 1)];
}

int QLRChapterManager::MaxPredefinedLevels() {
  return static_cast<int>(QLDataParser::CurrentLevelCurveGameLevels().size());
}

bool QLRChapterManager::ChapterComplete() { return ChapterBookLogic::ShowChapterComplete(); }
int QLRChapterManager::GetCurrentChapter() { return ChapterBookLogic::GetCurrentCumulativeChapter(); }
int QLRChapterManager::GetCurrentLevelWithinChapter() { return ChapterBookLogic::GetLevelWithinChapter(); }
int QLRChapterManager::GetNumLevelsInCurrentChapter() { return ChapterBookLogic::GetLevelsPerChapter(); }
int QLRChapterManager::GetCurrentChapterFirstLevel() { return ChapterBookLogic::GetFirstLevelOfChapter(); }
int QLRChapterManager::GetCurrentChapterLastLevel() { return ChapterBookLogic::GetLastLevelOfChapter(); }

void QLRChapterManager::LevelWasCompleted() {
  if (App::Title().PlayerLevel() >= MaxPredefinedLevels()) WordLengths().ShuffleAndSave();
  App::Player().SaveState();
  onLevelCompleted.Run();
}
