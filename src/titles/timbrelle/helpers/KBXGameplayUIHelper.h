#pragma once

#include "engine/objects/SceneObject.h"

namespace Cubrix {
// Darkens the level but for some objects, and takes all other taps.
namespace KBXGameplayUIHelper {
void ShowGameplayOverlay(Component& asking, const std::vector<SceneObject*>& contentToShow,
                         Color background = {0, 0, 0, 0.785f});
void BlockInput(Component& asking);  // nothing darkens
void CloseGameplayOverlay(bool immediate = false);
}  // namespace KBXGameplayUIHelper
}  // namespace Cubrix
