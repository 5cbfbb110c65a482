/*
 * Runs the rules of a level on plain data and reports what happened as a list of TurnSteps, in
 * order. PlayWord clears the word, brings home pets whose columns are empty and lets loose
 * balloons go; FinishTurn then refills columns, adds waiting pets and checks for a loss. Pets move
 * from petsSpawnList onto columns, and from there to the captured or the escaped list.
 * backupLevelData keeps the level's start, for beginning again and for putting obstacles back into
 * refilled columns. Begin sets all of this up.
 */
#include "titles/critterly/play/CRVGameMode.h"

#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "titles/critterly/levels/CRVWordList.h"
#include "titles/critterly/levels/LetterGetter.h"
#include "titles/critterly/shelter/CRVShelter.h"

namespace Critterly {
namespace {
// Small letters only: it suits letterData, not the capitals that Word returns.
bool IsVowel(char letter) { return std::string_view("aeiou").find(letter) != std::string_view::npos; }
}  // namespace

void CRVGameMode::Begin(CRVLevelData level, bool easy) {
  currentLeveldata = backupLevelData = std::move(level);
  useEasyLetters = easy;
  // Reset as well, so that beginning the first level again brings its known letters back.
  doneItBefore = false;
  petsCapturedList.clear();
  petsEscapedList.clear();
  // Has to come before the columns are gone through, because PlacePet takes from this list.
  FillSpawnList();
  for (ColData& column : currentLeveldata.colData)
    if (column.initialPet && column.petType == CritterType::None) PlacePet(column);
}

void CRVGameMode::BeginAgain() {
  CRVLevelData level = backupLevelData;
  level.InitializeLetterData(useEasyLetters);
  Begin(std::move(level), useEasyLetters);
}

void CRVGameMode::FillSpawnList() {
  petsSpawnList.clear();
  for (int i = 0; i < currentLeveldata.PetsRequired(); i++) petsSpawnList.push_back(CRVShelter::GetRandomPet());
  backUpPetSpawnList = petsSpawnList;
}

void CRVGameMode::PlacePet(ColData& column) {
  column.ClearPet();
  if (petsSpawnList.empty()) return;
  const CritterType pet = petsSpawnList.front();
  petsSpawnList.erase(petsSpawnList.begin());
  column.SetPet(pet, CRVShelter::GetMovesBeforeEscape(PetCatalogue::Of(pet).rarity));
}

std::string CRVGameMode::Word(const std::vector<TileAt>& tiles) const {
  std::string word;
  for (const TileAt& tile : tiles) word += Column(tile.column).letterData[static_cast<size_t>(tile.row)];
  return Strings::Upper(word);
}

bool CRVGameMode::CanPlay(const std::vector<TileAt>& tiles) const {
  for (size_t i = 0; i < tiles.size(); i++) {
    const auto [column, row] = tiles[i];
    if (column < 0 || column >= ColumnCount() || row < 0 || row >= Column(column).Height()) return false;
    if (!Column(column).IsSelectable(row) || std::count(tiles.begin(), tiles.end(), tiles[i]) > 1) return false;
  }
  // Word comes last, since it reads letterData without checking; the loop above has made sure of
  // every position.
  return std::ssize(tiles) >= MIN_LETTERS && std::ssize(tiles) <= MAX_LETTERS && CRVWordList::IsWord(Word(tiles));
}

std::vector<TurnStep> CRVGameMode::PlayWord(const std::vector<TileAt>& tiles) {
  if (!CanPlay(tiles)) return {};
  std::vector<TurnStep> steps = {ClearWord(currentLeveldata, tiles)};
  // Goes before the balloons: a column emptied by the word brings its pet home, while one emptied
  // by balloons afterwards loses it.
  Capture(steps);
  if (PetsCaptured() >= currentLeveldata.PetsRequired()) {
    for (ColData& column : currentLeveldata.colData) column.ClearPet();
    steps.push_back({TurnStep::Won});
    return steps;
  }
  LetBalloonsFly(steps);
  // With the flag set, the turn stops short here, without refills, and BringBackPets does the rest
  // of it.
  if (!petsEscapedList.empty() && HACK_InstantFailEscape)
    steps.push_back({.kind = TurnStep::Lost, .reason = LoseCondition::PetEscaped});
  else
    FinishTurn(steps);
  return steps;
}

// The last one to escape is the first to come back.
std::vector<TurnStep> CRVGameMode::BringBackPets() {
  for (CritterType pet : petsEscapedList) petsSpawnList.insert(petsSpawnList.begin(), pet);
  petsEscapedList.clear();
  std::vector<TurnStep> steps;
  // Does what PlayWord left out, now with the returned pets waiting to be placed.
  FinishTurn(steps);
  return steps;
}

// A tile with a web over its crate loses the web only.
TurnStep CRVGameMode::ClearWord(CRVLevelData& level, const std::vector<TileAt>& tiles) {
  TurnStep step{.kind = TurnStep::Cleared, .tiles = tiles};
  auto& columns = level.colData;
  std::vector<TileAt> neighbours;
  for (auto [column, row] : tiles)
    for (TileAt next : {TileAt{column - 1, row}, {column + 1, row}, {column, row + 1}, {column, row - 1}}) {
      bool exists = next.column >= 0 && next.column < std::ssize(columns) && next.row >= 0 &&
                    next.row < columns[static_cast<size_t>(next.column)].Height();
      // Listed once even beside several letters; otherwise a crate under a web would lose the web
      // and then be removed in the same turn.
      if (exists && !std::ranges::count(neighbours, next)) neighbours.push_back(next);
    }
  for (TileAt next : neighbours) {
    ColData& column = columns[static_cast<size_t>(next.column)];
    if (column.IsTileSpiderweb(next.row)) {
      column.SetTileSpiderweb(next.row, false);
      step.freed.push_back(next);
    } else if (column.IsTileCrate(next.row)) {
      step.tiles.push_back(next);
    }
  }
  // The highest rows go first, so that the rows still to be removed keep their numbers. Sorting a
  // copy leaves step.tiles in the word's order, with the crates after it.
  std::vector<TileAt> fromTop = step.tiles;
  std::ranges::sort(fromTop, std::greater(), &TileAt::row);
  for (TileAt gone : fromTop) columns[static_cast<size_t>(gone.column)].RemoveTile(gone.row);
  return step;
}

void CRVGameMode::Capture(std::vector<TurnStep>& steps) {
  for (int i = 0; i < ColumnCount(); i++) {
    ColData& column = Column(i);
    if (!column.initialPet || column.Height() > 0) continue;
    steps.push_back({.kind = TurnStep::Captured, .column = i, .pet = column.petType});
    petsCapturedList.push_back(column.petType);
    column.ClearPet();
  }
}

std::vector<TileAt> CRVGameMode::LooseBalloons(const CRVLevelData& level) {
  std::vector<TileAt> loose;
  for (int i = 0; i < std::ssize(level.colData); i++) {
    const ColData& column = level.colData[static_cast<size_t>(i)];
    // Goes down from the top until something holds: with balloons in rows 1 and 3 of rows 0 to 3,
    // only row 3 is loose. A web keeps its balloon down, and those below it.
    for (int row = column.Height() - 1; row >= 0 && column.IsTileBalloon(row) && !column.IsTileSpiderweb(row); row--)
      loose.push_back({i, row});
  }
  return loose;
}

void CRVGameMode::LetBalloonsFly(std::vector<TurnStep>& steps) {
  // The list is made before anything is removed. It names each column's balloons from the top
  // down, so the rows stay right; a pet leaves with the first of them.
  for (TileAt balloon : LooseBalloons(currentLeveldata)) {
    ColData& column = Column(balloon.column);
    TurnStep step{.kind = TurnStep::CarriedOff, .column = balloon.column, .tiles = {balloon}};
    if (column.initialPet) {
      step.pet = column.petType;
      petsEscapedList.push_back(column.petType);
      column.ClearPet();
    }
    column.RemoveTile(balloon.row);
    steps.push_back(std::move(step));
  }
}

void CRVGameMode::FinishTurn(std::vector<TurnStep>& steps) {
  // Refilling comes first, as pets are placed on columns with letters and words are looked for on
  // the final board.
  CheckColumns(steps);
  CheckAddPets(steps);
  const bool hasPets = std::ranges::count(currentLeveldata.colData, true, &ColData::initialPet) > 0;
  if (!hasPets && petsSpawnList.empty())
    steps.push_back({.kind = TurnStep::Lost, .reason = LoseCondition::PetEscaped});
  else if (!HasWords())
    steps.push_back({.kind = TurnStep::Lost, .reason = LoseCondition::NoMoreWords});
}

// What lay in the way at the level's start is there again. The very first refill ends a lesson, so its letters are
// known.
void CRVGameMode::CheckColumns(std::vector<TurnStep>& steps) {
  int lettersNeeded = 0;
  for (const ColData& column : currentLeveldata.colData)
    if (column.letterData.empty()) lettersNeeded += column.maxHeight;
  if (lettersNeeded == 0) return;
  std::string letters;
  // The level is tested first, so doneItBefore is not touched in later levels. With one column of
  // 3 to fill, "og" is followed by one drawn letter.
  if (currentLeveldata.level <= 1 && !std::exchange(doneItBefore, true)) letters = "og";
  letters += AddExtraLetters(lettersNeeded - static_cast<int>(letters.size()));

  size_t next = 0;
  for (int i = 0; i < ColumnCount(); i++) {
    ColData& column = Column(i);
    if (!column.letterData.empty()) continue;
    // Found by Id and not by place, since AddColumn can change places. A column with no match gets
    // plain letters.
    auto start = std::ranges::find(backupLevelData.colData, column.Id, &ColData::Id);
    for (int row = 0; row < column.maxHeight && next < letters.size(); row++) {
      column.AddTile(letters[next++]);
      if (start == backupLevelData.colData.end()) continue;
      column.SetTileCrate(row, start->IsTileCrate(row));
      column.SetTileBalloon(row, start->IsTileBalloon(row));
      column.SetTileSpiderweb(row, start->IsTileSpiderweb(row));
    }
    steps.push_back({.kind = TurnStep::Refilled, .column = i});
  }
}

void CRVGameMode::CheckAddPets(std::vector<TurnStep>& steps) {
  auto present = std::ranges::count(currentLeveldata.colData, true, &ColData::initialPet);
  while (present < currentLeveldata.totalInitialPets && !petsSpawnList.empty()) {
    const int place = ChooseColumnForPet();
    if (place < 0) return;  // it waits
    PlacePet(Column(place));
    steps.push_back({.kind = TurnStep::Arrived, .column = place, .pet = Column(place).petType});
    present++;
  }
}

// The tallest without a pet; in the first level the third one, which a lesson empties.
int CRVGameMode::ChooseColumnForPet() const {
  if (currentLeveldata.level < 2 && ColumnCount() > 2 && !Column(2).initialPet) return 2;
  int best = -1;
  for (int i = 0; i < ColumnCount(); i++) {
    if (Column(i).initialPet || Column(i).letterData.empty()) continue;
    const int more = best < 0 ? 1 : Column(i).Height() - Column(best).Height();
    // The first column that qualifies is taken as it is. Range gives 0 or 1 here, so a tie changes
    // the choice half the time: for three equal columns the chances are 1/4, 1/4 and 1/2.
    if (more > 0 || (more == 0 && Random::Shared().Range(0, 2) == 0)) best = i;
  }
  return best;
}

// New letters for a board with too few vowels begin with vowels, and no letter should come too often.
std::string CRVGameMode::AddExtraLetters(int lettersNeeded) {
  std::string board;
  std::ptrdiff_t tiles = 0;
  for (const ColData& column : currentLeveldata.colData) {
    board += column.letterData;
    tiles += column.Height() + column.initialPet;
  }
  const std::string placed = FreeLetters(true);
  std::string added;
  for (int i = 0; i < lettersNeeded; i++) {
    const std::string all = board + added;
    // Aims at a quarter of vowels, pets counting as tiles: with 20 tiles and 4 vowels, 16 < 20
    // asks for one, then 20 < 21 for another, and 24 < 22 ends it.
    const bool tooFewVowels = std::ranges::count_if(all, IsVowel) * 4 < tiles + std::ssize(added);
    char vowel = tooFewVowels ? LetterGetter::GetVowel(useEasyLetters) : 0;
    const bool fits = vowel && std::ranges::count(all, vowel) < LetterGetter::mostAlike;
    added += fits ? vowel : LetterGetter::GetRareLetter(all, placed, useEasyLetters);
  }
  // Vowels were drawn first, so without mixing they would sit together at the start of the refill.
  Random::Shared().Shuffle(added);
  return added;
}

std::string CRVGameMode::GetSolvableRandomLetters(int count, std::string_view others) const {
  constexpr int attempts = 101;
  std::string letters;
  for (int attempt = 0; attempt < attempts; attempt++) {
    letters.clear();
    for (int i = 0; i < count; i++) letters += LetterGetter::GetRandomLetter(others, useEasyLetters);
    // Stops at the first draw that forms a word with the others. After 101 failures the last draw
    // is returned as it is, so callers can't count on a word.
    if (CRVWordList::TryFormWord(letters + std::string(others))) break;
  }
  return letters;
}

// Letters in crates are left out even when webbed ones are wanted, so a crate under a web doesn't
// count either way.
std::string CRVGameMode::FreeLetters(bool includeSpiderWebTiles) const {
  std::string letters;
  for (const ColData& column : currentLeveldata.colData)
    for (int row = 0; row < column.Height(); row++)
      if (!column.IsTileCrate(row) && (includeSpiderWebTiles || !column.IsTileSpiderweb(row)))
        letters += column.letterData[static_cast<size_t>(row)];
  return letters;
}

bool CRVGameMode::HasWords() const { return CRVWordList::TryFormWord(FreeLetters()).has_value(); }

std::vector<TileAt> CRVGameMode::FreeTiles(const CRVLevelData& level) {
  std::vector<TileAt> free;
  for (int i = 0; i < std::ssize(level.colData); i++) {
    const ColData& column = level.colData[static_cast<size_t>(i)];
    for (int row = 0; row < column.Height(); row++)
      if (column.IsSelectable(row)) free.push_back({i, row});
  }
  return free;
}

std::vector<TileAt> CRVGameMode::Shuffle() {
  std::vector<TileAt> free = FreeTiles();
  // New letters are drawn, not the old ones mixed, and a word is looked for among these tiles
  // alone.
  const std::string letters = GetSolvableRandomLetters(static_cast<int>(free.size()), {});
  for (size_t i = 0; i < free.size(); i++) Column(free[i].column).ModifyTileLetter(free[i].row, letters[i]);
  return free;
}

bool CRVGameMode::HasRoomForColumn() const {
  return ColumnCount() < MAX_COLUMNS ||
         std::ranges::any_of(currentLeveldata.colData, [](const ColData& c) { return c.letterData.empty(); });
}

// The limit isn't checked here, so HasRoomForColumn has to be asked first. An emptied column is
// replaced where it stood; without one, the new column goes to the end.
int CRVGameMode::AddColumn() {
  auto& columns = currentLeveldata.colData;
  std::vector<int> emptied;
  for (int i = 0; i < ColumnCount(); i++)
    if (Column(i).letterData.empty()) emptied.push_back(i);
  int place = ColumnCount();
  if (!emptied.empty()) {
    place = emptied[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(emptied.size())))];
    columns.erase(columns.begin() + place);
  }
  int height = 0;
  for (const ColData& column : columns) height = std::max(height, column.maxHeight);
  const std::string letters = GetSolvableRandomLetters(height, FreeLetters());
  currentLeveldata.AddColumn(*ColData::Parse(place, Json::Object({{"mch", height}, {"ldt", letters}})));
  return place;
}

// The selected tiles have to be on the board, as Word doesn't check them.
std::optional<std::string> CRVGameMode::FindHint(const std::vector<TileAt>& selected) const {
  return CRVWordList::TryWordHint(Word(selected), FreeLetters());
}
}  // namespace Critterly
