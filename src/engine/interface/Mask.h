#pragma once

#include "engine/objects/Component.h"

// Hides what lies below its object as far as it reaches beyond the object's rectangle. Turned rectangles cut along
// their bounds, and what is sorted by a layer or order of its own comes out whole.
class Mask : public Component {};
