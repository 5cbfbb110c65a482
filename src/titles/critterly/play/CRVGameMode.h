#pragma once

#include "titles/critterly/levels/CRVLevelData.h"

namespace Critterly {
enum class LoseCondition { None, PetEscaped, NoMoreWords, VoluntaryFail };

struct TileAt {
  int column, row;
  bool operator==(const TileAt&) const = default;
};

// One thing that happens in a turn, in the order in which the board shows it.
struct TurnStep {
  enum Kind {
    Cleared,     // `tiles` are gone, and `freed` have lost their webs
    Captured,    // `pet` has reached the ground below `column`
    CarriedOff,  // the balloon at `tiles` flies, with `pet` if there is one
    Refilled,    // `column` has new letters
    Arrived,     // `pet` has come to `column`
    Won,
    Lost,  // for `reason`
  };
  Kind kind;
  int column = 0;
  CritterType pet = CritterType::None;
  std::vector<TileAt> tiles, freed;
  LoseCondition reason = LoseCondition::None;
};

// A level that is being played, by its rules alone: no screen, no storage. A turn is resolved at once, and tells what
// happened.
class CRVGameMode {
 public:
  static constexpr int MAX_COLUMNS = 7, MIN_LETTERS = 3, MAX_LETTERS = 9;
  // An escaped pet ends the level at once. Developers may switch it off, and then it is only gone.
  static inline bool HACK_InstantFailEscape = true;

  virtual ~CRVGameMode() = default;
  void Begin(CRVLevelData level, bool useEasyLetters);  // with its letters; draws the pets
  void BeginAgain();                                    // other letters, other pets

  std::string Word(const std::vector<TileAt>& tiles) const;  // upper case
  // Whether the tiles are free and spell a word.
  bool CanPlay(const std::vector<TileAt>& tiles) const;
  // Nothing happens for what can't be played. After an escape the turn waits for BringBackPets.
  std::vector<TurnStep> PlayWord(const std::vector<TileAt>& tiles);
  std::vector<TurnStep> BringBackPets();  // into the first places of those who come next

  // Helpers. A new column takes the place of an empty one, or stands at the right.
  std::vector<TileAt> FreeTiles() const { return FreeTiles(currentLeveldata); }
  static std::vector<TileAt> FreeTiles(const CRVLevelData& level);
  std::vector<TileAt> Shuffle();  // the tiles that have new letters
  bool HasRoomForColumn() const;
  int AddColumn();  // its place; with it the empty one that stood there has gone
  std::optional<std::string> FindHint(const std::vector<TileAt>& selected) const;

  bool HasWords() const;
  std::string FreeLetters(bool includeSpiderWebTiles = false) const;
  int PetsCaptured() const { return static_cast<int>(petsCapturedList.size()); }
  bool IsTileRefillActive() const { return !petsSpawnList.empty(); }  // more pets are on their way

  // What a word clears beside its own tiles: the neighbours' webs and crates.
  static TurnStep ClearWord(CRVLevelData& level, const std::vector<TileAt>& tiles);
  // Those with nothing but balloons or a pet above them, from the left and each column from its top.
  static std::vector<TileAt> LooseBalloons(const CRVLevelData& level);

  CRVLevelData currentLeveldata, backupLevelData;  // as it stands, and as it was at the start
  std::vector<CritterType> petsCapturedList, petsEscapedList, petsSpawnList, backUpPetSpawnList;

 protected:
  bool useEasyLetters = false;
  bool doneItBefore = false;  // the first refill of the first level has come

 private:
  ColData& Column(int index) { return currentLeveldata.colData[static_cast<size_t>(index)]; }
  const ColData& Column(int index) const { return currentLeveldata.colData[static_cast<size_t>(index)]; }
  int ColumnCount() const { return static_cast<int>(currentLeveldata.colData.size()); }

  void FillSpawnList();
  void PlacePet(ColData& column);
  int ChooseColumnForPet() const;

  void Capture(std::vector<TurnStep>& steps);
  void LetBalloonsFly(std::vector<TurnStep>& steps);
  void FinishTurn(std::vector<TurnStep>& steps);
  void CheckColumns(std::vector<TurnStep>& steps);
  void CheckAddPets(std::vector<TurnStep>& steps);

  std::string AddExtraLetters(int lettersNeeded);
  std::string GetSolvableRandomLetters(int count, std::string_view others) const;
};
}  // namespace Critterly
