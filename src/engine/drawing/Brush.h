#pragma once

#include "engine/drawing/Bitmap.h"

// Clears a round spot of a bitmap, with a soft edge. The centre counts pixels from the upper left corner.
void Erase(Bitmap& bitmap, Vec2 center, float radius);
