#pragma once

#include <span>

#include "engine/drawing/Blur.h"
#include "engine/drawing/DrawCommand.h"
#include "engine/drawing/PictureCache.h"

// Puts commands into a bitmap and keeps what makes the next frame quicker.
class CommandPainter {
 public:
  void NextFrame();
  // Draws what the commands show within `area`. A command that could only be drawn roughly loses its hash, so that the
  // next frame draws it again.
  void Paint(Bitmap& target, const SDL_Rect& area, std::span<DrawCommand> commands);
  // Takes the blurred picture anew from the finished lower part of the frame.
  void TakeBlur(const Bitmap& target, float radius) { blurred = Blurred(target, radius); }

 private:
  bool Paint(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command);
  bool PaintPicture(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command);
  bool PaintScrolled(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command);

  void BeginFade(const Bitmap& target, const SDL_Rect& clip);
  void EndFade(Bitmap& target, const SDL_Rect& clip, float alpha);

  PictureCache pictures;
  Settling textSizes;
  Blurred blurred;
  std::vector<Bitmap> behind;  // one for each fade that is being drawn
};
