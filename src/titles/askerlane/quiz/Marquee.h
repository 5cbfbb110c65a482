#pragma once

#include "engine/interface/Graphic.h"

// The bulbs along the frame of a sign. Every other one is lit, and they take turns.
class Marquee : public Graphic {
 public:
  void Race(float seconds);  // round the sign, as for a right answer
  void Rest() { raceEnds = 0; }

  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override;
  bool Contains(Vec2) const override { return false; }

  static void Describe(Members<Marquee>& m);

 private:
  void Update() override;

  float inset = 15;   // of the line on which they stand, from the object's edge
  float corner = 55;  // its radius there
  float step = 54;    // from one bulb to the next
  Shown<int> turn = 0;
  double raceEnds = 0;
};
