/*
 * Small float value types for points, colours, rectangles and flat transformations. The arithmetic
 * operators return new values and leave their operands alone, and equality compares components
 * exactly, without tolerance. Rect and Matrix take and return Vec2, so results can be chained.
 */
#pragma once

#include <cmath>

struct Vec2 {
  float x = 0, y = 0;

  Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
  Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
  Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
  Vec2 operator*(float f) const { return {x * f, y * f}; }
  Vec2 operator/(Vec2 o) const { return {x / o.x, y / o.y}; }
  Vec2 operator/(float f) const { return {x / f, y / f}; }
  bool operator==(const Vec2&) const = default;
  // hypot avoids the overflow that squaring large components could cause.
  float Length() const { return std::hypot(x, y); }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;

  Vec3() = default;
  Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  // Explicit, so a flat vector never gains a depth unnoticed.
  explicit Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
  Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
  Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
  Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
  bool operator==(const Vec3&) const = default;
  float Length() const { return std::hypot(x, y, z); }
  Vec2 xy() const { return {x, y}; }
};

struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  // Multiplies alpha too; the default colour, all ones, leaves the other one unchanged.
  Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  bool operator==(const Color&) const = default;
  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

// `t` is not clamped: values outside 0 to 1 run past the ends.
inline float Lerp(float a, float b, float t) { return a + (b - a) * t; }
inline Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
inline Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }
inline Color Lerp(Color a, Color b, float t) {
  return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

// An axis-aligned rectangle; y grows upwards, so (x, y) is its lower left corner.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  bool operator==(const Rect&) const = default;
  Vec2 Min() const { return {x, y}; }
  Vec2 Size() const { return {width, height}; }
  Vec2 Center() const { return {x + width / 2, y + height / 2}; }
  // The left and lower edges belong to the rectangle, the right and upper ones do not, so a point
  // on the border of two neighbours is in just one. An empty rectangle contains nothing.
  bool Contains(Vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
  float DistanceTo(Vec2 p) const {
    // Clamping gives the nearest point of the rectangle, which is `p` itself when inside, hence
    // distance 0. For a 10 by 10 rectangle at the origin, (13, 14) is clamped to (10, 10) and lies
    // 5 away.
    Vec2 nearest{std::fmin(std::fmax(p.x, x), x + width), std::fmin(std::fmax(p.y, y), y + height)};
    return (p - nearest).Length();
  }
};

// A flat transformation: x' = a·x + c·y + tx, y' = b·x + d·y + ty.
struct Matrix {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  // Applies `o` first, then this.
  Matrix operator*(const Matrix& o) const {
    return {a * o.a + c * o.b, b * o.a + d * o.b,        a * o.c + c * o.d,
            b * o.c + d * o.d, a * o.tx + c * o.ty + tx, b * o.tx + d * o.ty + ty};
  }
  bool operator==(const Matrix&) const = default;
  // Leaves out tx and ty, because moving the plane does not change a direction or an offset.
  Vec2 Direction(Vec2 v) const { return {a * v.x + c * v.y, b * v.x + d * v.y}; }
  float Determinant() const { return a * d - b * c; }
  // A flattened matrix (scale 0) has no inverse; it maps everything to the origin instead.
  Matrix Inverse() const {
    float det = Determinant();
    if (det == 0) return {0, 0, 0, 0, 0, 0};
    Matrix m{d / det, -b / det, -c / det, a / det, 0, 0};
    // The shift is undone after the inverse of the other four, so it has to pass through them and
    // be negated. Scale 2 with tx 6 gives a = 0.5 and tx = -3: 1 goes to 8 and back to 4 - 3 = 1.
    Vec2 t = m.Direction({tx, ty});
    m.tx = -t.x;
    m.ty = -t.y;
    return m;
  }
};
