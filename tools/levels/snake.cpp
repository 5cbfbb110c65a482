#include <cstdio>

#include "engine/storage/Resources.h"
#include "engine/values/Random.h"
#include "minigames/snakeblock/SnakeTrack.h"

// Lays ten thousand sections of the letter snake's alley and climbs each from every column, row by row. Names those
// that let nobody through, and tells what players meet.
int main() {
  constexpr int sections = 10000;
  Random::SetSeed(1);
  SnakeTrack track(Resources::Json("minigames/snakeblock/word_data"));
  track.GenerateLevelData(sections, true);
  const auto& rows = track.LevelData();
  int closed = 0, crates = 0, apples = 0, eaten = 0, first = 0;
  for (int signs = 0; signs < std::ssize(rows); signs++) {
    for (SnakeGridSpaceType cell : rows[static_cast<size_t>(signs)].cells) {
      crates += cell == SnakeGridSpaceType::obstacle;
      apples += cell == SnakeGridSpaceType::foodSpace;
    }
    if (rows[static_cast<size_t>(signs)].words < 0) continue;
    for (int start = 0; start < SnakeTrack::columns; start++) {
      int column = start;
      for (int row = first; row <= signs && column >= 0; row++) {
        int out = track.WayOut(row, column);
        for (int c = std::min(column, out); out >= 0 && c <= std::max(column, out); c++)
          eaten += rows[static_cast<size_t>(row)].cells[static_cast<size_t>(c)] == SnakeGridSpaceType::foodSpace;
        column = out;
      }
      if (column >= 0) continue;
      std::printf("No way through rows %d to %d from column %d\n", first, signs, start);
      closed++;
    }
    first = signs + 1;
  }
  std::printf(
      "Letter snake: %d sections, %d without a way; each has %.1f rows, %.1f crates and %.2f apples, %.2f on the way\n",
      sections, closed, static_cast<double>(rows.size()) / sections, static_cast<double>(crates) / sections,
      static_cast<double>(apples) / sections, static_cast<double>(eaten) / sections / SnakeTrack::columns);
  return closed > 0;
}
