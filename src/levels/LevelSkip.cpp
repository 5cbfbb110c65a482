/*
 * Times each level and, after one that took less than its average, puts the quickest level still
 * ahead on a stored list of levels to pass over. Choose and LookUp then move along the curve past
 * that list. The timing lives in the object, while the list and the place of the walk live in the
 * Store and outlast it. Calls go in the order TrackLevelStart, TrackLevelComplete, Record, Choose:
 * Record needs the verdict of the completed level, and Choose moves on only once the completion is
 * stored.
 */
#include "levels/LevelSkip.h"

#include <cmath>

#include "engine/storage/Store.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"

namespace {
constexpr const char *skippedKey = "skipped_levels", *statusKey = "skip_current_level_info";

// Where the walk stands: the place of the last level given out, and whether a level has been completed since.
struct Status {
  int index = -1;
  bool completed = false;

  static Status Load() {
    Json json;
    Json::Parse(Store::GetText(statusKey), json);
    return {json["index"].AsInt(-1), json["status"].AsText() == "completed"};
  }
  void Save() const {
    Json json = Json::Object();
    // Left out while the walk has not begun, so that Load falls back to -1 and Choose still starts
    // from the player's level.
    if (index >= 0) json.Set("index", index);
    json.Set("status", completed ? "completed" : "started");
    Store::SetText(statusKey, json.Write());
  }
};

int Milliseconds(float seconds) { return static_cast<int>(seconds * 1000); }

// Compares words, not places, so an entry still holds when its level has moved along the curve.
bool IsSkipped(const std::vector<SkippedLevel>& skipped, const GameLevel& level) {
  return std::ranges::count(skipped, level.word, &SkippedLevel::word) > 0;
}

// Null on either side of the curve, which is what ends the loops below.
const GameLevel* At(const std::vector<GameLevel>& curve, int index) {
  return index >= 0 && index < static_cast<int>(curve.size()) ? &curve[static_cast<size_t>(index)] : nullptr;
}
}  // namespace

std::string SkippedLevel::ToString() const {
  return Json::Object({{"word", word},
                       {"index", index},
                       {"avgCompletionTime", avgCompletionTime},
                       {"skipTriggerCompletionTime", skipTriggerCompletionTime}})
      .Write();
}

std::string SkippedLevel::ToDebugString() const {
  auto seconds = [](int milliseconds) { return FormatNumber(milliseconds / 1000.0, "##,###.00") + "sec"; };
  return std::to_string(index) + ": " + word + "\t\t" + seconds(avgCompletionTime) +
         "\t\tSkip Trigger: " + seconds(skipTriggerCompletionTime);
}

std::vector<SkippedLevel> LevelSkip::LevelsToSkip() {
  std::vector<SkippedLevel> levels;
  for (const std::string& text : Store::GetTexts(skippedKey)) {
    Json json;
    // An unreadable entry is passed over here, and is gone from the Store once Record writes the
    // list back.
    if (!Json::Parse(text, json)) continue;
    levels.push_back({json["word"].AsText(), json["index"].AsInt(), json["avgCompletionTime"].AsInt(),
                      json["skipTriggerCompletionTime"].AsInt()});
  }
  return levels;
}

std::string LevelSkip::CurrentLevelSkipStatus() { return Store::GetText(statusKey, "{}"); }

void LevelSkip::TrackLevelStart() {
  started = Time::running;  // nobody can set this clock
  fast = false;
}

void LevelSkip::TrackLevelComplete(float averageTime) {
  duration = static_cast<int>(std::lround((Time::running - started) * 1000));
  int average = Milliseconds(averageTime);
  // With an average of 30 seconds, 29999 ms is fast and 30000 is not. An unknown average never
  // makes a level fast.
  fast = average > 0 && duration < average;
  Status status = Status::Load();
  status.completed = true;
  status.Save();
}

// Call it once for each completed level: it leaves fast set, so a second call would skip another
// level.
bool LevelSkip::Record(const std::vector<GameLevel>& curve, int playerLevel) {
  if (!fast) return false;
  int last = Status::Load().index;
  auto skipped = LevelsToSkip();
  const GameLevel* easiest = nullptr;
  // Before the walk begins, player level 8 starts the search at place 7, the player's own level;
  // after that it starts behind the last level given out.
  for (int i = last >= 0 ? last + 1 : playerLevel - 1; const GameLevel* level = At(curve, i); i++) {
    if (level->avgCompletionTime <= 0 || IsSkipped(skipped, *level)) continue;
    // Of equally quick levels the nearest one wins.
    if (!easiest || level->avgCompletionTime < easiest->avgCompletionTime) easiest = level;
  }
  if (!easiest) return false;
  skipped.insert(skipped.begin(),
                 {easiest->word, easiest->LevelIndex(), Milliseconds(easiest->avgCompletionTime), duration});
  std::vector<std::string> texts;
  for (const SkippedLevel& level : skipped) texts.push_back(level.ToString());
  Store::SetTexts(skippedKey, texts);
  return true;
}

const GameLevel* LevelSkip::Choose(const std::vector<GameLevel>& curve, int playerLevel) {
  Status status = Status::Load();
  int index = status.index >= 0 ? status.index : playerLevel - 1;
  if (status.index >= 0 && status.completed) {
    auto skipped = LevelsToSkip();
    // Takes at least one step. From a completed place 4, with 5 and 6 skipped, it arrives at 7.
    do index++;
    while (At(curve, index) && IsSkipped(skipped, *At(curve, index)));
  }
  const GameLevel* level = At(curve, index);
  // Past the end nothing is saved, so the walk can go on from its last level if the curve grows.
  if (level) Status{index, false}.Save();
  return level;
}

const GameLevel* LevelSkip::LookUp(const std::vector<GameLevel>& curve, int playerLevel, int otherLevel) const {
  Status status = Status::Load();
  if (status.index < 0) return At(curve, otherLevel - 1);
  // While a completed level waits for its successor, the player stands one further than the walk.
  int steps = otherLevel - playerLevel + status.completed, index = status.index, step = steps < 0 ? -1 : 1;
  auto skipped = LevelsToSkip();
  // Each step lands on a level that is not skipped, in either direction. With place 4 completed
  // and the player at 6, level 6 is one step ahead, level 5 is place 4 itself, and level 4 is one
  // step back.
  for (; steps != 0 && At(curve, index); steps -= step) {
    do index += step;
    while (At(curve, index) && IsSkipped(skipped, *At(curve, index)));
  }
  return At(curve, index);
}
