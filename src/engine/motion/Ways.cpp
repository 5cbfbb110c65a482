/*
 * Turns descriptions of movements into functions from part to position, planned from the starting
 * value. Paths, punches and shakes lay out timed keys and hand them to Through, which interpolates
 * between them; jumps are computed directly. Key times are relative, since Through stretches the
 * last one to the tween's whole round.
 */
#include "engine/motion/Ways.h"

#include <algorithm>
#include <cmath>

#include "engine/values/Random.h"

namespace {
struct Key {
  float time;
  Vec3 value;
};

Vec3 Snapped(Vec3 v, bool snapping) { return snapping ? Vec3(std::round(v.x), std::round(v.y), std::round(v.z)) : v; }

// Goes from key to key; their times rise from the first to the last one's.
Way Through(std::vector<Key> keys, Ease ease, bool snapping = false) {
  return [keys = std::move(keys), ease, snapping](float part) {
    float time = part * keys.back().time;
    if (part >= 1) return keys.back().value;
    auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin()) return keys.front().value;
    // A path without points has the start as its only key and ends here, before the division
    // below.
    if (next == keys.end()) return keys.back().value;
    auto last = next - 1;
    float share = Eased(ease, (time - last->time) / (next->time - last->time));
    return Snapped(Lerp(last->value, next->value, share), snapping);
  };
}

// At least two, as PunchWay divides by one less: 10 a second for 0.1 seconds still makes 2.
int Swings(float vibrato, float seconds) { return std::clamp(int(vibrato * seconds), 2, 10000); }

Vec3 CatmullRom(Vec3 before, Vec3 a, Vec3 b, Vec3 after, float t) {
  return (a * 2 + (b - before) * t + (before * 2 - a * 5 + b * 4 - after) * (t * t) +
          (a * 3 - before - b * 3 + after) * (t * t * t)) *
         .5f;
}
}  // namespace

Way JumpWay::operator()(Vec3 from, float) const {
  return [from, *this](float part) {
    if (part == 1) return to;
    float hop = part * float(std::max(jumps, 1));
    // Two jumps at part 0.25 give hop 0.5, the top, where 4 * 0.5 * 0.5 lifts by the full power.
    hop -= std::floor(hop);
    return Snapped(Lerp(from, to, part) + Vec3(0, power * 4 * hop * (1 - hop)), snapping);
  };
}

Way PathWay::operator()(Vec3 from, float) const {
  std::vector<Vec3> stops{from};
  stops.insert(stops.end(), points.begin(), points.end());
  std::vector<Key> keys{{0, from}};
  auto add = [&](Vec3 point) {
    float length = (point - keys.back().value).Length();
    // Times are distances, which keeps the speed even; a repeated point would make two keys of
    // equal time, so it is left out.
    if (length > 0) keys.push_back({keys.back().time + length, point});
  };
  for (size_t i = 1; i < stops.size(); i++) {
    Vec3 a = stops[i - 1], b = stops[i];
    Vec3 before = i > 1 ? stops[i - 2] : a * 2 - b, after = i + 1 < stops.size() ? stops[i + 1] : b * 2 - a;
    constexpr int samples = 20;
    for (int s = 1; s < samples && kind == Kind::Curved; s++) add(CatmullRom(before, a, b, after, float(s) / samples));
    add(b);
  }
  return Through(std::move(keys), Ease::Linear);
}

Way PunchWay::operator()(Vec3 from, float seconds) const {
  int swings = Swings(vibrato, seconds);
  std::vector<Key> keys{{0, from}};
  for (int i = 1; i <= swings; i++) {
    // Four swings with full elasticity reach 1, -2/3, 1/3 and 0 of the strength, so the last key
    // is the start itself.
    float left = float(swings - i) / float(swings - 1);
    float side = i % 2 ? 1 : -std::clamp(elasticity, 0.f, 1.f);
    // Each swing takes longer than the one before: a quick push that calms down.
    keys.push_back({keys.back().time + float(i), from + strength * (side * left)});
  }
  return Through(std::move(keys), Ease::QuadOut);
}

Way ShakeWay::operator()(Vec3 from, float seconds) const {
  constexpr float degree = 3.14159265f / 180;
  // All chance is drawn while planning, so further rounds of a looping tween repeat the same
  // shake.
  Random& chance = Random::Shared();
  int swings = Swings(vibrato, seconds);
  std::vector<Key> keys{{0, from}};
  float angle = chance.Range(0.f, 360.f);
  for (int i = 1; i < swings; i++) {
    float miss = chance.Range(-randomness, randomness);
    angle += 180 + miss;
    Vec3 side(std::cos(angle * degree), std::sin(angle * degree), std::cos(miss * degree) * (i % 2 ? 1 : -1));
    float left = fadeOut ? 1 - float(i) / float(swings) : 1;
    Vec3 offset(strength.x * side.x * left, strength.y * side.y * left, strength.z * side.z * left);
    keys.push_back({float(i), from + offset});
  }
  // Without fadeOut the last swing is still full size, so this key brings it home.
  keys.push_back({float(swings), from});
  return Through(std::move(keys), Ease::QuadOut, snapping);
}
