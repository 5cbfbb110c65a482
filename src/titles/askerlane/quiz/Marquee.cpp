#include "titles/askerlane/quiz/Marquee.h"

#include "engine/drawing/Pictures.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"

namespace {
constexpr float pi = std::numbers::pi_v<float>;

// The point so far along the rim of a rounded rectangle, from its upper left corner to the right.
Vec2 Along(const Rect& rect, float radius, float way) {
  const float sides[] = {rect.width - 2 * radius, rect.height - 2 * radius};
  Vec2 at{rect.x + radius, rect.y + rect.height};
  for (int side = 0;; side = (side + 1) % 4) {
    float angle = -pi / 2 * float(side);
    Vec2 ahead{std::cos(angle), std::sin(angle)}, inwards{ahead.y, -ahead.x};
    float length = sides[side % 2];
    if (way <= length) return at + ahead * way;
    way -= length;
    at = at + ahead * length;
    float bend = radius * pi / 2, turned = std::min(way, bend) / radius;
    if (way <= bend) return at + inwards * radius + ahead * (radius * std::sin(turned)) - inwards * (radius * std::cos(turned));
    way -= bend;
    at = at + ahead * radius + inwards * radius;
  }
}
}  // namespace

void Marquee::Race(float seconds) { raceEnds = Time::game + seconds; }

void Marquee::Update() {
  const bool races = Time::game < raceEnds;
  turn = static_cast<int>(Time::game * (races ? 14 : 2)) % 6;
}

void Marquee::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  const Picture lit = Pictures::Find("askerlane/stage/bulb_lit"), unlit = Pictures::Find("askerlane/stage/bulb");
  const Rect own = transform().Rectangle();
  const Rect rim{own.x + inset, own.y + inset, own.width - 2 * inset, own.height - 2 * inset};
  const float around = 2 * (rim.width + rim.height - 4 * corner) + 2 * pi * corner;
  const int count = static_cast<int>(std::round(around / step / 6)) * 6;
  // Two of three are dark while they race, so that one sees them run.
  const int period = Time::game < raceEnds ? 3 : 2;
  for (int i = 0; i < count; i++) {
    const Picture& bulb = (i + count - turn) % period == 0 ? lit : unlit;
    Vec2 at = Along(rim, corner, float(i) * around / float(count)), size = bulb.Size();
    painter.DrawPicture(toScreen, {at.x - size.x / 2, at.y - size.y / 2, size.x, size.y}, bulb, *color * tint);
  }
}

void Marquee::Describe(Members<Marquee>& m) {
  m.field("inset", &Marquee::inset).field("corner", &Marquee::corner).field("step", &Marquee::step);
}
REGISTER(Marquee, Graphic);
