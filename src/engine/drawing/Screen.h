#pragma once

#include <SDL.h>

#include <string>

#include "engine/drawing/Painter.h"

// The window, or off-screen the picture that would be in it.
namespace Screen {
struct Options {
  std::string title = "Quillora";
  int width = 540, height = 960;  // window units; off-screen: pixels
  bool window = true;
};

// False where no window can be opened. Without a window nothing but memory is needed.
bool Open(const Options& options);
void Close();

// The size of the drawn picture in pixels. Windows of more than 1080 pixels across are drawn at 1080 and scaled up.
int Width();
int Height();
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
