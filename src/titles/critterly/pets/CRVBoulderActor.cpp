/*
 * Rolls the boulder across the board in one timed sequence and reports each of the lowest tiles as
 * the boulder gets to it. ExecuteAction brings the columns' edges and the tiles' places into world
 * coordinates, then spaces the calls along the roll by distance.
 */
#include "titles/critterly/pets/CRVBoulderActor.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"

namespace Critterly {
void CRVBoulderActor::ExecuteAction(const std::vector<SceneObject*>& lowestTiles, const SceneObject& columnParent,
                                    Callback<SceneObject*> onTile, Action onDone) {
  // The first tile gives the ground's height, so without tiles there is nothing to roll on.
  if (lowestTiles.empty()) return onDone();
  const float width = boulderImage->transform().Size().x, ground = lowestTiles.front()->transform.Position().y;
  const Rect columns = columnParent.transform.Rectangle();
  const float from = columnParent.transform.ToWorld({columns.x - width, 0}).x;
  const float to = columnParent.transform.ToWorld({columns.x + columns.width + width, 0}).x;

  const float z = transform().Position().z;
  boulderRoot->transform.SetPosition({from, ground, z});
  Sequence roll(this);
  roll.Append(MoveTo(boulderRoot, {to, ground, z}, animationDuration).Ease(Ease::Linear));
  roll.Join(ShakePosition(boulderImage, animationDuration, {.strength = {5, 5}, .vibrato = 50, .fadeOut = false}));
  for (SceneObject* tile : lowestTiles) {
    const float contact = tile->transform.ToWorld({-width / 2, 0}).x;
    // The roll is linear, so a share of the way is the same share of the time: from -100 to 1100
    // in 1.5 seconds, a contact at 500 comes after 600 / 1200 * 1.5 = 0.75 seconds. Another ease
    // would put the calls out of step.
    roll.Insert((contact - from) / (to - from) * animationDuration,
                Action(this, [onTile, tile = Ref<SceneObject>(tile)] { onTile(tile.get()); }));
  }
  roll.OnComplete(std::move(onDone));
}

void CRVBoulderActor::Describe(Members<CRVBoulderActor>& m) {
  using B = CRVBoulderActor;
  m.field("boulderRoot", &B::boulderRoot).field("boulderImage", &B::boulderImage).field("boulderEfx", &B::boulderEfx);
  m.field("animationDuration", &B::animationDuration);
}
REGISTER(CRVBoulderActor, Component);
REGISTER(CRVButterfly, Component);
}  // namespace Critterly
