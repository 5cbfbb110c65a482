#pragma once

#include <vector>

#include "engine/interface/Graphic.h"
#include "engine/values/Random.h"

// One particle. Positions and speeds are those of the world, so that an effect can fly to another object.
struct Particle {
  Vec3 position;
  Vec2 velocity;
  float size = 1;      // in the world
  float rotation = 0;  // degrees
  float spin = 0;      // degrees a second
  Color color;         // at its start
  float lifetime = 1;
  float remaining = 1;
};

// Many small pictures that come out of an object and go their way. Pairs are the least and the greatest of a random
// value; lengths are in the object's own units.
class Particles : public Graphic {
 public:
  struct Burst {
    float time = 0;
    int count = 10;
    static void Describe(Members<Burst>& m) { m.field("time", &Burst::time).field("count", &Burst::count); }
  };

  // How they come.
  float duration = 1;
  bool loop = false;
  bool playsAtOnce = false;  // whenever it is switched on
  float rate = 0;            // a second
  std::vector<Burst> bursts;
  int most = 1000;  // at once
  Vec2 area;        // of the rectangle they start in

  // How they begin, apart from the graphic's colour.
  std::string picture;
  Vec2 lifetime{1, 1};
  Vec2 speed{100, 100};
  Vec2 direction{0, 360};  // degrees, counter-clockwise from the right
  Vec2 size{20, 20};
  Vec2 rotation{0, 0};
  Vec2 spin{0, 0};

  // How they go on.
  float gravity = 0;  // downwards, a second and second
  float slowing = 0;  // share of the speed lost a second
  float sizeAtEnd = 1;
  Color colorAtEnd{1, 1, 1, 0};  // multiplies the first colour

  void Play();
  void Stop();  // no new ones; the living live on
  void Clear();
  void Emit(int count);
  bool IsEmitting() const { return emitting; }
  bool IsPlaying() const { return emitting || !live.empty(); }
  std::vector<Particle>& Live() { return live; }  // may be changed every frame

  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override;
  Matrix ToWorld() const override { return {}; }
  bool Contains(Vec2) const override { return false; }

  static void Describe(Members<Particles>& m);

 private:
  friend struct ParticleClock;
  void Enabled() override;
  void Disabled() override { Clear(); }
  void Advance(float seconds);
  void EmitUntil(float time);
  float Between(Vec2 range) { return chance.Range(range.x, range.y); }

  std::vector<Particle> live;
  bool emitting = false;
  float time = 0;  // since the start of this round
  float owed = 0;  // parts of a particle not yet emitted
  // Apart from all others: how much is drawn must not change the game, nor how many of these there are.
  static inline uint64_t made = 0;
  Random chance{++made};
};
