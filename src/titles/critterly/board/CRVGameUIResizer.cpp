/*
 * Finds one tile size that suits both the width and the height of its rectangle, then spreads the
 * columns evenly about the centre. The columns and the row count last given are kept, so that a
 * change of size can lay them out again.
 */
#include "titles/critterly/board/CRVGameUIResizer.h"

namespace Critterly {
void CRVGameUIResizer::Recalculate(const std::vector<Ref<CRVGameColumn>>& present, int highest) {
  columns = present;
  tallest = highest;
  Place();
}

void CRVGameUIResizer::SizeChanged() {
  if (!columns.empty()) Place();
}

void CRVGameUIResizer::Place() {
  const Vec2 room = transform().Size();
  const float count = static_cast<float>(columns.size());
  // There is one gap less than there are columns, so a padding is added before dividing: 5 columns
  // in 780 get (780 + 10) / 5 - 10 = 148, just full size.
  const float widest = (room.x + tilePadding.x) / count - tilePadding.x;
  const float highest = room.y / static_cast<float>(std::max(tallest, 1)) - tilePadding.y;
  const float scale = std::min({1.0f, widest / maxTileSize.x, highest / maxTileSize.y});
  currentTileSize = maxTileSize * scale;
  for (size_t i = 0; i < columns.size(); i++) {
    if (!columns[i]) continue;
    const float x = (static_cast<float>(i) - (count - 1) / 2) * (currentTileSize.x + tilePadding.x);
    columns[i]->transform().SetAnchoredPosition({x, 0});
    columns[i]->Resize(currentTileSize.y + tilePadding.y, currentTileSize);
  }
}

void CRVGameUIResizer::Describe(Members<CRVGameUIResizer>& m) {
  m.field("tilePadding", &CRVGameUIResizer::tilePadding).field("maxTileSize", &CRVGameUIResizer::maxTileSize);
}
REGISTER(CRVGameUIResizer, Component);
}  // namespace Critterly
