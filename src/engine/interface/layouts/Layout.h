#pragma once

#include "engine/interface/Shown.h"
#include "engine/objects/Component.h"

enum class Axis { X, Y };
inline float& Along(Vec2& vector, Axis axis) { return axis == Axis::X ? vector.x : vector.y; }
inline float Along(const Vec2& vector, Axis axis) { return axis == Axis::X ? vector.x : vector.y; }

// How much room something asks for along one axis. Beyond the preferred size, room that is left over is shared out by
// flexibility.
struct Span {
  float least = 0, preferred = 0, flexible = 0;
};

// Gives objects their sizes or places, in the frame's layout step. Switched off, it leaves everything as it is.
class Layout : public Component {
 public:
  // The layouts at and below the object do their work now.
  static void RebuildNow(SceneObject* object);

  // What an object asks for: what its LayoutElement says, else what its layout, its text or its picture needs.
  static Span Ask(const SceneObject& object, Axis axis);

 protected:
  void Enabled() override;
  void Disabled() override;

  virtual Span Measure(Axis) const { return {}; }
  virtual void Arrange(Axis axis) = 0;
  virtual void Forget() {}  // arrange all again, even if it looks the same

 private:
  friend struct LayoutStep;
};

// Tells layouts how large its object wants to be; -1 leaves that to the object's content.
class LayoutElement : public Component {
 public:
  Shown<float> minWidth = -1.f, minHeight = -1.f;
  Shown<float> width = -1.f, height = -1.f;                  // the preferred size
  Shown<float> flexibleWidth = -1.f, flexibleHeight = -1.f;  // its share of the room left over
  Shown<bool> ignored = false;                               // layouts leave the object alone

  static void Describe(Members<LayoutElement>& m);
};

// Makes its object as large as its content prefers.
class FitContent : public Layout {
 public:
  Shown<bool> width = true, height = true;
  Shown<float> margin = -1.f;  // stays free on each side within the parent; -1: it may outgrow the parent

  static void Describe(Members<FitContent>& m);

 protected:
  void Arrange(Axis axis) override;
};
