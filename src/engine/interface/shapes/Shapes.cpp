/*
 * Draws lines, triangles and blur by handing the painter geometry in the object's coordinates
 * together with the matrix to the screen. The graphic's own colour and the tint passed in are
 * multiplied in at each draw, so the stored values stay as they were set.
 */
#include "engine/drawing/Pictures.h"
#include "engine/interface/shapes/BlurBehind.h"
#include "engine/interface/shapes/Lines.h"
#include "engine/interface/shapes/Triangles.h"

void Lines::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  std::vector<Vec2> flat;
  for (Vec3 point : *points) flat.push_back(point.xy());
  painter.DrawLine(toScreen, flat, width, *start * color * tint, *end * color * tint);
}

void Lines::Describe(Members<Lines>& m) {
  m.field("points", &Lines::points)
      .field("width", &Lines::width)
      .field("start", &Lines::start)
      .field("end", &Lines::end);
}
REGISTER(Lines, Graphic);

void Triangles::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  // A copy, or the tint would build up in the vertices from frame to frame.
  std::vector<Vertex> tinted = vertices;
  for (Vertex& vertex : tinted) vertex.color = vertex.color * color * tint;
  painter.DrawTriangles(toScreen, tinted, *indices, picture->empty() ? Picture() : Pictures::Find(*picture));
}

void Triangles::Describe(Members<Triangles>& m) { m.field("picture", &Triangles::picture); }
REGISTER(Triangles, Graphic);

void BlurBehind::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  // The determinant scales areas, so its root scales lengths: drawn at twice the size it is 4, and
  // a radius of 24 becomes 48.
  painter.Blur(radius * std::sqrt(std::abs(toScreen.Determinant())), color->a * tint.a);
}

void BlurBehind::Describe(Members<BlurBehind>& m) { m.field("radius", &BlurBehind::radius); }
REGISTER(BlurBehind, Graphic);
