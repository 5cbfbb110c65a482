#pragma once

#include <optional>

#include "titles/timbrelle/board/GridLayout.h"

namespace Cubrix {
enum class GameMode { None, Zen, Challenge };
constexpr std::pair<std::string_view, GameMode> gameModeNames[] = {
    {"None", GameMode::None}, {"Zen", GameMode::Zen}, {"Challenge", GameMode::Challenge}};
constexpr auto& Names(GameMode) { return gameModeNames; }

enum class GoalType { None, ClearColumns, ClearRows, RemoveBlocks, ClearJellies, ClearStones };
constexpr std::pair<std::string_view, GoalType> goalTypeNames[] = {
    {"None", GoalType::None},
    {"ClearColumns", GoalType::ClearColumns},
    {"ClearRows", GoalType::ClearRows},
    {"RemoveBlocks", GoalType::RemoveBlocks},  // of one colour
    {"ClearJellies", GoalType::ClearJellies},  // the dots
    {"ClearStones", GoalType::ClearStones}};
constexpr auto& Names(GoalType) { return goalTypeNames; }

struct Goal {
  GoalType goalType = GoalType::None;
  int targetValue = 0;
  int currentValue = 0;  // may pass the target
  BlockColorType goalColorValue = BlockColorType::None;

  // As many as lie on the board.
  static bool IsGridObjective(GoalType type) { return type == GoalType::ClearJellies || type == GoalType::ClearStones; }
  int Left() const { return std::max(0, targetValue - currentValue); }

  static void Describe(Members<Goal>& m) {
    m.field("goalType", &Goal::goalType)
        .field("targetValue", &Goal::targetValue)
        .field("currentValue", &Goal::currentValue)
        .field("goalColorValue", &Goal::goalColorValue);
  }
};

enum class MechanicType { None, Loops = 301, RewardBlockCoins = 302, RewardBlockHearts = 303 };
constexpr std::pair<std::string_view, MechanicType> mechanicTypeNames[] = {
    {"None", MechanicType::None},
    {"Loops", MechanicType::Loops},
    {"RewardBlockCoins", MechanicType::RewardBlockCoins},
    {"RewardBlockHearts", MechanicType::RewardBlockHearts}};
constexpr auto& Names(MechanicType) { return mechanicTypeNames; }

// Something that a level has besides its goals.
struct LevelMechanicMetadata {
  MechanicType mechanicType = MechanicType::None;
  Json mechanicData = Json::Object();

  static void Describe(Members<LevelMechanicMetadata>& m) {
    m.field("mt", &LevelMechanicMetadata::mechanicType).field("md", &LevelMechanicMetadata::mechanicData);
  }
};

// One of the pieces on offer.
struct ShapeInfoData {
  static constexpr int none = -1;
  int shapeId = none;
  BlockColorType shapeColor = BlockColorType::None;

  bool operator==(const ShapeInfoData&) const = default;
  static void Describe(Members<ShapeInfoData>& m) {
    m.field("shapeId", &ShapeInfoData::shapeId).field("shapeColor", &ShapeInfoData::shapeColor);
  }
};

// A level as it stands: its text is the saved game.
struct Level {
  static constexpr int zenId = -10;
  static constexpr size_t offered = 3;

  GameMode gameMode = GameMode::Challenge;
  int levelId = 0;  // the player's level
  std::vector<Goal> goals;
  PlayerGridLayout gridLayout;
  std::vector<BlockColorType> colorsRemoved;  // which no piece has
  std::vector<ShapeInfoData> usableShapeIds;  // the pieces on offer, none before the first
  std::vector<LevelMechanicMetadata> additionalMechanics;

  std::string ToText() const;
  static std::optional<Level> Parse(std::string_view text);  // none, with a log line, for what can't be played

  static void Describe(Members<Level>& m);
};
}  // namespace Cubrix
