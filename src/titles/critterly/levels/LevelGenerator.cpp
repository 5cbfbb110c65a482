/*
 * Makes random levels, judges them and lays the letters. CreateRandom has Generate build
 * candidates, rates each by whether it can be emptied and by its usable tiles, and keeps the best.
 * CanAlwaysBeEmptied finds its answer by playing random words on copies through CRVGameMode.
 * InitializeLetterData is a later step of its own, which fills the open places of a made or a
 * loaded level.
 */
#include "core/RandomSet.h"
#include "engine/values/Random.h"
#include "titles/critterly/levels/CRVLevelData.h"
#include "titles/critterly/levels/CRVWordList.h"
#include "titles/critterly/levels/LetterGetter.h"
#include "titles/critterly/play/CRVGameMode.h"

namespace Critterly {
namespace {
constexpr int attempts = 100;

// Never true for 0 and always true for 100.
bool Chance(float percent) { return Random::Shared().Range(1.0f, 100.0f) <= percent; }

// Freely drawn ones, or a hill or a valley.
std::vector<int> GetColumnHeights(int columns, bool forcedSymmetry, const LevelTuning& tuning) {
  std::vector<int> heights;
  if (!forcedSymmetry) {
    for (int i = 0; i < columns; i++)
      heights.push_back(RandomSet::SingleInRange(tuning.columnHeightMin, tuning.columnHeightMax));
    return heights;
  }
  const bool valley = Chance(50);
  // The number of steps from the edge to the middle: 2 for five columns and also for six, where
  // the two middle ones are equally high.
  const int steps = (columns + 1) / 2 - 1;
  // Raised where needed, so that the lowest column, which is top less steps, doesn't fall below
  // the minimum.
  const int top = std::max(RandomSet::SingleInRange(tuning.columnHeightMin, tuning.columnHeightMax),
                           tuning.columnHeightMin + steps);
  for (int i = 0; i < columns; i++) {
    // Five columns with a top of 6 give 4 5 6 5 4 as a hill and 6 5 4 5 6 as a valley.
    int fromMiddle = steps - std::min(i, columns - 1 - i);
    heights.push_back(valley ? top - steps + fromMiddle : top - fromMiddle);
  }
  return heights;
}

enum TileKind { Normal, Crate, Balloon };

// Crates and balloons lie anywhere, but no balloon on top: it would fly at once. A web may hold any of them.
void FillColumn(ColData& column, const LevelTuning& tuning) {
  // Weights are whole numbers, so percentages are taken times 100 to keep two decimals: 2.5
  // becomes 250.
  auto weight = [](float percent) { return static_cast<int>(percent * 100); };
  RandomSet kinds, topKinds;
  // A kind that was rolled must stay in the set for the rows that follow.
  kinds.replacement = topKinds.replacement = true;
  for (RandomSet* set : {&kinds, &topKinds}) {
    set->Add(Normal, weight(tuning.tileChanceNormal));
    set->Add(Crate, weight(tuning.tileChanceCrate));
  }
  kinds.Add(Balloon, weight(tuning.tileChanceBalloon));

  for (int row = 0; row < column.maxHeight; row++) {
    int kind = (row == column.maxHeight - 1 ? topKinds : kinds).Roll();
    column.SetTileCrate(row, kind == Crate);
    column.SetTileBalloon(row, kind == Balloon);
    // Rolled apart from the kind, as a web can lie over any of them. The range of 10000 matches
    // the scale of weight, so 250 stands for 2.5 percent.
    column.SetTileSpiderweb(row, Random::Shared().Range(0, 10000) < weight(tuning.tileChanceSpiderweb));
  }
}

CRVLevelData Generate(int levelId, const LevelTuning& tuning) {
  CRVLevelData level;
  level.level = levelId;
  level.totalInitialPets = RandomSet::SingleInRange(tuning.petsInPlayMin, tuning.petsInPlayMax);
  level.petsExtra = RandomSet::SingleInRange(tuning.additionalPetsMin, tuning.additionalPetsMax);
  level.crateChance = tuning.tileChanceCrate;
  level.spiderWebChance = tuning.tileChanceSpiderweb;
  level.balloonChance = tuning.tileChanceBalloon;

  const int columns = RandomSet::SingleInRange(tuning.levelColumnCountMin, tuning.levelColumnCountMax);
  const bool symmetric = Chance(tuning.forcedSymmetryPercentage);
  for (int height : GetColumnHeights(columns, symmetric, tuning)) {
    const int id = static_cast<int>(level.colData.size());
    // Parse fills the flags up to the height, which the setters in FillColumn need. Its result is
    // taken without a test, so the tuning must keep heights within the limits of Parse.
    ColData column = *ColData::Parse(id, Json::Object({{"mch", height}}));
    const int partner = columns - 1 - id;
    // Only the right half is copied. Of five columns, 3 mirrors 1, which is already there, while
    // the middle one is its own partner and gets filled. Partners are equally high, so the flags
    // fit.
    if (symmetric && partner < id) {
      const ColData& mirrored = level.colData[static_cast<size_t>(partner)];
      column.tileCrateData = mirrored.tileCrateData;
      column.tileBalloonData = mirrored.tileBalloonData;
      column.tileSpiderwebData = mirrored.tileSpiderwebData;
    } else {
      FillColumn(column, tuning);
    }
    level.colData.push_back(std::move(column));
  }

  RandomSet places;
  places.AddIntRange(0, columns - 1);
  for (int pet = 0; pet < std::min(columns, level.totalInitialPets); pet++)
    level.colData[static_cast<size_t>(places.Roll())].initialPet = true;
  return level;
}

int UsableTiles(const CRVLevelData& level) {
  int usable = 0;
  for (const ColData& column : level.colData)
    for (int row = 0; row < column.maxHeight; row++) usable += column.IsSelectable(row);
  return usable;
}

// Plays words of any three letters until each column has been empty once, or that seems never to happen.
bool Empties(const CRVLevelData& start, Random& chance) {
  constexpr int words = 300;
  CRVLevelData level = start;
  std::vector<bool> emptied(level.colData.size());
  for (int word = 0; word < words && std::ranges::count(emptied, false) > 0; word++) {
    std::vector<TileAt> free = CRVGameMode::FreeTiles(level);
    chance.Shuffle(free);
    // Fewer tiles may be left than a word needs; then those few are played.
    free.resize(std::min<size_t>(free.size(), CRVGameMode::MIN_LETTERS));
    CRVGameMode::ClearWord(level, free);
    // An empty column comes back as it was at the start, much as the game refills it, so its
    // neighbours go on having letters beside them.
    for (size_t i = 0; i < emptied.size(); i++)
      if (level.colData[i].Height() == 0) level.colData[i] = start.colData[i], emptied[i] = true;
  }
  return std::ranges::count(emptied, false) == 0;
}
}  // namespace

// Where the wishes can't be met, the best of what came.
CRVLevelData CRVLevelData::CreateRandom(int levelId, const LevelTuning& tuning) {
  auto worth = [&](const CRVLevelData& level) {
    // Pairs compare by the first value and then by the second, so a level that can be emptied
    // beats any that can't. Tiles above the minimum don't count: with a minimum of 20, 25 is worth
    // 20, and the search can stop at an exact match.
    return std::pair(level.CanAlwaysBeEmptied(), std::min(UsableTiles(level), tuning.minimumUsableTiles));
  };
  CRVLevelData best = Generate(levelId, tuning);
  std::pair most = worth(best);
  for (int attempt = 1; attempt < attempts && most != std::pair(true, tuning.minimumUsableTiles); attempt++) {
    CRVLevelData other = Generate(levelId, tuning);
    if (std::pair known = worth(other); known > most) best = std::move(other), most = known;
  }
  return best;
}

bool CRVLevelData::CanAlwaysBeEmptied() const {
  constexpr int tries = 20;
  CRVLevelData start = *this;
  // Only the height matters to the trial, so any letter will do; without one each column would
  // count as empty from the start.
  for (ColData& column : start.colData) column.letterData.assign(static_cast<size_t>(column.maxHeight), '-');
  // The fixed seed also gives the same level the same answer each time. All twenty tries share
  // this generator and so play different words.
  Random chance(1);  // a try must not change the game
  for (int i = 0; i < tries; i++)
    if (!Empties(start, chance)) return false;
  return true;
}

void CRVLevelData::InitializeLetterData(bool useEasyLetters) {
  struct Place {
    ColData* column;
    int row;
  };
  std::vector<Place> open;
  for (ColData& column : colData) {
    const bool given = !column.letters.empty();
    // Given letters decide the height of the column, whatever maxHeight says, and the flags are
    // then cut or filled to match.
    column.letterData = given ? column.letters : std::string(static_cast<size_t>(column.maxHeight), '-');
    for (std::string* flags :
         {&column.tileCrateData, &column.tileSpiderwebData, &column.tileBalloonData, &column.tileButterflyData})
      flags->resize(column.letterData.size(), ColData::TILE_PROP_NULL);
    for (int row = 0; row < column.Height(); row++)
      if (column.letterData[static_cast<size_t>(row)] == '-' && !column.IsTileCrate(row))
        open.push_back({&column, row});
  }

  std::string letters;
  // Each attempt draws all open letters anew. If none of the 101 gives a word, the letters of the
  // last one are used.
  for (int attempt = 0; attempt <= attempts && !open.empty(); attempt++) {
    letters.clear();
    std::string free;
    for (const Place& place : open) {
      letters += LetterGetter::GetRareLetter(letters, letters, useEasyLetters);
      // Letters under webs can't be selected, so they don't help to make the word.
      if (!place.column->IsTileSpiderweb(place.row)) free += letters.back();
    }
    if (CRVWordList::TryFormWord(free)) break;
  }
  // The letters were drawn in the order of the open places, so the same index belongs to both.
  for (size_t i = 0; i < open.size(); i++) open[i].column->ModifyTileLetter(open[i].row, letters[i]);
}
}  // namespace Critterly
