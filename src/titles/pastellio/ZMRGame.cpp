/*
 * Runs the rules of a level on words and rows alone. CheckAnswer settles a turn: it records the
 * word, lets the level take tiles away and then opens letters in rows that still hide some. Hint
 * passes through it too once its letter completes a row, so both ways of finding a word share the
 * same bookkeeping. Save and Restore carry the tiles and the shown letters, and foundWords is
 * filled again from the rows that hide nothing.
 */
#include "titles/pastellio/ZMRGame.h"

#include "engine/values/Random.h"
#include "titles/pastellio/ZMRGameEcon.h"
#include "titles/pastellio/ZMRLevelProgress.h"

ZMRGame::ZMRGame(ZMRLevel played, std::function<bool(const std::string&)> isWord)
    : level(std::move(played)), isWord(std::move(isWord)) {
  // Rows keep the sorted order, by which Hint reaches the shortest word first. CAT begins as
  // "000".
  for (const std::string& word : level.SortedWords()) rows.push_back({word, std::string(word.size(), '0')});
}

std::vector<size_t> ZMRGame::Available() const {
  std::vector<size_t> available;
  for (size_t i = 0; i < rows.size(); i++)
    if (!std::ranges::count(foundWords, rows[i].answer)) available.push_back(i);
  return available;
}

ZMRGame::Turn ZMRGame::CheckAnswer(const std::string& word, const ZMRLevel::Path& swiped) {
  if (std::ranges::count(foundWords, word)) return {Verdict::Exists};
  auto row = std::ranges::find(rows, word, &Row::answer);
  // The lists of words may lack one that a level asks for.
  if (row == rows.end() && !isWord(word)) return {Verdict::Wrong};
  // This has to come before Available is asked below, or the last word would still count as open
  // and solved would stay false.
  foundWords.push_back(word);

  Turn turn;
  if (row != rows.end()) {
    turn.verdict = Verdict::Answer;
    turn.tilesGone = level.Consume(word, swiped);
    row->shown.assign(word.size(), '1');
    turn.solved = Available().empty();
  } else {
    turn.verdict = Verdict::Extra;
    turn.explains = Givable().size() > 1;
  }
  // A word of six letters draws twice. Givable is asked anew each time, as the first gift may have
  // left its row with a single hidden letter.
  for (int i = 0; i < LettersReward::GetRewardByWordLength(word.size()); i++) {
    std::vector<size_t> open = Givable();
    if (open.empty()) break;
    size_t chosen = open[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(open.size())))];
    std::string& shown = rows[chosen].shown;
    // Picks among the hidden cells only. With "01000" and nth 2 the search goes from cell 0 to 2
    // and then to 3.
    int nth = Random::Shared().Range(0, rows[chosen].Hidden());
    size_t cell = shown.find('0');
    while (nth-- > 0) cell = shown.find('0', cell + 1);
    shown[cell] = '1';
    turn.gifts.push_back({chosen, cell});
  }
  return turn;
}

std::vector<size_t> ZMRGame::Givable() const {
  std::vector<size_t> open;
  for (size_t i = 0; i < rows.size(); i++)
    if (rows[i].Hidden() > 1) open.push_back(i);
  return open;
}

std::optional<ZMRGame::Turn> ZMRGame::Hint() {
  auto row = std::ranges::find_if(rows, [](const Row& row) { return row.Hidden() > 0; });
  if (row == rows.end()) return std::nullopt;
  size_t cell = row->shown.find('0');
  row->shown[cell] = '1';
  Turn turn;
  // The row is complete but not yet in foundWords, so this gives the verdict Answer with gifts of
  // its own. It overwrites turn, hence the hinted cell is put in front afterwards.
  if (row->Hidden() == 0) turn = CheckAnswer(row->answer);
  turn.gifts.insert(turn.gifts.begin(), {static_cast<size_t>(row - rows.begin()), cell});
  return turn;
}

void ZMRGame::Save(ZMRLevelProgress& progress) const {
  progress.gridTiles.clear();
  progress.wordRegionLetters.clear();
  for (int y = 0; y < level.height; y++) {
    for (int x = 0; x < level.width; x++) {
      const Tile& tile = level.GetTile(x, y);
      if (!tile.isValid) continue;
      const char* status = tile.IsRemoved() ? "REMOVED" : "DEFAULT";
      progress.gridTiles.push_back(Json::Object({{"status", status}, {"tile", tile.Serialize()}}).Write());
    }
  }
  for (const Row& row : rows) progress.wordRegionLetters.push_back(row.shown);
}

bool ZMRGame::Restore(const ZMRLevelProgress& progress) {
  std::vector<Tile*> tiles = level.Tiles();
  if (progress.gridTiles.size() != tiles.size() || progress.wordRegionLetters.size() != rows.size()) return false;
  // Saved values go into copies until the last check has passed.
  std::vector<Tile> saved;
  for (size_t i = 0; i < tiles.size(); i++) {
    Json entry;
    if (!Json::Parse(progress.gridTiles[i], entry)) return false;
    saved.push_back(*tiles[i]);
    saved.back().Deserialize(entry["tile"]);
    if (!(saved.back() == *tiles[i]) || !saved.back().isValid) return false;
  }
  for (size_t i = 0; i < rows.size(); i++) {
    const std::string& shown = progress.wordRegionLetters[i];
    if (shown.size() != rows[i].answer.size() || shown.find_first_not_of("01") != std::string::npos) return false;
  }
  // Assigning into the tiles keeps their addresses, to which the paths of the words point.
  for (size_t i = 0; i < tiles.size(); i++) *tiles[i] = saved[i];
  for (size_t i = 0; i < rows.size(); i++) {
    rows[i].shown = progress.wordRegionLetters[i];
    if (rows[i].Hidden() == 0) foundWords.push_back(rows[i].answer);
  }
  return true;
}
