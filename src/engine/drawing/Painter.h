#pragma once

#include <SDL.h>

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "engine/drawing/Picture.h"
#include "engine/values/Geometry.h"

class TextLayout;
struct DrawCommand;
class Painter;

// How a picture or plain rectangle is filled in.
struct PictureStyle {
  enum class Fill { All, Horizontal, Vertical, Radial };

  // The part that is shown: from the left, from below, or clockwise from the top; `reversed` turns that round.
  Fill fill = Fill::All;
  float amount = 1;
  bool reversed = false;
  // The part of the picture that the rectangle shows, in fractions; beyond 0 to 1 the picture repeats.
  Rect window{0, 0, 1, 1};
  // A second colour: the colour then changes from the first to this one along `angle`, in degrees; 0 points to the
  // right, 90 upwards.
  std::optional<Color> second;
  float angle = 0;
  bool stretched = false;  // leaves the slice borders out of account

  bool operator==(const PictureStyle&) const = default;
};

struct Vertex {
  Vec2 position;
  Color color;
  Vec2 texture;  // in fractions of the picture, y up

  bool operator==(const Vertex&) const = default;
};

// Collects one frame's drawing and then draws only where it differs from the frame before.
// Every call takes local coordinates (y up) and the matrix that leads from them to the screen's pixels (y down).
class Painter {
 public:
  Painter();
  ~Painter();

  void DrawPicture(const Matrix& matrix, Rect rect, const Picture& picture, Color color = {},
                   const PictureStyle& style = {});
  void DrawRect(const Matrix& matrix, Rect rect, Color color, const PictureStyle& style = {}) {
    DrawPicture(matrix, rect, {}, color, style);
  }
  // Every three indices are one triangle.
  void DrawTriangles(const Matrix& matrix, std::span<const Vertex> vertices, std::span<const int> indices,
                     const Picture& picture = {});
  // Round ends and joints; a see-through line does not darken where it crosses itself.
  void DrawLine(const Matrix& matrix, std::span<const Vec2> points, float width, Color start, Color end);
  // The layout's box has its lower left corner at `corner`. `tint` multiplies all its colours.
  void DrawText(const Matrix& matrix, Vec2 corner, const TextLayout& text, Color tint = {});

  // What follows is drawn inside of the rectangle only, and of those pushed before. Turned rectangles clip to their
  // bounds.
  void PushClip(const Matrix& matrix, Rect rect);
  void PopClip();

  // What is drawn in between becomes one picture, which shines through as a whole, instead of each part through the
  // next. The picture is kept while it stays the same: however many parts it has, it moves and grows by `place`, from
  // pixels to pixels, in no time.
  void BeginPiece(float alpha, const Matrix& place = {});
  void EndPiece();

  // Blurs all that has been drawn so far, within about `radius` pixels; an alpha below 1 mixes with the sharp picture.
  void Blur(float radius, float alpha = 1);

  // Draws the collected frame into `target`, which still holds the frame before, and starts a new one. Returns the
  // parts that were drawn anew: none for an unchanged frame.
  std::vector<SDL_Rect> Draw(Bitmap& target);
  // The next frame is drawn whole.
  void Forget();

 private:
  struct Impl;
  std::unique_ptr<Impl> impl;
};
