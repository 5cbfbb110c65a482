#pragma once

#include <list>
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
  void Paint(Bitmap& target, const SDL_Rect& area, std::span<DrawCommand> commands, uint32_t ground = 0xff000000);
  // Takes the blurred picture anew from the finished lower part of the frame.
  void TakeBlur(const Bitmap& target, float radius);

 private:
  bool Paint(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command);
  bool PaintPicture(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command);
  bool PaintScrolled(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command);

  bool PaintPiece(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command);

  // Several parts as one picture. What lies beyond the screen while it is in its own place is left out.
  struct Piece {
    Bitmap bitmap;
    SDL_Rect area{};
    uint64_t look = 0;
    int frame = 0;  // that showed it last
    bool final = true;
  };
  const Piece& FindPiece(const Bitmap& target, const DrawCommand& command);

  PictureCache pictures;
  Settling textSizes;
  Blurred blurred;
  std::list<Piece> pieces;
  int frame = 0;
};
