#pragma once

#include "titles/critterly/board/CRVGameColumn.h"

namespace Critterly {
// Makes the tiles as large as the columns of a level allow on this screen. Its own rectangle is the room for letters;
// pets stand above it.
class CRVGameUIResizer : public Component {
 public:
  Vec2 tilePadding{10, 0}, maxTileSize{148, 152};

  Vec2 CurrentTileSize() const { return currentTileSize; }
  void Recalculate(const std::vector<Ref<CRVGameColumn>>& columns, int tallest);

  static void Describe(Members<CRVGameUIResizer>& m);

 private:
  void SizeChanged() override;
  void Place();

  Vec2 currentTileSize = maxTileSize;
  std::vector<Ref<CRVGameColumn>> columns;
  int tallest = 0;
};
}  // namespace Critterly
