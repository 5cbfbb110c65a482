/*
 * Fits a set of rows into the safe area and keeps them fitted. The order is the same on building
 * and on resizing: the layout yields a cell size, each row takes it and works out its width, its
 * cells are placed, and at last the rows are positioned from all the widths together. ScaleToFit
 * goes through this again when the area has changed.
 */
#include "play/board/WordRegionBase.h"

#include "core/app/App.h"
#include "core/resources/PrefabLoader.h"
#include "core/titles/GameBehavior.h"
#include "engine/objects/SceneObject.h"

// Without a safe area the rectangle is empty.
Rect WordRegionBase::GetSafeAreaRect() const {
  return safeAreaWithinParent ? safeAreaWithinParent->transform.Rectangle() : Rect();
}

LineWord* WordRegionBase::FindLine(std::string_view answer) const {
  // The match is exact, capitals included; of two equal answers the first is found.
  auto line = std::ranges::find(lines, answer, &LineWord::answer);
  return line == lines.end() ? nullptr : line->get();
}

bool WordRegionBase::HasRowAbove(const LineWord& row) const {
  float height = row.transform().LocalPosition().y;
  // The margin of 1 keeps rows at nearly the same height from counting as above: for a row at 100,
  // one at 100.5 does not count and one at 101.5 does.
  return std::ranges::any_of(lines, [&](auto& line) { return line->transform().LocalPosition().y > height + 1; });
}

std::vector<int> WordRegionBase::GetAvailableLineIndices() {
  std::vector<int> free, reserved;
  // The listeners fill this list. Doubles and indices beyond the board do no harm, since it is
  // only searched: of 4 rows, {1, 1, 9} leaves 0, 2 and 3.
  onReservedLinesAsked.Run(reserved);
  for (int i = 0; i < static_cast<int>(lines.size()); i++)
    if (std::ranges::find(reserved, i) == reserved.end()) free.push_back(i);
  return free;
}

// The middle of the safe area, as high as the rows need it.
Vec2 WordRegionBase::Room() const {
  Rect area = GetSafeAreaRect();
  return layout.Room({area.width, area.height}, LineWord::Gap());
}

void WordRegionBase::RecalculateCellSize() { layout.Fit(Room(), LineWord::Gap()); }

void WordRegionBase::SetLinesPosition() {
  Vec2 room = Room();
  std::vector<float> widths;
  for (auto& line : lines) widths.push_back(line->lineWidth);
  auto places = layout.Places(room, LineWord::Gap(), widths);
  // Places are measured from a corner of the room, rows from its middle: in a room of 600 by 400
  // the place (300, 200) becomes (0, 0).
  for (size_t i = 0; i < lines.size(); i++) lines[i]->transform().SetLocalPosition(Vec3(places[i] - room / 2));
}

void WordRegionBase::ScaleToFit() {
  Rect area = GetSafeAreaRect();
  // An empty board does not record the area, so the fit is still made once rows are there.
  if (lines.empty() || fittedArea == Vec2{area.width, area.height}) return;
  fittedArea = {area.width, area.height};

  RecalculateCellSize();
  for (auto& line : lines) {
    line->cellSize = layout.cellSize;
    // The width comes before ReBuild, because the cells of a down word are placed from its far
    // end.
    line->SetLineWidth();
    line->ReBuild();
  }
  SetLinesPosition();
}

void WordRegionBase::ShowWords(std::vector<std::string> words, const std::function<void(LineWord&)>& fill,
                               const SceneObject* cellType) {
  for (auto& line : lines) line->object->Destroy();
  lines.clear();
  // Length decides first, then the alphabet: TEA, STEAM, EAT, SEAT become EAT, TEA, SEAT, STEAM.
  std::ranges::sort(words, {}, [](const std::string& word) { return std::pair(word.size(), word); });
  std::vector<int> lengths;
  for (auto& word : words) lengths.push_back(static_cast<int>(word.size()));
  layout = BoardLayout(lengths);
  RecalculateCellSize();

  auto* rowType = PrefabLoader::LoadPrefab<LineWord>("LineWord");
  if (!cellType) cellType = PrefabLoader::LoadPrefab<Cell>("AlphabetCell")->object;
  for (const std::string& word : words) {
    auto* row = rowType->object->Instantiate(object)->Get<LineWord>();
    row->answer = word;
    row->cellSize = layout.cellSize;
    row->SetLineWidth();
    row->Build(*cellType, false);
    // Called after Build, so that `fill` finds the cells; the row is not yet among `lines` at that
    // moment.
    fill(*row);
    lines.push_back(row);
  }
  SetLinesPosition();
}

void WordRegionBase::Describe(Members<WordRegionBase>& m) {
  m.field("safeAreaWithinParent", &WordRegionBase::safeAreaWithinParent);
}

REGISTER(WordRegionBase, Component);
