#include "titles/critterly/CRVGameEcon.h"

#include "economy/Knob.h"
#include "engine/objects/ClassInfo.h"
#include "engine/storage/Resources.h"
#include "player/KnobsModel.h"
#include "player/Player.h"
#include "player/StorageManager.h"

namespace Critterly {
void LevelTuning::Describe(Members<LevelTuning>& m) {
  using L = LevelTuning;
  m.field("levelColumnCountMin", &L::levelColumnCountMin).field("levelColumnCountMax", &L::levelColumnCountMax);
  m.field("columnHeightMin", &L::columnHeightMin).field("columnHeightMax", &L::columnHeightMax);
  m.field("petsInPlayMin", &L::petsInPlayMin).field("petsInPlayMax", &L::petsInPlayMax);
  m.field("additionalPetsMin", &L::additionalPetsMin).field("additionalPetsMax", &L::additionalPetsMax);
  m.field("forcedSymmetryPercentage", &L::forcedSymmetryPercentage).field("minimumUsableTiles", &L::minimumUsableTiles);
  m.field("tileChanceNormal", &L::tileChanceNormal).field("tileChanceCrate", &L::tileChanceCrate);
  m.field("tileChanceBalloon", &L::tileChanceBalloon).field("tileChanceSpiderweb", &L::tileChanceSpiderweb);
}

// After a level there are only coins for a video: the other deals are about words.
CRVGameEcon::CRVGameEcon() { postLevelCollectionTileFreq = postLevelAdsControlFreq = 0; }

void CRVGameEcon::ReadFromKnobs() {
  const std::pair<const char*, int*> tuned[] = {
      {"mx_shltr", &shelterCapacity},    {"ptc_cmn", &commonPetChance},   {"ptc_ucmn", &uncommonPetChance},
      {"mt_ucmn", &uncommonMoveTime},    {"ptc_rare", &rarePetChance},    {"mt_rare", &rareMoveTime},
      {"ptc_urar", &ultraRarePetChance}, {"mt_urar", &ultraRareMoveTime}, {"ptr_intv", &pickupInterval}};
  const Json section = App::Storage().GetKnobs().GetCritterlyGameplayKnobs().GetData();
  for (auto [key, value] : tuned)
    if (int told = 0; KnobValue::Parse(section[key], told) && told >= 0) *value = told;
  GameEcon::ReadFromKnobs();
}

int CRVGameEcon::GetPetTypePickupValue(CritterType type) {
  if (type < CritterType::Husky || !IsPet(type)) return 1;
  return type < CritterType::Gecko ? 5 : type < CritterType::RedFox ? 10 : 25;
}

const std::map<int, int>& CRVGameEcon::PetRequiredDictionary() {
  static const std::map<int, int> required = [] {
    constexpr std::string_view pets =
        "122223334345454545656453454565645345656564574565656587476565"
        "867546587576765865656587576765865656587576765865656587576765";
    std::map<int, int> byLevel;
    for (char digit : pets) byLevel[static_cast<int>(byLevel.size()) + 1] = digit - '0';
    return byLevel;
  }();
  return required;
}

int CRVGameEcon::GetCurrentChapter(int level) { return std::max(1, (level + levelsPerChapter - 1) / levelsPerChapter); }

int CRVGameEcon::ChapterReward(const Decimal& balance, int box) {
  constexpr int coins[][3] = {{60, 70, 80}, {50, 60, 70}, {40, 45, 50}, {30, 35, 40}, {20, 25, 30}};
  int row = balance < 60 ? 0 : balance <= 120 ? 1 : balance <= 240 ? 2 : balance <= 480 ? 3 : 4;
  return coins[row][std::clamp(box, 0, 2)];
}

int CRVGameEcon::PowerupCost() { return App::Player().level > freePowerupsLevelLimit ? 60 : 0; }

const LevelTuning& CRVGameEcon::Levels() {
  static const LevelTuning levels = [] {
    LevelTuning read;
    Field<LevelTuning>::Read(Resources::Json("game/Critterly/config/Levels"), read, {});
    return read;
  }();
  return levels;
}

static const GameEcon::ForTitle<CRVGameEcon> econ(WordGames::Critterly);
}  // namespace Critterly
