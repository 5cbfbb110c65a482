/*
 * Keeps a tile on the screen in step with its Tile in the level. Show binds the two by pointer, so
 * the level must outlive this object, and UpdateTile is to be called after the level has changed.
 */
#include "titles/pastellio/ZMRLetterTile.h"

#include "engine/motion/Fades.h"

void ZMRLetterTile::Show(const Tile& shown) {
  tile = &shown;
  SetLetter(std::string(1, tile->letter));
  // Neighbours differ in colour.
  background->picture = papers[static_cast<size_t>(tile->x + 2 * tile->y) % papers.size()];
  UpdateTile(true);
}

void ZMRLetterTile::UpdateTile(bool atOnce) {
  const size_t words = tile->IsRemoved() ? 0 : tile->words.size();
  const auto& dots = marks->Children();
  marks->SetActive(words > 0 && words <= dots.size());
  for (size_t i = 0; i < dots.size(); i++) dots[i]->SetActive(i < words);

  // The exchange lets the fade begin once, however often this is called.
  if (!tile->IsRemoved() || std::exchange(removed, true)) return;
  SetHighlight(false);
  FadeTo(Ref<Graphic>(background), 0.35f, atOnce ? 0 : 0.35f);
  FadeTo(Ref<Graphic>(letterText), 0.45f, atOnce ? 0 : 0.35f);
}

void ZMRLetterTile::SetHighlight(bool on) { LetterTile::SetHighlight(on && !removed); }

void ZMRLetterTile::Describe(Members<ZMRLetterTile>& m) {
  m.field("background", &ZMRLetterTile::background)
      .field("marks", &ZMRLetterTile::marks)
      .field("papers", &ZMRLetterTile::papers);
}
REGISTER(ZMRLetterTile, LetterTile);
