#pragma once

#include "engine/interface/Image.h"
#include "play/wheel/LetterTile.h"
#include "titles/pastellio/ZMRLevel.h"

// A paper tile of the field. Its dots tell how many words still need it; without any it fades into the hill.
class ZMRLetterTile : public LetterTile {
 public:
  void Show(const Tile& tile);  // as it stands now
  void UpdateTile(bool atOnce = false);
  bool IsRemoved() const { return removed; }
  const Tile& GetTile() const { return *tile; }
  void SetHighlight(bool on) override;

  static void Describe(Members<ZMRLetterTile>& m);

 private:
  const Tile* tile = nullptr;
  bool removed = false;
  Ref<Image> background;
  Ref<SceneObject> marks;  // holds as many dots as a tile can show
  std::vector<std::string> papers;
};
