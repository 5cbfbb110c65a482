#pragma once

#include <string>
#include <vector>

#include "engine/values/Geometry.h"

// A person's fingers for scripts and tests. They put events into the same queue as the platform does, so that the next
// frames take them up. Points are screen pixels from the lower left corner.
namespace Hands {
// From design units: 0, 0 is the lower left corner of a screen of 1080 × 1920; on others the middles coincide.
Vec2 FromDesign(Vec2 point);
Vec2 ToDesign(Vec2 point);

void Press(Vec2 point);
void Move(Vec2 point);
void Release(Vec2 point);
void Tap(Vec2 point);  // pressed in one frame, released in the next
// Presses on the first point, moves straight to each further one within so many frames, and releases on the last.
void Drag(const std::vector<Vec2>& points, int framesEach = 6);
void Wheel(Vec2 amount);

void Key(int key);                  // down in one frame, up in the next
bool Key(const std::string& name);  // "Escape", "Return", "A"; false for a name that no key bears
void Type(const std::string& text);

void Pause(bool paused);
void Focus(bool focused);
void Quit();

bool Busy();  // frames are still to take up what was done
}  // namespace Hands
