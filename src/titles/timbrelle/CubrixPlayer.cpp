/*
 * Keeps what Timbrelle remembers of a player: lives, zen scores, power-ups and rotations used, and
 * the goal tables. Counters by type or mode are maps keyed by the enum's name, and Describe ties
 * the fields to their saved keys. Counts for the level, the chapter and the lifetime are kept
 * apart, so one can be reset while the others run on. Loading repairs the goal quantities before
 * they are used.
 */
#include "titles/timbrelle/CubrixPlayer.h"

#include "core/records/EasySaver.h"
#include "engine/objects/Maker.h"
#include "engine/values/EnumNames.h"
#include "titles/timbrelle/CubrixGameEcon.h"

namespace Cubrix {
namespace {
// Functions rather than numbers, so the rules ask for the limits when they need them and follow
// what the server changes later.
const LivesRules lives{[] { return CubrixGameEcon::GetMaxPlayerLives(); },
                       [] { return CubrixGameEcon::GetLifeRechargeTimeMins(); },
                       [] { return CubrixGameEcon::GetMaxLivesCost(); }, HeyZapAdTag::unknown, "Free Life From Ads"};

// A missing entry reads as 0 or false and, unlike with operator[], isn't added to the map.
template <class T, class E>
T Find(const std::map<std::string, T>& counted, E key) {
  auto found = counted.find(std::string(EnumNames::Of(key)));
  return found == counted.end() ? T{} : found->second;
}
}  // namespace

// Everybody may play zen, which is kept for the second of two groups.
CubrixPlayer::CubrixPlayer() : PlayerWithLives(lives) {
  playerBucket = "B";
  for (GoalType type : {GoalType::ClearColumns, GoalType::ClearRows, GoalType::RemoveBlocks})
    goalRequirementIncrement[std::string(EnumNames::Of(type))] = 0;
  // A copy of the table as it is now; later changes to the shared one don't reach this player by
  // themselves.
  computedGoalQuantity = CubrixGameEcon::goalQuantityArray;
}

// The first Trash of a level is free: with a count of 0 it is available, and from 1 on it has to
// be paid for.
bool CubrixPlayer::IsFreePowerupAvailable(PowerUpType type) const {
  return type == PowerUpType::Trash && GetPowerupAmountUsedThisLevel(type) < 1;
}
int CubrixPlayer::GetPowerupAmountUsedThisLevel(PowerUpType type) const { return Find(levelPowerupUsed, type); }

void CubrixPlayer::CountPowerup(PowerUpType type, bool free, bool taught) {
  // A use during a lesson stays out of the level's count, so it doesn't cost the player the free
  // Trash. The chapter and lifetime counts still take it in.
  if (!taught) levelPowerupUsed[std::string(EnumNames::Of(type))]++;
  levelPowerupFreeUsed += free;
  chapterPowerupUsed++;
  lifetimePowerupUsed++;
}

// Clears just the counts of this level; those of the chapter and the lifetime go on.
void CubrixPlayer::ForgetAttempt() {
  levelPowerupUsed.clear();
  levelPowerupFreeUsed = 0;
}

void CubrixPlayer::IncrementCurrentRotationsUsed(GameMode mode) {
  currentRotationsUsed[std::string(EnumNames::Of(mode))]++;
  lifetimeRotationsUsed++;
}
int CubrixPlayer::GetCurrentRotationsUsed(GameMode mode) const { return Find(currentRotationsUsed, mode); }
void CubrixPlayer::SetRotationPrompted(GameMode mode) { rotationPrompted[std::string(EnumNames::Of(mode))] = true; }
bool CubrixPlayer::GetRotationPrompted(GameMode mode) const { return Find(rotationPrompted, mode); }
// Resets both the count and the prompt, so the player can be prompted again in this mode. The
// lifetime count stays.
void CubrixPlayer::ForgetRotations(GameMode mode) {
  currentRotationsUsed[std::string(EnumNames::Of(mode))] = 0;
  rotationPrompted[std::string(EnumNames::Of(mode))] = false;
}

GoalTables CubrixPlayer::GetGoalTables() const {
  GoalTables tables{computedGoalQuantity, {}};
  for (auto& [name, increment] : goalRequirementIncrement)
    if (auto type = EnumNames::Find<GoalType>(name)) tables.increments[*type] = increment;
  return tables;
}

void CubrixPlayer::LoadFromLocal() {
  PlayerWithLives::LoadFromLocal();
  // Runs after the base has loaded, as it mends the saved list: {0, 2, 3} becomes {2, 3}, and a
  // list with nothing left is replaced by the current table. Later code can then count on at least
  // one entry, each 1 or more.
  std::erase_if(computedGoalQuantity, [](int goals) { return goals < 1; });
  if (computedGoalQuantity.empty()) computedGoalQuantity = CubrixGameEcon::goalQuantityArray;
}

void CubrixPlayer::TrustServerData(const Json& serverData) {
  // Asks for the group "keys", under which Describe puts tutorialCompleted.
  EasySaver(*this).Take(serverData, {"keys"});
  PlayerWithLives::TrustServerData(serverData);
}

// The names starting with "kbx_" are the keys in players' saves. A field may be renamed freely,
// but with another key its old value would no longer be found.
void CubrixPlayer::Describe(Members<CubrixPlayer>& m) {
  using P = CubrixPlayer;
  DescribeLives(m, "kbx_plives", "kbx_life_topuptime");
  m.field("tutorialCompleted", &P::tutorialCompleted).saved("kbx_10ksu").server("keys");
  m.field("zenModeScoreBest", &P::zenModeScoreBest).saved("kbx_zen_scr_best");
  m.field("zenModeScoreCurrent", &P::zenModeScoreCurrent).saved("kbx_zen_scr_curr");
  m.field("zenModeScoreLifetime", &P::zenModeScoreLifetime).saved("kbx_zen_scr_lftm");
  m.field("zenModePiecesPlacedCurrent", &P::zenModePiecesPlacedCurrent).saved("kbx_zen_pipl_curr");
  m.field("lifetimePowerupUsed", &P::lifetimePowerupUsed).saved("kbx_pwrup_ul");
  m.field("chapterPowerupUsed", &P::chapterPowerupUsed).saved("kbx_pwrup_uc");
  m.field("levelPowerupUsed", &P::levelPowerupUsed).saved("kbx_pwrup_ulvl");
  m.field("levelPowerupFreeUsed", &P::levelPowerupFreeUsed).saved("kbx_pwrup_ulvlfree");
  m.field("lifetimeRotationsUsed", &P::lifetimeRotationsUsed).saved("kbx_prot_ul");
  m.field("currentRotationsUsed", &P::currentRotationsUsed).saved("kbx_prot_cur");
  m.field("rotationPrompted", &P::rotationPrompted).saved("kbx_prot_prmt");
  m.field("consecutiveGameFails", &P::consecutiveGameFails).saved("kbx_consecutivefails");
  m.field("goalRequirementIncrement", &P::goalRequirementIncrement).saved("kbx_goalreq_incre");
  m.field("computedGoalQuantity", &P::computedGoalQuantity).saved("kbx_goalqty_incre");
}

REGISTER(CubrixPlayer, Player);
// Lets a player of this kind be made by its name, so the string has to match what is asked for.
static const Maker<Player, std::string>::Of<CubrixPlayer> player("CubrixPlayer");
}  // namespace Cubrix
