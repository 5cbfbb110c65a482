/*
 * Shows a long list with a few cells that change their entry as it scrolls. Resize makes the
 * content as high as all rows together; Arrange works out which rows are in view, takes back the
 * cells of entries that have left and has Bind give them to those that came in. Refill and Refresh
 * hand out every cell anew, while LateUpdate arranges only after something has moved.
 */
#include "engine/controls/RecyclingList.h"

void RecyclingList::Refill(int first) {
  ScrollView* view = View();
  if (!view || !cell || !view->Content()) return;
  Resize();
  float hidden = view->Content()->transform.Size().y - view->transform().Size().y;
  float top = before + float(std::clamp(first, 0, std::max(0, count - 1)) / std::max(1, columns)) * RowHeight();
  // Position 1 is the top and 0 the bottom. With 1000 hidden, 20 before, 2 columns and rows of
  // 100, entry 6 lies in row 3, so top is 320 and the position 0.68.
  view->SetPosition({0, hidden > 0 ? 1 - std::min(top / hidden, 1.f) : 1});
  Refresh();
}

void RecyclingList::Refresh() {
  if (!View() || !cell || !View()->Content()) return;
  Resize();
  View()->SetPosition(View()->Position());  // a shorter list may have to come down
  // The last one is taken first: each cell keeps its entry as far as possible.
  for (auto used = cells.rbegin(); used != cells.rend(); ++used) spare.push_back(used->second);
  cells.clear();
  Arrange();
}

SceneObject* RecyclingList::CellOf(int index) const {
  auto found = cells.find(index);
  return found == cells.end() ? nullptr : found->second.get();
}

// The content hangs from the top of the view and grows downwards.
void RecyclingList::Resize() {
  // Rounded up: 10 entries in 3 columns need 4 rows.
  int rows = (count + columns - 1) / std::max(1, columns);
  Transform& place = View()->Content()->transform;
  place.SetAnchors({place.AnchorMin().x, 1}, {place.AnchorMax().x, 1});
  place.SetPivot({place.Pivot().x, 1});
  place.SetSizeDelta({place.SizeDelta().x, before + after + std::max(0.f, float(rows) * RowHeight() - spacing.y)});
}

void RecyclingList::LateUpdate() {
  if (seenChanges == Transform::changes || cells.empty()) return;
  Arrange();
}

// Cells that have left the view serve the entries that have come into it.
void RecyclingList::Arrange() {
  Rect view = View()->transform().Rectangle(), inner = View()->ContentRectangle();
  float top = inner.y + inner.height - view.y - view.height - before, height = RowHeight();
  if (height <= 0) return;
  // Here top is how far the first row's upper edge lies above the view's. At 250, with rows of
  // 100, a view of 400 and 2 columns, rows 2 to 6 show: entries 4 to 13, as far as count allows.
  int firstRow = std::max(0, int(std::floor(top / height)));
  int lastRow = int(std::floor((top + view.height) / height));
  int from = firstRow * columns, to = std::min(count, (lastRow + 1) * columns);
  for (auto used = cells.begin(); used != cells.end();) {
    bool seen = used->first >= from && used->first < to;
    if (!seen && used->second) spare.push_back(used->second);
    // An entry in view whose object is gone is erased as well, so the loop below gives it another
    // cell.
    used = seen && used->second ? std::next(used) : cells.erase(used);
  }
  for (int index = from; index < to; index++)
    if (!cells.contains(index)) Bind(TakeCell(), index);
  for (auto& left : spare)
    if (left) left->SetActive(false);
  // Noted last, so that the moves made by Bind don't set off another round.
  seenChanges = Transform::changes;
}

SceneObject* RecyclingList::TakeCell() {
  while (!spare.empty()) {
    Ref<SceneObject> used = spare.back();
    spare.pop_back();
    if (used) return used.get();
  }
  return cell->Instantiate(View()->Content(), false);
}

void RecyclingList::Bind(SceneObject* used, int index) {
  Transform& place = used->transform;
  // Columns are centred around 0: three get -1, 0 and 1, two get -0.5 and 0.5.
  float column = float(index % columns) - float(columns - 1) / 2;
  place.SetAnchors({place.AnchorMin().x, 1}, {place.AnchorMax().x, 1});
  place.SetPivot({place.Pivot().x, 1});
  place.SetAnchoredPosition({column * (place.Size().x + spacing.x), -before - float(index / columns) * RowHeight()});
  // In the tree the cells stand as on the screen.
  auto next = cells.insert_or_assign(index, used).first;
  size_t rank = size_t(std::distance(cells.begin(), next));
  used->SetSiblingIndex(rank);
  used->SetActive(true);
  // Sent last, when the cell is in place, active and can be found by CellOf.
  used->Send("ScrollCellIndex", index);
}

void RecyclingList::Describe(Members<RecyclingList>& m) {
  m.field("cell", &RecyclingList::cell)
      .field("count", &RecyclingList::count)
      .field("columns", &RecyclingList::columns)
      .field("spacing", &RecyclingList::spacing)
      .field("before", &RecyclingList::before)
      .field("after", &RecyclingList::after)
      .handler("Refresh", &RecyclingList::Refresh);
}
REGISTER(RecyclingList, Component);
