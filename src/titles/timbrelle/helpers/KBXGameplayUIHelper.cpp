/*
 * Passes requests to darken the level, or merely to block taps, on to the shared mask overlay.
 */
#include "titles/timbrelle/helpers/KBXGameplayUIHelper.h"

#include "ui/tutorial/GameMaskOverlay.h"

namespace Cubrix {
void KBXGameplayUIHelper::ShowGameplayOverlay(Component& asking, const std::vector<SceneObject*>& contentToShow,
                                              Color background) {
  GameMaskOverlay& mask = *GameMaskOverlay::Instance();
  mask.SetBlockRaycasts(true);
  // The second argument is 0.15 for a visible background and 0 for a fully transparent one, as
  // BlockInput passes.
  mask.SetOptions(background, background.a > 0 ? 0.15f : 0, 0.15f);
  mask.ShowOverlay(asking, contentToShow);
}

void KBXGameplayUIHelper::BlockInput(Component& asking) { ShowGameplayOverlay(asking, {}, {0, 0, 0, 0}); }

void KBXGameplayUIHelper::CloseGameplayOverlay(bool immediate) {
  // Does nothing when there is no overlay.
  if (GameMaskOverlay* mask = GameMaskOverlay::Instance()) mask->CloseOverlay(immediate);
}
}  // namespace Cubrix
