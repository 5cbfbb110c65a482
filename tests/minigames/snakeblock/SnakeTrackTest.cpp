/*
 * Generates tracks and inspects them row by row: crates must leave a way, a row of words needs
 * open ground before it, and sets of words must take turns. A row's words field is the index of
 * its set, or negative when it carries none. The order of the sets outlives Clear, so it continues
 * from one track to the next.
 */
#include "minigames/snakeblock/SnakeTrack.h"

#include <gtest/gtest.h>

#include <set>

namespace {
using Cell = SnakeGridSpaceType;

// The odd word comes first in each set and carries the set's number, which lets a test recognise
// it.
Json Words(int count) {
  Json sets = Json::Array();
  for (int i = 0; i < count; i++) sets.Add(Json::Array({"ODD" + std::to_string(i), "A", "B", "C", "D"}));
  return sets;
}

TEST(SnakeTrackTest, CratesLeaveAGapAndRoomBelowTheSigns) {
  SnakeTrack track(Words(9));
  track.GenerateLevelData(500, false);
  const auto& rows = track.LevelData();
  int signs = 0;
  // Starts at row 3 and stops before the finish line; the checks also look at row r - 1.
  for (size_t r = 3; r + 1 < rows.size(); r++) {
    auto count = [&](size_t row, Cell cell) { return std::ranges::count(rows[row].cells, cell); };
    EXPECT_LT(count(r, Cell::obstacle), 4);
    // Where crates stand on crates none begins: a gap leads on.
    if (count(r, Cell::obstacle) && count(r - 1, Cell::obstacle))
      for (size_t c = 0; c < 4; c++)
        EXPECT_FALSE(rows[r].cells[c] == Cell::obstacle && rows[r - 1].cells[c] == Cell::blank);
    if (rows[r].words < 0) continue;
    signs++;
    EXPECT_EQ(count(r, Cell::wordBlockadeValid), 1);
    EXPECT_EQ(count(r, Cell::wordBlockadeInvalid), 3);
    EXPECT_EQ(count(r - 1, Cell::blank), 4);
    // From the row before the signs there must be a way out, starting in column 0.
    EXPECT_NE(track.WayOut(static_cast<int>(r) - 1, 0), -1);
  }
  EXPECT_EQ(signs, 500);
  EXPECT_EQ(std::ranges::count(rows.back().cells, Cell::finishLine), 4);
}

TEST(SnakeTrackTest, EachSetComesOnceBeforeAnyComesAgainAlsoOnTheNextTrack) {
  SnakeTrack track(Words(12));
  std::vector<int> shown;
  for (int run = 0; run < 4; run++) {
    track.Clear();
    track.GenerateLevelData(6, run == 0);
    for (const SnakeTrack::Row& row : track.LevelData())
      if (row.words >= 0) shown.push_back(row.words);
  }
  // Four runs of 6 signs make 24, so the 12 sets go round twice, and the first round spans two
  // tracks.
  EXPECT_EQ(std::set(shown.begin(), shown.begin() + 12).size(), 12);
  EXPECT_EQ(std::set(shown.begin() + 12, shown.end()).size(), 12);
}

TEST(SnakeTrackTest, TheOddWordIsTheOneThatLetsTheSnakeThrough) {
  SnakeTrack track(Words(1));
  track.GenerateLevelData(20, true);
  for (int r = 0; r < std::ssize(track.LevelData()); r++) {
    const SnakeTrack::Row& row = track.LevelData()[static_cast<size_t>(r)];
    if (row.words < 0) continue;
    for (int c = 0; c < 4; c++) {
      Cell cell = row.cells[static_cast<size_t>(c)];
      bool odd = track.GetWordForRowColumnIndex(r, c) == "ODD0";
      EXPECT_EQ(odd, cell == Cell::wordBlockadeValid || cell == Cell::wordBlockadeValidFTUX);
    }
  }
}
}  // namespace
