#pragma once

#include "engine/interface/Graphic.h"

// Shapes that the game makes up itself, in the object's own coordinates.
class Triangles : public Graphic {
 public:
  Shown<std::string> picture;  // none: the colours alone count
  Shown<std::vector<Vertex>> vertices;
  Shown<std::vector<int>> indices;  // three for each triangle

  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override;

  static void Describe(Members<Triangles>& m);
};
