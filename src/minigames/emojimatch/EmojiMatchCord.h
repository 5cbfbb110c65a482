#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/shapes/Lines.h"
#include "ui/lists/Repeated.h"

// A cord with small lamps, from knob to knob or from one of them to the finger.
class EmojiMatchCord : public Component {
 public:
  void Hang(Vec3 from, Vec3 to, Color light);  // points of the world
  void LightUp();                              // a lamp after the other

  static void Describe(Members<EmojiMatchCord>& m);

 private:
  Ref<Lines> line;
  Repeated<Image> lamps;
  size_t lit = 0;
};
