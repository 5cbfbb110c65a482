#pragma once

#include "engine/drawing/Painter.h"
#include "engine/interface/Shown.h"
#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"

// Anything that draws itself where its object is. Derive from it for new kinds of looks.
class Graphic : public Component {
 public:
  Shown<Color> color;
  Shown<bool> takesTaps = false;  // pictures do, other graphics let taps through unless told otherwise
  // With one of these it leaves its place among its siblings and is sorted like a canvas.
  Shown<std::string> layer;  // of Layers.h
  Shown<int> order = 0;

  // `toScreen` leads from the object's own coordinates to pixels; `tint` is what the drawn colours are multiplied by.
  virtual void Draw(Painter& painter, const Matrix& toScreen, Color tint) = 0;
  // Whether a tap at this point of the world meets it.
  virtual bool Contains(Vec2 world) const;
  // From the coordinates in which it draws itself.
  virtual Matrix ToWorld() const;
  // The size that layouts give it when they may choose.
  virtual Vec2 PreferredSize() const { return {}; }

  // Apart from its colour a graphic has a tint, by which controls show their state. It fades in real time.
  Color Tint() const { return tint; }
  void CrossFadeTint(Color to, float seconds);

  static void Describe(Members<Graphic>& m);

 private:
  Shown<Color> tint;
  Tween fade;
};
