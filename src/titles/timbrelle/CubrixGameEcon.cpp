/*
 * Supplies the numbers behind Timbrelle: prices, lives, unlock levels, piece shapes and goal
 * tables. Values start with built-in defaults; single knobs are replaced by what the server tells,
 * and the goal tables are reread in ReadFromKnobs. Told values that would break play are turned
 * down, and the previous ones stay. The game asks through static methods, so it gets the values as
 * they are at that moment.
 */
#include "titles/timbrelle/CubrixGameEcon.h"

#include "engine/values/EnumNames.h"

namespace Cubrix {
const Knob<int> CubrixGameEcon::jellyLevelsPerChapter{"per_ch/jelly/lvls", 8};
const Knob<int> CubrixGameEcon::stoneLevelsPerChapter{"per_ch/stone/lvls", 5};
const Knob<float> CubrixGameEcon::jellyLevelIncrement{"per_ch/jelly/inc", 0};
const Knob<float> CubrixGameEcon::stoneLevelIncrement{"per_ch/stone/inc", 0.25f};
const Knob<int> CubrixGameEcon::ftuxEasyModeLevels{"ftux_ezlvls", 7};
const Knob<int> CubrixGameEcon::failedAttemptsBeforeEasyMode{"ez_failsw", 3};
const Knob<int> CubrixGameEcon::dailyBonusUnlockLevel{"db_ulvl", 13};

namespace {
// What is less than `least` makes no sense and changes nothing.
template <class T>
class KnobFrom : public AnyKnob {
 public:
  KnobFrom(int least, const char* path, T usual) : AnyKnob(path), least(least), value(std::move(usual)) {}
  operator const T&() const { return value; }

 private:
  // The value changes only after the told one is read and found large enough. For the most lives,
  // 0 is below the least of 1, so the 5 stays.
  bool Take(const Json& told) override {
    T number = 0;
    if (!KnobValue::Parse(told, number) || number < least) return false;
    value = std::move(number);
    return true;
  }
  int least;
  T value;
};
// Prices may go down to 0, while the knobs for lives must be at least 1.
const KnobFrom<Decimal> trashCost{0, "pw_up_c/nc", 60}, bombCost{0, "pw_up_c/brk", 60}, fillCost{0, "pw_up_c/fill", 60};
const KnobFrom<int> mostLives{1, "mx_l", 5}, rechargeMinutes{1, "l_rc_t", 15}, livesCost{1, "mx_l_c", 195};

const Knob<int> trashLevel{"nw_t_l", 4}, bombLevel{"b_t_l", 6}, fillLevel{"f_t_l", 11};
const Knob<float> bombChance{"bomb_ap", 0.5f}, fillChance{"rnbw_ap", 0.5f};  // percent

// Up to and including level 20 the short list is used; from 21 on the long one, which adds shapes
// 23 to 30.
constexpr int lastLevelOfFewShapes = 20;
const std::vector<int> fewShapes = {1, 2, 3, 5, 6, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17};
const std::vector<int> allShapes = {1,  2,  3,  5,  6,  7,  9,  10, 11, 12, 13, 14,
                                    15, 16, 17, 23, 24, 25, 26, 27, 28, 29, 30};
const std::vector<int> zenShapes = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 18, 19, 20, 21, 22};

// A goal of nothing, or a level without goals, would be won by the first piece.
std::optional<std::vector<int>> Amounts(const Json& told) {
  std::vector<int> amounts;
  for (const Json& item : told.Items())
    if (int amount; KnobValue::Parse(item, amount) && amount > 0) amounts.push_back(amount);
  // One bad entry spoils the list: of [2, 0, 3] two amounts are kept for three entries, so the
  // whole is refused rather than shortened.
  if (amounts.empty() || amounts.size() != told.Count()) return {};
  return amounts;
}

std::optional<GoalType> FindGoalType(const std::string& told) {
  // The name is tried first, then a number in text form, which must belong to a known type.
  if (auto named = EnumNames::Find<GoalType>(told)) return named;
  int number = 0;
  if (Strings::Parse(told, number))
    for (auto& [name, type] : goalTypeNames)
      if (static_cast<int>(type) == number) return type;
  return {};
}
}  // namespace

// After a level there are only coins for a video: the other deals are about words.
CubrixGameEcon::CubrixGameEcon() { postLevelCollectionTileFreq = postLevelAdsControlFreq = 0; }

void CubrixGameEcon::ReadFromKnobs() {
  GameEcon::ReadFromKnobs();
  const Json section = GetGameplayKnobs();
  if (auto quantities = Amounts(section["goal_q"]["array"])) goalQuantityArray = *quantities;

  std::map<GoalType, std::vector<int>> required;
  for (auto& [name, list] : section["goal_rq"]["req"].Members())
    if (auto type = FindGoalType(name))
      if (auto amounts = Amounts(list)) required[*type] = *amounts;
  // Replaces the table as a whole, and only if one usable list was told. A goal type that the
  // server leaves out therefore loses its built-in amounts.
  if (!required.empty()) goalRequirements = std::move(required);
}

int CubrixGameEcon::GetMaxPlayerLives() { return mostLives; }
int CubrixGameEcon::GetLifeRechargeTimeMins() { return rechargeMinutes; }
int CubrixGameEcon::GetMaxLivesCost() { return livesCost; }

int CubrixGameEcon::GetPowerupTutorialLevel(PowerUpType type) {
  return type == PowerUpType::Trash ? trashLevel : type == PowerUpType::Bomb ? bombLevel : fillLevel;
}

// Refers to the knob's own value, so a kept reference follows later changes from the server.
const Decimal& CubrixGameEcon::GetPowerupCost(PowerUpType type) {
  return type == PowerUpType::Trash ? trashCost : type == PowerUpType::Bomb ? bombCost : fillCost;
}

PieceRules CubrixGameEcon::GetPieceRules(GameMode mode, int level, bool easy) {
  if (mode == GameMode::Zen) return {zenShapes};
  // Turns percent into parts of 10000: 0.5 becomes 50. The clamp keeps the result between 0 and
  // 10000 whatever is told.
  auto outOfTenThousand = [](float percent) { return static_cast<int>(std::clamp(percent, 0.0f, 100.0f) * 100); };
  // By default, level 8 has bombs at 50 in 10000 and no fill pieces yet, as those begin at level
  // 11.
  return {level <= lastLevelOfFewShapes ? fewShapes : allShapes, easy,
          level >= bombLevel ? outOfTenThousand(bombChance) : 0, level >= fillLevel ? outOfTenThousand(fillChance) : 0};
}

// Fewer than 3 lines bring nothing, 3 bring 35 and 6 bring 120. The size check keeps larger counts
// from reading past the table.
int CubrixGameEcon::GetZenLineClearScoreBonus(size_t lines) {
  constexpr int bonuses[] = {0, 0, 0, 35, 88, 105, 120};
  return lines < std::size(bonuses) ? bonuses[lines] : 0;
}

static const GameEcon::ForTitle<CubrixGameEcon> econ(WordGames::Timbrelle);
}  // namespace Cubrix
