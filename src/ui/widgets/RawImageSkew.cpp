/*
 * Draws the picture's rectangle unmoved and shifts only the part of the picture that each corner
 * shows.
 */
#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"

// A picture that leans over within its rectangle, as light through a window does.
class RawImageSkew : public RawImage {
 public:
  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override {
    const Rect box = transform().Rectangle(), part = *window;
    Vec2 skew = skewAmount;
    Color shown = *color * tint;
    float right = box.x + box.width, top = box.y + box.height;
    float uMax = part.x + part.width, vMax = part.y + part.height;
    // The x skew moves the upper corners one way and the lower ones the other; y does so for right
    // and left. With a window from 0 to 1 and an x skew of 0.1, the top shows 0.1 to 1.1 and the
    // bottom -0.1 to 0.9.
    const Vertex corners[] = {{{right, top}, shown, {uMax + skew.x, vMax + skew.y}},
                              {{right, box.y}, shown, {uMax - skew.x, part.y + skew.y}},
                              {{box.x, box.y}, shown, {part.x - skew.x, part.y - skew.y}},
                              {{box.x, top}, shown, {part.x + skew.x, vMax - skew.y}}};
    // Two triangles that share the diagonal from corner 0 to corner 2.
    constexpr int halves[] = {0, 1, 2, 2, 3, 0};
    painter.DrawTriangles(toScreen, corners, halves, Find());
  }

  static void Describe(Members<RawImageSkew>& m) { m.field("skewAmount", &RawImageSkew::skewAmount); }

 private:
  Shown<Vec2> skewAmount;  // in pictures
};
REGISTER(RawImageSkew, RawImage);
