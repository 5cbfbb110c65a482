#pragma once

#include "engine/values/Geometry.h"

// The game and its windows are seen through cameras of their own. This finds the place that looks the same in the other
// one.
namespace ScreenCast {
enum class ScreenCastMode { PopupToGame, GameToPopup };
Vec3 GetObjectPosition(ScreenCastMode mode, Vec3 objectPosition);
}  // namespace ScreenCast
