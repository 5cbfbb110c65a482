#include "levels/LevelData.h"

#include "engine/log/Log.h"
#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"
#include "levels/ChapterBookLogic.h"
#include "levels/LevelCurve.h"

namespace {
// Only English has word lists to make levels from.
bool HasWords(const LevelRequest& request) { return request.language == "en"; }

// Past the end of a curve that cannot go on, its levels come again in their order, the first ones excepted. It begins
// with the hard ones: who has come so far would take the others for a step back.
size_t Again(int levelsPast, size_t count) {
  const size_t first = std::min<size_t>(99, count - 1), again = count - first, hard = again / 2;
  return first + (hard + static_cast<size_t>(levelsPast)) % again;
}
}  // namespace

LevelRequest LevelRequest::For(int playerLevel, const std::string& language) {
  LevelRequest request;
  request.playerLevel = playerLevel;
  request.chapter = ChapterBookLogic::GetCurrentCumulativeChapter(playerLevel);
  request.levelWithinChapter = ChapterBookLogic::GetLevelWithinChapter(playerLevel);
  request.language = request.rules.language = language;
  return request;
}

// A title without levels of its own plays the main one's.
const std::vector<GameLevel>& LevelData::Levels(const std::string& language, const std::string& bucket) {
  const std::string home = Resources::Folders(root + "Levels").empty() ? "game/Quillora/" : root;
  std::string folder = language;
  if (!Resources::List(home + "Levels/android/" + language).empty()) {  // not all titles have buckets
    folder = "android/" + language;
    if (language == "en" && (bucket == "B" || bucket == "D")) folder += "_" + bucket;
  }
  auto [curve, isNew] = curves.try_emplace(folder);
  if (isNew) {
    std::string path = home + "Levels/" + folder + "/Flattened_Levels";
    curve->second = LevelCurve::Load(path, language);
    if (curve->second.empty())
      Log::Error("Could not find chapter data for language " + language + " bucket " + bucket + " at " + path);
  }
  return curve->second;
}

// They lie in the title's own folder, with or without buckets; a title without any takes the main one's.
const WordLists& LevelData::Words(const std::string& bucket) {
  const std::string group = "WordGroups/" + std::string(bucket == "B" ? "B/" : "A/");
  std::string folder = "game/Quillora/" + group;
  for (const std::string& own : {root, root + group})
    if (!Resources::List(own + "CommonWords").empty()) folder = own;
  auto [lists, isNew] = words.try_emplace(folder);
  if (isNew) lists->second = WordLists::Load(folder);
  return lists->second;
}

GameLevel LevelData::Choose(const LevelRequest& request, std::vector<std::string>& playedWords,
                            const GameLevel* fromCurve) {
  const auto& curve = Levels(request.language, request.bucket);
  int count = static_cast<int>(curve.size()), index = std::max(request.playerLevel, 1) - 1;
  // The last level of a curve is never played.
  if (!fromCurve && index < count && index + 1 < std::max(3, count)) fromCurve = &curve[static_cast<size_t>(index)];

  if (request.isChallenging && HasWords(request))
    return LevelBuilder(Words(request.bucket), request.rules).BuildChallengingLevelForNormalProgression();
  return fromCurve ? FromCurve(request, *fromCurve) : PastCurve(request, playedWords);
}

void LevelData::AddPlayedWords(const GameLevel& level, std::vector<std::string>& playedWords) {
  const size_t length = level.MainWord().size();
  for (const std::string* list : {&level.answers, &level.extraWords})
    for (std::string& word : Strings::Split(*list, "|")) {
      if (word.starts_with('*')) word.erase(0, 1);
      if (word.size() == length && !std::ranges::count(playedWords, word)) playedWords.push_back(std::move(word));
    }
}

GameLevel LevelData::FromCurve(const LevelRequest& request, const GameLevel& entry) {
  GameLevel level = entry;
  if (HasWords(request) && request.playerLevel > tutorialLevels) {
    LevelBuildParams params;
    params.levelWord = entry.word;
    params.runWordRemoval = request.chapter > 10;
    params.rareMaxRequiredWordLength = LevelBuildParams::allLetters;
    level = LevelBuilder(Words(request.bucket), request.rules).BuildLevelBasedOnWord(params);
    level.avgCompletionTime = entry.avgCompletionTime;
  }
  level.SetLevelName(std::to_string(request.levelWithinChapter));
  return level;
}

GameLevel LevelData::PastCurve(const LevelRequest& request, std::vector<std::string>& playedWords) {
  GameLevel level;
  if (HasWords(request)) {
    LevelBuildParams params;
    params.levelWordLength = request.wordLength;
    params.rareMaxRequiredWordLength = LevelBuildParams::allLetters;
    params.shortAnswersUpTo = 11;  // the curve has ended with few of them
    level = LevelBuilder(Words(request.bucket), request.rules).BuildDynamicLevel(params, playedWords);
  } else if (const auto& curve = Levels(request.language, request.bucket); !curve.empty()) {
    int past = std::max(0, request.playerLevel - static_cast<int>(curve.size()));
    level = curve[Again(past, curve.size())];
  }
  level.SetLevelName(std::to_string(request.playerLevel));
  return level;
}
