#pragma once

#include "engine/interface/Image.h"
#include "ui/lists/Repeated.h"

// One lamp, and the piece of cord that leads to it.
class Lamp : public Component {
 public:
  void Hang(Vec2 from, Vec2 to, float scale);
  void Light(bool on, Color glow, bool flares = false);

  static void Describe(Members<Lamp>& m);

 private:
  Ref<SceneObject> bulb, lit, heat;
  Ref<Image> cord;
  Color dark;  // the cord before its lamp is lit
};

// How far something has got: lamps on a cord that sags between its ends, and glows as far as they are lit.
class LampString : public Component {
 public:
  Color glow = {1, 0, 0, 1};

  void Show(int count, int lit);
  void LightNext();

  static void Describe(Members<LampString>& m);

 private:
  Repeated<Lamp> lamps;
  float sag = 40;
  float scale = 1;  // of the lamps, where they have room
  int shown = 0, shining = 0;
};
