/*
 * Moves a single tile within its column, either by a timed fall or at once. Every new movement
 * ends the one before it, so two never pull at the same tile.
 */
#include "titles/critterly/board/CRVGameTile.h"

#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"

namespace Critterly {
float CRVGameTile::FallToPosition(float height, bool initial) {
  // From 1000 down to 50 at a speed of 2000 takes 0.475 seconds.
  const float way = std::abs(transform().LocalPosition().y - height);
  fallDuration = way / fallSpeed;
  // Only the first fall of a tile fades it in.
  if (!std::exchange(initialised, true)) {
    CanvasGroup* group = object->GetOrAdd<CanvasGroup>();
    group->alpha = 0;
    FadeTo(group, 1, fallDuration);
  }
  falling.Kill();
  falling = LocalMoveTo(this, {0, height, 0}, fallDuration).Ease(initial ? Ease::QuadOut : Ease::SineIn);
  return fallDuration;
}

void CRVGameTile::Rest(float height) {
  falling.Kill();
  transform().SetLocalPosition({0, height, 0});
}

// The width alone sets the scale: 120 for a tile 100 wide gives 1.2.
void CRVGameTile::SetDimension(Vec2 size) { transform().SetLocalScale(size.x / transform().Size().x); }

void CRVGameTile::Describe(Members<CRVGameTile>& m) { m.field("fallSpeed", &CRVGameTile::fallSpeed); }
REGISTER(CRVGameTile, Component);
}  // namespace Critterly
