#include "engine/motion/Particles.h"

#include <cmath>

#include "engine/app/Frame.h"
#include "engine/drawing/Pictures.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"

namespace {
constexpr float degree = 3.14159265f / 180;
std::vector<Ref<Particles>> playing;
}  // namespace

struct ParticleClock {
  static void Step() {
    for (size_t i = 0; i < playing.size(); i++)
      if (playing[i]) playing[i]->Advance(Time::delta);
    std::erase_if(playing, [](auto& one) { return !one || !one->IsPlaying(); });
  }
};

namespace {
const Frame::Hook hook(Frame::Step::Tweens, ParticleClock::Step, 1);

void Begin(Particles* particles) {
  if (std::ranges::find(playing, particles) == playing.end()) playing.push_back(particles);
}
}  // namespace

void Particles::Enabled() {
  if (playsAtOnce) Play();
}

void Particles::Play() {
  if (!IsActiveAndEnabled()) return;
  emitting = true;
  time = owed = 0;
  Begin(this);
}

void Particles::Stop() { emitting = false; }

void Particles::Clear() {
  if (!live.empty()) Stage::repaints++;
  emitting = false;
  live.clear();
}

void Particles::Emit(int count) {
  if (!IsActiveAndEnabled()) return;
  const Transform& place = transform();
  float scale = std::sqrt(std::abs(place.LocalToWorld().Determinant()));
  for (; count > 0 && int(live.size()) < most; count--) {
    Vec2 offset{Between({-area.x / 2, area.x / 2}), Between({-area.y / 2, area.y / 2})};
    float angle = Between(direction) * degree;
    Particle one;
    one.position = Vec3(place.ToWorld(offset), place.Position().z);
    one.velocity = place.LocalToWorld().Direction(Vec2{std::cos(angle), std::sin(angle)} * Between(speed));
    one.size = Between(size) * scale;
    one.rotation = Between(rotation);
    one.spin = Between(spin);
    one.color = color;
    one.lifetime = one.remaining = Between(lifetime);
    live.push_back(one);
  }
  Begin(this);
}

void Particles::Advance(float seconds) {
  if (!live.empty()) Stage::repaints++;
  float scale = std::sqrt(std::abs(transform().LocalToWorld().Determinant()));
  for (Particle& one : live) {
    one.remaining -= seconds;
    one.velocity.y -= gravity * scale * seconds;
    one.velocity = one.velocity * std::max(1 - slowing * seconds, 0.f);
    one.position = one.position + Vec3(one.velocity * seconds);
    one.rotation += one.spin * seconds;
  }
  std::erase_if(live, [](const Particle& one) { return one.remaining <= 0; });

  if (!emitting || seconds <= 0) return;
  float end = time + seconds;
  while (loop && duration > 0 && end >= duration) {
    EmitUntil(duration);
    end -= duration;
    time = 0;
  }
  EmitUntil(std::min(end, duration));
  if (time >= duration) emitting = false;
}

void Particles::EmitUntil(float end) {
  owed += rate * (end - time);
  int count = int(owed + 1e-3f);  // a sum of frames may fall a little short
  owed -= float(count);
  for (const Burst& burst : bursts)
    if (burst.time >= time && burst.time < end) count += burst.count;
  time = end;
  Emit(count);
}

void Particles::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  Picture shown = picture.empty() || live.empty() ? Picture() : Pictures::Find(picture);
  float height = shown && shown.Size().x > 0 ? shown.Size().y / shown.Size().x : 1;
  for (const Particle& one : live) {
    float age = 1 - std::clamp(one.remaining / one.lifetime, 0.f, 1.f);
    float angle = one.rotation * degree, size = one.size * Lerp(1, sizeAtEnd, age);
    float c = std::cos(angle) * size, s = std::sin(angle) * size;
    painter.DrawPicture(toScreen * Matrix{c, s, -s, c, one.position.x, one.position.y}, {-.5f, -height / 2, 1, height},
                        shown, one.color * Lerp(Color{}, colorAtEnd, age) * tint);
  }
}

void Particles::Describe(Members<Particles>& m) {
  m.field("picture", &Particles::picture)
      .field("duration", &Particles::duration)
      .field("loop", &Particles::loop)
      .field("playsAtOnce", &Particles::playsAtOnce)
      .field("rate", &Particles::rate)
      .field("bursts", &Particles::bursts)
      .field("most", &Particles::most)
      .field("area", &Particles::area)
      .field("lifetime", &Particles::lifetime)
      .field("speed", &Particles::speed)
      .field("direction", &Particles::direction)
      .field("size", &Particles::size)
      .field("rotation", &Particles::rotation)
      .field("spin", &Particles::spin)
      .field("gravity", &Particles::gravity)
      .field("slowing", &Particles::slowing)
      .field("sizeAtEnd", &Particles::sizeAtEnd)
      .field("colorAtEnd", &Particles::colorAtEnd)
      .handler("Play", &Particles::Play)
      .handler("Stop", &Particles::Stop);
}

REGISTER(Particles, Graphic);
