#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "titles/critterly/board/CRVLetterTile.h"

namespace Critterly {
// The word that is being spelled, letter by letter. A tap on one takes it and all behind it back.
class CRVWordDisplay : public Component {
 public:
  void AddingTile(CRVLetterTile* tile);
  void RemovingTile(CRVLetterTile* tile);
  void DeselectAllTiles();

  Callback<CRVLetterTile*> onTapped;
  static void Describe(Members<CRVWordDisplay>& m);

 private:
  struct Place {
    Ref<CRVLetterTile> letter;
    Ref<SceneObject> shown;
  };
  float Width() const;  // of a letter and the gap behind it
  float Scale() const;
  Vec3 PlaceOf(size_t index) const;
  void Return(size_t index);
  void Arrange();

  Ref<SceneObject> tile, minWordText;
  std::vector<Ref<SceneObject>> fillerTiles;
  std::vector<Place> currentDisplayTiles;
};
}  // namespace Critterly
