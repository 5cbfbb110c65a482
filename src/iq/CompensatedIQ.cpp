/*
 * Turns a level into a score. Levels covered by the table are interpolated between its rows; those
 * below it, above it or past the predefined levels follow a straight line from the economy
 * settings.
 */
#include "iq/CompensatedIQ.h"

#include <algorithm>
#include <iterator>

#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "levels/QLDataParser.h"

namespace {
// Between these rows the score grows evenly.
constexpr struct {
  int level;
  float score;
} table[] = {{2, 100.041435f},   {3, 100.08287f},   {4, 100.129875f},   {5, 100.18272f},    {10, 100.42412f},
             {20, 100.871765f},  {50, 102.26682f},  {100, 104.814095f}, {200, 110.21283f},  {250, 113.04068f},
             {500, 127.052925f}, {750, 139.20401f}, {1000, 151.1244f},  {1250, 162.4406f},  {1500, 173.73352f},
             {1750, 184.7597f},  {2000, 195.6322f}, {2250, 206.19766f}, {2500, 216.69566f}, {2501, 216.74194f}};

float PastLevels(int level) {
  const GameEcon& econ = App::GetGameEcon();
  return econ.wiqLevelClearIQCompensationB + ((econ.wiqBaseIQ + econ.wiqMaxNewWordIQCompensation) +
                                              econ.wiqLevelClearIQCompensationA * static_cast<float>(level - 1));
}
}  // namespace

float CompensatedIQ(int level) {
  // Levels below the first row leave here, so a row found later without an exact match has another
  // one before it.
  if (level < table[0].level || level > QLDataParser::MaxPredefinedLevels()) return PastLevels(level);
  auto next = std::ranges::find_if(table, [=](auto& row) { return row.level >= level; });
  if (next == std::end(table)) return PastLevels(level);
  if (next->level == level) return next->score;
  const auto& before = table[next - table - 1];
  // Level 15 lies between rows 10 and 20, so the part is 0.5 and the score about 100.648, halfway
  // between 100.42412 and 100.871765.
  float part = static_cast<float>(level - before.level) / static_cast<float>(next->level - before.level);
  return before.score + (next->score - before.score) * part;
}
