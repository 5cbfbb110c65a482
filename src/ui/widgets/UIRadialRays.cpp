/*
 * Builds all rays and the glow as one list of triangles that meet in the middle, and draws them in
 * a single call. Each ray has one wedge for its light and a wider, shorter one for its share of
 * the glow. Draw works out angles and colours, and AddWedge turns them into vertices.
 */
#include <numbers>

#include "engine/drawing/Pictures.h"
#include "engine/interface/Graphic.h"
#include "engine/objects/SceneObject.h"

// Rays of light from the middle of its rectangle, with a glow around the middle.
class UIRadialRays : public Graphic {
 public:
  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override {
    if (rayCount <= 0) return;
    std::vector<Vertex> vertices;
    std::vector<int> indices;
    Vec2 size = transform().Size();
    // Half the shorter side keeps the rays inside the rectangle.
    float length = std::min(size.x, size.y) / 2, step = 360.f / static_cast<float>(*rayCount);
    Color all = *color * tint, glow = *innerGlowColor * all;
    for (int i = 0; i < rayCount; i++) {
      // With 12 rays a step is 30 degrees and a ray 15, so starting 7.5 earlier puts the middle of
      // the first ray at rotation.
      float from = rotation - step / 4 + step * static_cast<float>(i);
      // As wide as the whole step, so the glow closes into a ring without gaps. It is added before
      // the ray and so lies beneath it.
      AddWedge(vertices, indices, from, step, length * innerGlowRadius, glow, glow.WithAlpha(0));
      AddWedge(vertices, indices, from, step / 2, length, *innerColor * all, *outerColor * all);
    }
    painter.DrawTriangles(toScreen, vertices, indices, picture->empty() ? Picture() : Pictures::Find(*picture));
  }

  static void Describe(Members<UIRadialRays>& m) {
    m.field("innerColor", &UIRadialRays::innerColor)
        .field("outerColor", &UIRadialRays::outerColor)
        .field("innerGlowColor", &UIRadialRays::innerGlowColor)
        .field("picture", &UIRadialRays::picture)
        .field("rayCount", &UIRadialRays::rayCount)
        .field("rotation", &UIRadialRays::rotation)
        .field("innerGlowRadius", &UIRadialRays::innerGlowRadius);
  }

 private:
  static void AddWedge(std::vector<Vertex>& vertices, std::vector<int>& indices, float from, float width, float length,
                       Color inner, Color outer) {
    auto at = [length](float degrees) {
      float angle = degrees * std::numbers::pi_v<float> / 180;
      return Vec2{std::cos(angle), std::sin(angle)} * length;
    };
    int first = static_cast<int>(vertices.size());
    // The tip takes the middle of the picture's one edge and the outer corners the ends of the
    // opposite edge, so every wedge shows the picture anew.
    vertices.insert(vertices.end(),
                    {{{}, inner, {0.5f, 0}}, {at(from), outer, {0, 1}}, {at(from + width), outer, {1, 1}}});
    // Counted from first, since all wedges share one list of vertices.
    indices.insert(indices.end(), {first, first + 1, first + 2});
  }

  Shown<Color> innerColor, outerColor = Color{1, 1, 1, 0}, innerGlowColor;
  Shown<std::string> picture;
  Shown<int> rayCount = 12;
  Shown<float> rotation = 0.f;          // degrees
  Shown<float> innerGlowRadius = 0.3f;  // of the rays' length
};
REGISTER(UIRadialRays, Graphic);
