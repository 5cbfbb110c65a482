/*
 * Lays the answer rows out as a crossword. Places come from the level's own text, or from a newly
 * generated grid when that text is unusable, and a row unknown to the grid goes down the right
 * side. Rows that meet then share one cell, the remaining squares get empty cells, and everything
 * is scaled to the safe area. The list of places runs parallel to the rows, so the same index must
 * mean the same word in both.
 */
#include "titles/pipkettle/WordRegionCrossword.h"

#include <set>

#include "engine/values/Strings.h"
#include "levels/LevelBuilder.h"

namespace {
// Limits the step from one cell to the next, gap included, so a small grid doesn't swell to fill
// the screen.
constexpr float largestCell = 130;
constexpr int mostCells = 24;  // along an edge; a damaged level could ask for any number

// The cells of an answer, from its first letter on.
template <class Place, class Use>
void Along(const Place& place, size_t length, Use use) {
  // A word of 3 going down from (2,1) visits (2,1), (2,2) and (2,3); going across it visits (2,1),
  // (3,1) and (4,1).
  for (int i = 0; i < static_cast<int>(length); i++)
    use(place.x + (place.isDown ? 0 : i), place.y + (place.isDown ? i : 0));
}
}  // namespace

// There is room for one. Words of middling length are drawn twice as often as the shortest and the longest.
BoardWords WordRegionCrossword::Require(std::vector<std::string> chosenBefore, int needed) const {
  // Works on a copy, so the repeated words below don't pile up in the level itself.
  GameLevel level = *gameLevel;
  const auto offered = Strings::Split(level.availExtraReq, "|", false);
  for (const std::string& word : offered) {
    auto isShorter = [&](const std::string& other) { return other.size() < word.size(); };
    auto isLonger = [&](const std::string& other) { return other.size() > word.size(); };
    // A word is repeated if the list holds both a shorter and a longer one: "tea|cups|kettle"
    // becomes "tea|cups|kettle|cups". With just one or two different lengths nothing is added.
    if (std::ranges::any_of(offered, isShorter) && std::ranges::any_of(offered, isLonger))
      level.availExtraReq += "|" + word;
  }
  return {level, std::move(chosenBefore), std::min(needed, 1)};
}

// The order matters: finding the places also settles the width and height, sharing cells needs the
// places, filling needs the final size, and fitting needs the rows and gaps in their finished
// state.
void WordRegionCrossword::SetLinesPosition() {
  board->SetActive(true);  // a daily challenge has a board of its own instead
  places = FindPlaces();
  ShareCrossings();
  FillGaps();
  Fit();
}

// By answer, as the level tells them; none when one of them can't be read or they don't go together.
std::map<std::string, WordRegionCrossword::Place> WordRegionCrossword::ReadPlaces() {
  const auto answers = Strings::Split(gameLevel->answers, "|", false),
             texts = Strings::Split(gameLevel->coords, "|", false);
  std::map<std::string, Place> known;
  // The grid size is told as rows before columns, so "5|7" is 5 high and 7 wide. Both members are
  // written here even when the level is then turned down.
  if (texts.size() != answers.size() || std::sscanf(gameLevel->gridSize.c_str(), "%d|%d", &height, &width) != 2 ||
      width > mostCells || height > mostCells)
    return {};
  for (size_t i = 0; i < texts.size(); i++) {
    int x = 0, y = 0, down = 0;
    // The row comes before the column here too: "2,0,1" is a word going down from x 0, y 2. The
    // start is checked against all four edges, which is why GoTogether tests just the right and
    // lower ones.
    if (std::sscanf(texts[i].c_str(), "%d,%d,%d", &y, &x, &down) != 3 || x < 0 || y < 0 || x >= width || y >= height)
      return {};
    known[ScrubStar(answers[i])] = {x, y, down != 0};
  }
  return GoTogether(known) ? known : std::map<std::string, Place>();
}

// The first word to reach a square leaves its letter there, and try_emplace hands that letter back
// to later words for comparison. "tea" across from (0,0) agrees with "ear" down from (1,0), as
// both have an e there, but not with "cup".
bool WordRegionCrossword::GoTogether(const std::map<std::string, Place>& known) const {
  std::map<std::pair<int, int>, char> letters;
  bool together = true;
  for (auto& [answer, place] : known) {
    auto letter = answer.begin();
    Along(place, answer.size(), [&](int x, int y) {
      together &= x < width && y < height && letters.try_emplace({x, y}, *letter).first->second == *letter;
      letter++;
    });
  }
  return together;
}

// The rows have an order of their own, and may be one more: a starred word that the level requires.
std::vector<WordRegionCrossword::Place> WordRegionCrossword::FindPlaces() {
  std::map<std::string, Place> known = ReadPlaces();
  if (known.empty()) {
    // The level itself is passed in to be given a new grid, so the second reading goes by the same
    // rules as the first.
    LevelBuilder::GenerateNewGrid(*gameLevel, 100);
    known = ReadPlaces();
  }
  std::vector<Place> letters, found;
  // Letters of the known words are gathered before the rows are placed, so an extra row keeps
  // clear of words whose rows come later.
  for (auto& [answer, place] : known)
    Along(place, answer.size(), [&](int x, int y) { letters.push_back({x, y, false}); });
  for (auto& line : lines) {
    auto place = known.find(line->answer);
    found.push_back(place != known.end() ? place->second : BesideTheRest(letters, line->answer.size()));
  }
  return found;
}

// Down the right edge, with a blank column between where letters would touch.
WordRegionCrossword::Place WordRegionCrossword::BesideTheRest(const std::vector<Place>& letters, size_t length) {
  // The word would fill rows 0 to length - 1. Letters in those rows block their own column and
  // both neighbours; a letter right below the end blocks just its own column, where it would seem
  // to prolong the word.
  auto isFree = [&](int column) {
    return std::ranges::none_of(letters, [&](const Place& letter) {
      return std::abs(letter.x - column) <= 1 && letter.y <= static_cast<int>(length) &&
             (letter.x == column || letter.y < static_cast<int>(length));
    });
  };
  // With a width of 7 the search starts at column 6. If a letter stands there in the way, column 7
  // still touches it, so column 8 is taken and the width becomes 9. Past the last letter there is
  // free space, so the search ends.
  int column = width - 1;
  while (!isFree(column)) column++;
  width = column + 1;
  height = std::max(height, static_cast<int>(length));
  return {column, 0, true};
}

void WordRegionCrossword::ShareCrossings() {
  std::map<std::pair<int, int>, Cell*> taken;
  for (size_t row = 0; row < lines.size(); row++) {
    lines[row]->isDown = places[row].isDown;
    size_t letter = 0;
    Along(places[row], lines[row]->answer.size(), [&](int x, int y) {
      Ref<Cell>& cell = lines[row]->cells[letter++];
      // The first row at a square keeps its cell; a later row gets that same cell in place of its
      // own.
      auto [crossed, isFirst] = taken.try_emplace({x, y}, cell.get());
      if (isFirst) return;
      // A letter already shown must be passed on before its cell is destroyed, or the crossing
      // would lose it.
      if (cell->isShown && !crossed->second->isShown) crossed->second->SetAndShowText();
      cell->object->Destroy();
      cell = crossed->second;
    });
  }
  // Waits until the crossings are settled, since showing a shared cell can change a row that was
  // handled earlier.
  for (auto& line : lines) line->CheckShown();
}

void WordRegionCrossword::FillGaps() {
  std::set<std::pair<int, int>> letters;
  for (size_t row = 0; row < lines.size(); row++)
    Along(places[row], lines[row]->answer.size(), [&](int x, int y) { letters.emplace(x, y); });
  for (int y = 0; y < height; y++) {
    for (int x = 0; x < width; x++) {
      if (letters.contains({x, y})) continue;
      SceneObject* gap = emptyCell->Instantiate(board.get());
      gap->name = "cell " + std::to_string(x) + "," + std::to_string(y) + " (empty)";
      gap->SetActive(true);
      // The square is remembered because Fit gives the gap its size and position, now and after
      // each change of area.
      gaps.push_back({gap, {x, y, false}});
    }
  }
}

void WordRegionCrossword::ScaleToFit() {
  const Rect area = GetSafeAreaRect();
  // Without places there is nothing to fit yet, and an unchanged area spares rebuilding the rows.
  if (!places.empty() && fittedArea != Vec2{area.width, area.height}) Fit();
}

void WordRegionCrossword::Fit() {
  const Rect area = GetSafeAreaRect();
  fittedArea = {area.width, area.height};
  // An area of 700 by 900 for 7 columns and 5 rows allows steps of 100 and 180; the smaller wins,
  // as it is below the limit of 130. The grid is centred, so left is -350 and top is 250.
  const float step =
      std::min({area.width / static_cast<float>(width), area.height / static_cast<float>(height), largestCell});
  const float cell = step / (1 + LineWord::Gap()), left = -step * static_cast<float>(width) / 2,
              top = step * static_cast<float>(height) / 2;
  board->transform.SetSize(
      {step * static_cast<float>(width) + cell * 0.16f, step * static_cast<float>(height) + cell * 0.16f});
  for (size_t row = 0; row < lines.size(); row++) {
    LineWord& line = *lines[row];
    line.cellSize = cell;
    line.SetLineWidth();
    line.ReBuild();
    // A row is placed by its lower left corner while its place tells the upper left cell, so its
    // full height is taken off: its length when it goes down, one cell when it goes across. The
    // gaps below are placed by their centres instead.
    const float high = line.isDown ? line.lineWidth : cell;
    line.transform().SetLocalPosition({left + step * static_cast<float>(places[row].x) + (step - cell) / 2,
                                       top - step * static_cast<float>(places[row].y) - (step - cell) / 2 - high});
  }
  for (auto& [gap, place] : gaps) {
    gap->transform.SetSize({cell, cell});
    gap->transform.SetLocalPosition(
        {left + step * (static_cast<float>(place.x) + 0.5f), top - step * (static_cast<float>(place.y) + 0.5f)});
  }
}

void WordRegionCrossword::Describe(Members<WordRegionCrossword>& m) {
  m.field("emptyCell", &WordRegionCrossword::emptyCell).field("board", &WordRegionCrossword::board);
}
REGISTER(WordRegionCrossword, WordRegion);
