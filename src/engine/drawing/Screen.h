#pragma once

#include <SDL.h>

#include <string>

#include "engine/drawing/Painter.h"

// The window, or off-screen the picture that would be in it.
namespace Screen {
struct Options {
  int width = 540, height = 960;  // window units, at most what the screen has room for; off-screen: pixels
  bool grows = false;             // a window of this shape, as large as the screen allows
  bool window = true;
};

// False where no window can be opened. Without a window nothing but memory is needed.
bool Open(const Options& options);
void Close();

// The size of the drawn picture in pixels. Where a window's shorter side has more than 1080, it is drawn with
// 1080 and scaled up.
int Width();
int Height();
// How the desktop shows the window: its name, and a PNG file's bytes.
void Present(const std::string& name, const std::string& picture);
// Resizes the window, or the off-screen picture.
void Resize(int width, int height);
// From the window units of mouse events to drawn pixels.
Vec2 FromWindow(Vec2 point);
// Drawn pixels per inch, as far as known.
float Density();

// The frame being collected; Show draws and presents it. False when nothing had changed and nothing was done.
Painter& GetPainter();
bool Show();
// The window has lost its picture, or the size is another one: Show is due although nothing else has changed.
bool IsStale();
// Sleeps until the next sixtieth of a second.
void WaitForFrame();

// The finished picture as it was last shown.
const Bitmap& Pixels();
Picture Capture();
bool Save(const std::string& path);
}  // namespace Screen
