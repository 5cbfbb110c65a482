/*
 * Draws one letter tile: Show picks paper, colour and outline for a look, and SetSize fits the
 * tile to its place. Both share scale, so a size should be set before a letter is shown.
 */
#include "minigames/spelling/SpellingTile.h"

#include "engine/drawing/Colors.h"
#include "engine/motion/Moves.h"

void SpellingTile::Show(Look look, char newLetter) {
  // Read before the face is switched on below; afterwards a letter that has just come could not be
  // told from one that was there.
  bool isThere = look != Look::Empty && look != Look::Next, wasThere = face->IsActive();
  next->SetActive(look == Look::Next);
  face->SetActive(isThere);
  letter->text = std::string(1, newLetter);
  paper->picture = look == Look::Right ? "tiles/gold" : look == Look::Chosen ? "tiles/violet" : "tiles/paper";
  paper->SetEnabled(look != Look::Hinted);
  letter->color = Colors::Find(look == Look::Hinted ? "gold" : look == Look::Chosen ? "moon" : "ink").value();
  letter->outline = look == Look::Hinted ? 3 : 0;
  if (!isThere || wasThere) return;
  // Grows to scale and not to 1, or a small tile would end up with a face too large for it.
  face->transform.SetLocalScale(0.7f * scale);
  ScaleTo(face, scale, 0.18f).Ease(Ease::BackOut);
}

// Everything in a tile is drawn for 120 units.
void SpellingTile::SetSize(float size) {
  // A tile of 60 units gets its parts at half size.
  scale = size / 120;
  transform().SetSize({size, size});
  for (SceneObject* part : object->Children()) part->transform.SetLocalScale(scale);
}

void SpellingTile::Describe(Members<SpellingTile>& m) {
  m.field("button", &SpellingTile::button)
      .field("face", &SpellingTile::face)
      .field("highlight", &SpellingTile::highlight)
      .field("next", &SpellingTile::next)
      .field("paper", &SpellingTile::paper)
      .field("letter", &SpellingTile::letter);
}
REGISTER(SpellingTile, Component);
