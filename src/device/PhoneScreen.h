#pragma once

#include "device/Phone.h"
#include "engine/values/Geometry.h"

class Painter;

// How the phone's own sheets look, and where they are touched. Points count pixels from the lower left corner.
namespace PhoneScreen {
void Draw(Painter& painter, const Phone::Sheet& sheet);
void Draw(Painter& painter, const Phone::Strip& strip);
int ChoiceAt(const Phone::Sheet& sheet, Vec2 point);  // -1 for none
Rect Place(const Phone::Strip& strip);
}  // namespace PhoneScreen
