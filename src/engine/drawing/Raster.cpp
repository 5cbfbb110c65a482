/*
 * Draws fills, pictures, masks, triangles and lines into a bitmap of premultiplied pixels with
 * alpha in the top byte. The functions of `Raster` at the end work out which target pixels are
 * touched; fills and blits then hand over a row at a time to the loops above them, while triangles
 * and lines reckon pixel by pixel. Most row loops take eight pixels at once as 16-bit lanes and
 * finish the remainder singly or by way of a padded copy. Sums of channels fit their bytes because
 * no colour exceeds its alpha, so callers have to pass premultiplied input.
 */
#include "engine/drawing/Raster.h"

#include <cstring>

// The busiest loops exist twice, for processors with and without 32-byte registers; the program picks at its start.
#if defined(__x86_64__) && defined(__linux__)
#define FOR_EACH_PROCESSOR __attribute__((target_clones("avx2", "default")))
#else
#define FOR_EACH_PROCESSOR
#endif
// The helpers must be inlined into both versions of a loop: as functions of their own they would
// be built for the plain processor only, and the wide version would gain nothing.
#define INLINE __attribute__((always_inline)) inline

namespace {
// Eight pixels at a time, as bytes and with room to multiply them.
constexpr int Lanes = 8;
using Bytes = uint8_t __attribute__((vector_size(32)));
using Words = uint16_t __attribute__((vector_size(64)));

// By reference, since the two versions of a loop would pass such values in different registers.
INLINE void Multiply(Words& value, const Words& by) {
  // 255 * 255 + 128 is 65153, and even with its own upper byte added it stays below 65536, so 16
  // bits are enough. For 200 times 128: 25728, plus 100 gives 25828, and the upper byte is 100.
  value = value * by + 128;
  value = (value + (value >> 8)) >> 8;  // divides by 255, rounded
}

// Widens 32 channel bytes to 16 bits each. The copy is there because rows may begin at any pixel,
// not just at a multiple of 32 bytes.
INLINE void Load(Words& words, const uint32_t* pixels) {
  Bytes bytes;
  std::memcpy(&bytes, pixels, sizeof bytes);
  words = __builtin_convertvector(bytes, Words);
}

// Narrowing cuts off the upper byte of each lane instead of limiting it, so values must have come
// down to 255 or less before.
INLINE void Store(uint32_t* pixels, const Words& words) {
  Bytes bytes = __builtin_convertvector(words, Bytes);
  std::memcpy(pixels, &bytes, sizeof bytes);
}

INLINE void Repeat(Words& words, uint32_t pixel) {
  uint32_t pixels[Lanes] = {pixel, pixel, pixel, pixel, pixel, pixel, pixel, pixel};
  Load(words, pixels);
}

// Lays `over` on what is there.
INLINE void Blend(uint32_t* target, const Words& over) {
  // Lanes 3, 7, 11 and so on hold the alphas, as the lowest byte of a pixel comes first in memory.
  // With alpha 128, a channel of 128 over one of 200 gives 128 + 200 * 127 / 255 = 228; a colour
  // stronger than its alpha could pass 255 and wrap around.
  Words under;
  Load(under, target);
  Words rest = 255 - __builtin_shufflevector(over, over, 3, 3, 3, 3, 7, 7, 7, 7, 11, 11, 11, 11, 15, 15, 15, 15, 19, 19,
                                             19, 19, 23, 23, 23, 23, 27, 27, 27, 27, 31, 31, 31, 31);
  Multiply(under, rest);
  Store(target, under + over);
}

// Works on two channels per number, 16 bits apart, so that their products cannot run into each
// other: alpha and green in `odd`, red and blue in `even`. The rounding is that of Multiply, which
// keeps a row's last pixels equal to those done eight at a time. `by` may be 255 at most.
INLINE uint32_t Part(uint32_t pixel, uint32_t by) {
  uint32_t odd = (pixel >> 8 & 0xff00ff) * by + 0x800080, even = (pixel & 0xff00ff) * by + 0x800080;
  odd = odd + (odd >> 8 & 0xff00ff) & 0xff00ff00;
  even = (even + (even >> 8 & 0xff00ff)) >> 8 & 0xff00ff;
  return odd | even;
}

// One addition serves four channels: with premultiplied pixels no channel passes 255, so nothing
// carries into the next.
INLINE uint32_t Over(uint32_t over, uint32_t under) { return over + Part(under, 255 - (over >> 24)); }

// Unlike Part, each channel has a factor of its own. It rounds as Multiply does and stands in for
// it where fewer than eight pixels are left.
INLINE uint32_t Tint(uint32_t pixel, uint32_t tint) {
  uint32_t result = 0;
  for (int shift = 0; shift < 32; shift += 8) {
    uint32_t product = (pixel >> shift & 255) * (tint >> shift & 255) + 128;
    result |= (product + (product >> 8)) >> 8 << shift;
  }
  return result;
}

// A row's last few pixels go through the same code as the others, by way of a copy.
template <class Body>
INLINE void ForRow(uint32_t* target, int count, const Body& body) {
  // The body works on eight pixels whatever count it is given, so the remainder goes into a
  // buffer; otherwise it would read and write past the row. Of 19 pixels, 16 are done in place and
  // 3 in the buffer, whose other five results are dropped.
  int x = 0;
  for (; x + Lanes <= count; x += Lanes) body(target + x, x, Lanes);
  if (x == count) return;
  uint32_t rest[Lanes] = {};
  std::copy(target + x, target + count, rest);
  body(rest, x, count - x);
  std::copy(rest, rest + (count - x), target + x);
}

// The body needs neither position nor count, since the colour is the same everywhere.
FOR_EACH_PROCESSOR void FillRow(uint32_t* target, int count, uint32_t color) {
  Words over;
  Repeat(over, color);
  ForRow(target, count, [&](uint32_t* to, int, int) { Blend(to, over); });
}

// `tinted` is fixed when compiling, so the untinted loop carries no multiplication. Each group of
// eight takes the cheapest way that gives the right result: skipped when clear, copied when opaque
// and untinted, blended otherwise.
template <bool tinted>
INLINE void BlitRow(uint32_t* target, const uint32_t* source, int count, uint32_t tint) {
  constexpr uint64_t Alphas = 0xff000000ff000000;  // of two pixels
  Words factor, rest;
  Repeat(factor, tint);
  Repeat(rest, (255 - (tint >> 24)) * 0x01010101u);
  int x = 0;
  for (; x + Lanes <= count; x += Lanes) {
    uint64_t pairs[Lanes / 2];
    std::memcpy(pairs, source + x, sizeof pairs);
    // A premultiplied pixel without alpha has no colour either, so blending it would change
    // nothing.
    if (((pairs[0] | pairs[1] | pairs[2] | pairs[3]) & Alphas) == 0) continue;
    bool opaque = (pairs[0] & pairs[1] & pairs[2] & pairs[3] & Alphas) == Alphas;
    if (opaque && !tinted) {
      std::memcpy(target + x, pairs, sizeof pairs);
      continue;
    }
    Words over;
    Load(over, source + x);
    if (opaque) {  // as most of a cover that fades: both shares are known, and one division does
      Words under;
      Load(under, target + x);
      // The sum fits 16 bits because a tint's channel is at most its alpha and `rest` is 255 less
      // that alpha. With a tint of 128 throughout, 200 over 100 gives 200 * 128 + 100 * 127 + 128
      // = 38428, which comes down to 150.
      over = over * factor + under * rest + 128;
      Store(target + x, (over + (over >> 8)) >> 8);
      continue;
    }
    if (tinted) Multiply(over, factor);
    Blend(target + x, over);
  }
  for (; x < count; x++) target[x] = Over(tinted ? Tint(source[x], tint) : source[x], target[x]);
}

// Chooses once for a row, outside the loop.
FOR_EACH_PROCESSOR void BlitRow(uint32_t* target, const uint32_t* source, int count, uint32_t tint) {
  if (tint == Raster::Untinted)
    BlitRow<false>(target, source, count, tint);
  else
    BlitRow<true>(target, source, count, tint);
}

FOR_EACH_PROCESSOR void MaskRow(uint32_t* target, const uint8_t* cover, int count, uint32_t color) {
  Words all;
  Repeat(all, color);
  int x = 0;
  for (; x + Lanes <= count; x += Lanes) {
    uint64_t any;
    // Reads eight covers as one number, so that the blank parts of a mask cost a single
    // comparison.
    std::memcpy(&any, cover + x, Lanes);
    if (!any) continue;
    uint32_t spread[Lanes];
    // The cover is repeated for four channels, so alpha shrinks along with the colours and the
    // result stays premultiplied.
    for (int i = 0; i < Lanes; i++) spread[i] = cover[x + i] * 0x01010101u;
    Words over;
    Load(over, spread);
    Multiply(over, all);
    Blend(target + x, over);
  }
  for (; x < count; x++)
    if (cover[x]) target[x] = Over(Part(color, cover[x]), target[x]);
}

// The two weights add up to 256, so a channel reaches 255 * 256 at most and stays within its 16
// bits. A part of 0 gives exactly `a`, 256 exactly `b`; with 64, 100 and 200 become (100 * 192 +
// 200 * 64) >> 8 = 125. `odd` needs no shift at the end, since its results already lie in the
// upper bytes.
INLINE uint32_t Between(uint32_t a, uint32_t b, uint32_t part) {  // part of 256
  uint32_t even = ((a & 0xff00ff) * (256 - part) + (b & 0xff00ff) * part) >> 8 & 0xff00ff;
  uint32_t odd = (a >> 8 & 0xff00ff) * (256 - part) + (b >> 8 & 0xff00ff) * part & 0xff00ff00;
  return even | odd;
}

// Reads one source pixel more than there are pairs, and writes eight target pixels for each pair.
FOR_EACH_PROCESSOR void SpreadRow(uint32_t* target, const uint32_t* source, int pairs) {
  Words parts;
  // The same weight for the four channels of a pixel: 16, 48, 80 up to 240, the middles of eight
  // equal steps. Neither end is met exactly, so the next pair goes on at an even pace.
  for (int i = 0; i < Lanes * 4; i++) parts[i] = uint16_t(i / 4 * 32 + 16);
  for (int i = 0; i < pairs; i++) {
    Words a, b;
    Repeat(a, source[i]);
    Repeat(b, source[i + 1]);
    Store(target + i * Lanes, (a * (256 - parts) + b * parts) >> 8);
  }
}

// A part of 256 leaves the target as it is, 0 replaces it with what lies under.
FOR_EACH_PROCESSOR void MixRow(uint32_t* target, const uint32_t* under, int count, uint32_t part) {
  for (int x = 0; x < count; x++) target[x] = Between(under[x], target[x], part);
}

FOR_EACH_PROCESSOR void MultiplyRow(uint32_t* target, const uint32_t* factors, int count) {
  int x = 0;
  for (; x + Lanes <= count; x += Lanes) {
    Words pixels, by;
    Load(pixels, target + x);
    Load(by, factors + x);
    Multiply(pixels, by);
    Store(target + x, pixels);
  }
  for (; x < count; x++) target[x] = Tint(target[x], factors[x]);
}

// Positions in a source count in 65536ths of a pixel, from the centre of its first one.
constexpr int One = 1 << 16;

// The position on one axis of the source for target column x is start + x * step. It has 64 bits
// because columns far outside the picture are reckoned with before Narrow cuts them away.
struct Walk {
  int64_t start, step;
};

// Narrows [first, last) to where low <= start + x * step < high.
void Narrow(const Walk& walk, int64_t low, int64_t high, int& first, int& last) {
  // Without a step the position is the same in all columns, so either the whole range stays or
  // none of it.
  if (walk.step == 0) {
    if (walk.start < low || walk.start >= high) last = first;
    return;
  }
  // Division cuts towards zero, which for a negative number already rounds up: -7 by 2 gives -3,
  // while 7 by 2 needs the addition to give 4. `b` must be positive.
  auto ceiling = [](int64_t a, int64_t b) { return a >= 0 ? (a + b - 1) / b : -(-a / b); };
  int64_t from, to;
  if (walk.step > 0) {
    from = ceiling(low - walk.start, walk.step);
    to = ceiling(high - walk.start, walk.step);
  } else {
    // Walking backwards, the upper limit is met first. From 10 in steps of -3 with limits 0 and 8,
    // `from` is 3 / 3 = 1 and `to` is 11 / 3 rounded up, 4: columns 1 to 3 lie at 7, 4 and 1.
    from = ceiling(walk.start - high + 1, -walk.step);
    to = ceiling(walk.start - low + 1, -walk.step);
  }
  // Limits the results to the old range before they become int. An empty range comes out with both
  // ends equal, never crossed, which a further call relies on.
  first = int(std::clamp<int64_t>(from, first, last));
  last = int(std::clamp<int64_t>(to, first, last));
}

// The upper eight of a position's 16 fraction bits are the weight of the right or lower neighbour.
// This holds for negative positions too, as the shift rounds down.
INLINE uint32_t Smooth(const uint32_t* upper, const uint32_t* lower, int u, int v) {
  uint32_t partU = u >> 8 & 255, partV = v >> 8 & 255;
  return Between(Between(upper[0], upper[1], partU), Between(lower[0], lower[1], partU), partV);
}

// The parts of 256 that belong to the second of two neighbours, once for each channel.
INLINE void Parts(Words& parts, const uint32_t* positions) {
  // Drops the whole pixels and keeps the fraction: position 0x18000, one and a half pixels, gives
  // 128.
  uint32_t spread[Lanes];
  for (int i = 0; i < Lanes; i++) spread[i] = (positions[i] >> 8 & 255) * 0x01010101u;
  Load(parts, spread);
}

INLINE void Mix(Words& a, const Words& b, const Words& parts) { a = (a * (256 - parts) + b * parts) >> 8; }

// All four neighbours lie within the source.
FOR_EACH_PROCESSOR void TurnedRow(uint32_t* target, int count, const uint32_t* source, int pitch, int u, int v, int du,
                                  int dv, uint32_t tint) {
  Words factor;
  Repeat(factor, tint);
  bool tinted = tint != Raster::Untinted;
  int x = 0;
  for (; x + Lanes <= count; x += Lanes) {
    uint32_t us[Lanes], vs[Lanes], upper[2][Lanes], lower[2][Lanes], any = 0;
    for (int i = 0; i < Lanes; i++, u += du, v += dv) {
      // `pitch` counts pixels, not bytes. Nothing is checked here: the caller must have cut the
      // row so that the pixel to the right and the row below exist for each position.
      const uint32_t* at = source + (v >> 16) * pitch + (u >> 16);
      us[i] = uint32_t(u), vs[i] = uint32_t(v);
      upper[0][i] = at[0], upper[1][i] = at[1], lower[0][i] = at[pitch], lower[1][i] = at[pitch + 1];
      any |= at[0] | at[1] | at[pitch] | at[pitch + 1];
    }
    // When none of the 32 neighbours has any alpha, the mixture is clear as well. The positions
    // have already moved on by eight, so skipping keeps them in step.
    if (any >> 24 == 0) continue;
    Words over, right, below, parts;
    Parts(parts, us);
    Load(over, upper[0]), Load(right, upper[1]);
    Mix(over, right, parts);
    Load(below, lower[0]), Load(right, lower[1]);
    Mix(below, right, parts);
    Parts(parts, vs);
    Mix(over, below, parts);
    if (tinted) Multiply(over, factor);
    Blend(target + x, over);
  }
  for (; x < count; x++, u += du, v += dv) {
    const uint32_t* at = source + (v >> 16) * pitch + (u >> 16);
    uint32_t over = Smooth(at, at + pitch, u, v);
    target[x] = Over(tinted ? Tint(over, tint) : over, target[x]);
  }
}

// Beyond the region everything is clear, which makes its edge smooth.
uint32_t SmoothAtEdge(const Bitmap& source, const SDL_Rect& region, int u, int v) {
  // The shift rounds down, so half a pixel left of the region, at -32768, x is -1 and the weight
  // of column 0 is 128: its pixel comes out at half strength.
  int x = u >> 16, y = v >> 16;
  auto at = [&](int x, int y) {
    bool inside = x >= 0 && y >= 0 && x < region.w && y < region.h;
    return inside ? source.At(region.x + x, region.y + y) : 0;
  };
  uint32_t upper[2] = {at(x, y), at(x + 1, y)}, lower[2] = {at(x, y + 1), at(x + 1, y + 1)};
  return Smooth(upper, lower, u, v);
}

uint32_t SmoothRepeated(const Bitmap& source, const SDL_Rect& region, float u, float v) {
  // The remainder of a negative number is negative, hence the second round: -1 with a size of 4
  // gives 3, the last pixel.
  auto wrap = [](int value, int size) { return (value % size + size) % size; };
  int x = int(std::floor(u)), y = int(std::floor(v));
  int x0 = region.x + wrap(x, region.w), x1 = region.x + wrap(x + 1, region.w);
  const uint32_t* upperRow = source.Row(region.y + wrap(y, region.h));
  const uint32_t* lowerRow = source.Row(region.y + wrap(y + 1, region.h));
  uint32_t upper[2] = {upperRow[x0], upperRow[x1]}, lower[2] = {lowerRow[x0], lowerRow[x1]};
  return Smooth(upper, lower, int((u - x) * One), int((v - y) * One));
}

// A value that changes evenly over a triangle.
struct Slope {
  float across = 0, down = 0, start = 0;

  // Solves for the plane through the three corner values. `area` is twice the signed area and must
  // not be zero; its sign cancels out, so corners may run either way round. With corners (0, 0),
  // (10, 0), (0, 10) and values 0, 1, 0, `across` is 1 * 10 / 100 = 0.1 and `down` is 0.
  Slope(const Raster::Corner (&corners)[3], float area, float a, float b, float c) {
    Vec2 p = corners[0].position, q = corners[1].position - p, r = corners[2].position - p;
    across = ((b - a) * r.y - (c - a) * q.y) / area;
    down = ((c - a) * q.x - (b - a) * r.x) / area;
    start = a - across * p.x - down * p.y;
  }
  float At(float x, float y) const { return start + across * x + down * y; }
};
// One side of a triangle. An outer one is smooth; along an inner one each pixel belongs to one of the two triangles.
struct Edge {
  Vec2 start;
  float across, down;  // how the distance from the edge changes; positive inside
  // When `flipped` is set, the inside is where Distance is negative.
  bool flipped, outer;

  Edge(Vec2 a, Vec2 b, float area, bool outer) : flipped(area < 0), outer(outer) {
    // Both neighbours must reckon with the very same numbers, or gaps open between them.
    if (a.y > b.y || (a.y == b.y && a.x > b.x)) {
      // The side now starts at its upper end, or at the left one if level, whichever triangle
      // asks. Turning it round changes the sign of the distance, which `flipped` makes up for.
      std::swap(a, b);
      flipped = !flipped;
    }
    // The lower limit keeps the divisions finite when both ends coincide.
    float length = std::max(1e-6f, (b - a).Length());
    start = a;
    across = (a.y - b.y) / length;
    down = (b.x - a.x) / length;
  }
  float Distance(float x, float y) const { return (x - start.x) * across + (y - start.y) * down; }
  float Cover(float x, float y) const {
    // An outer side fades from half a pixel outside to half a pixel inside; a distance of 0.2
    // gives 0.7, and the caller limits what exceeds 1. On an inner side, two triangles on opposite
    // sides get the same distance but opposite `flipped`, so a pixel exactly on the line goes to
    // one of them.
    float distance = Distance(x, y);
    if (outer) return (flipped ? -distance : distance) + 0.5f;
    return (distance >= 0) != flipped ? 1 : 0;
  }
  // Leaves out pixels of a row that lie beyond the edge for sure.
  void Narrow(float y, float& left, float& right) const {
    float sign = flipped ? -1 : 1, atZero = Distance(0, y) * sign, change = across * sign;
    // Along a nearly level side the division below would give wild limits, so the row is dropped
    // whole or kept. Cover ends at -0.5; from -2 it would take 15000 pixels at this slope to get
    // there.
    if (std::abs(change) < 1e-4f) {
      if (atZero + change * left < -2) right = left;
      return;
    }
    // The column where the distance is -1, with one more pixel of slack for rounding. For an
    // upright left side at x = 10 the limit is 9 and `left` becomes 8; Cover then decides on the
    // pixels that remain.
    float limit = (-1 - atZero) / change;
    if (change > 0)
      left = std::clamp(limit - 1, left, std::max(left, right));
    else
      right = std::clamp(limit + 1, std::min(left, right), right);
  }
};
}  // namespace

uint32_t Raster::Scale(uint32_t pixel, uint32_t part) { return Part(pixel, part); }

uint32_t Raster::Mix(uint32_t a, uint32_t b, uint32_t part) { return Between(a, b, part); }

void Raster::Mix(uint32_t* target, const uint32_t* under, int count, uint32_t part) {
  MixRow(target, under, count, part);
}

void Raster::Spread(uint32_t* target, const uint32_t* source, int pairs) { SpreadRow(target, source, pairs); }

void Raster::Multiply(uint32_t* target, std::span<const uint32_t> factors) {
  MultiplyRow(target, factors.data(), int(factors.size()));
}

void Raster::Fill(Bitmap& target, const SDL_Rect& area, uint32_t color) {
  for (int y = area.y; y < area.y + area.h; y++) {
    uint32_t* row = target.Row(y) + area.x;
    // An opaque colour lets nothing through, so plain writing gives what blending would.
    if (color >> 24 == 255)
      std::fill(row, row + area.w, color);
    else
      FillRow(row, area.w, color);
  }
}

void Raster::Blit(Bitmap& target, const SDL_Rect& clip, const Bitmap& source, const SDL_Rect& region, SDL_Point at,
                  uint32_t tint) {
  SDL_Rect place{at.x, at.y, region.w, region.h}, area;
  if (!SDL_IntersectRect(&place, &clip, &area)) return;
  // Trusts the bitmap's own flag, so a bitmap marked opaque must have no see-through pixels: they
  // would replace the target instead of blending.
  bool copy = source.opaque && tint == Untinted;
  for (int y = area.y; y < area.y + area.h; y++) {
    // Leads back from the clipped area to the region. With `at.x` -5, a clip from 0 and a region
    // from 20, reading begins at 20 + 0 + 5 = 25.
    const uint32_t* from = source.Row(region.y + y - at.y) + region.x + area.x - at.x;
    uint32_t* to = target.Row(y) + area.x;
    if (copy)
      std::copy(from, from + area.w, to);
    else
      BlitRow(to, from, area.w, tint);
  }
}

void Raster::BlitMask(Bitmap& target, const SDL_Rect& clip, const Mask& mask, SDL_Point at, uint32_t color) {
  SDL_Rect place{at.x, at.y, mask.width, mask.height}, area;
  if (!SDL_IntersectRect(&place, &clip, &area)) return;
  // The covers lie row after row without gaps, `mask.width` bytes apart.
  for (int y = area.y; y < area.y + area.h; y++)
    MaskRow(target.Row(y) + area.x, &mask.cover[size_t(y - at.y) * mask.width + area.x - at.x], area.w, color);
}

void Raster::BlitTurned(Bitmap& target, const SDL_Rect& clip, const Bitmap& source, const SDL_Rect& region,
                        const Matrix& matrix, uint32_t tint) {
  // A matrix that presses the picture flat has no usable inverse, and there would be nothing to
  // see.
  if (std::abs(matrix.Determinant()) < 1e-6f || region.w <= 0 || region.h <= 0) return;
  Matrix back = matrix.Inverse();
  auto fixed = [](double value) { return int64_t(std::lround(value * One)); };
  int64_t right = int64_t(region.w) * One, bottom = int64_t(region.h) * One;

  for (int y = clip.y; y < clip.y + clip.h; y++) {
    // Goes from the middle of a target pixel back into the region; half a pixel is then taken off
    // because whole positions stand for the middles of source pixels. At double size the first
    // column lies at 0.25 - 0.5, or -16384, with a step of 32768. Each row starts afresh, so
    // rounding errors do not add up from row to row.
    Vec2 start = back * Vec2{clip.x + 0.5f, y + 0.5f};
    Walk u{fixed(start.x - 0.5), fixed(back.a)}, v{fixed(start.y - 0.5), fixed(back.b)};
    int first = 0, last = clip.w;
    // Keeps the columns where at least one neighbour can lie in the region. At exactly -One the
    // weight of the first pixel would be 0, hence the 1 added.
    Narrow(u, -One + 1, right, first, last);
    Narrow(v, -One + 1, bottom, first, last);
    if (first >= last) continue;
    int innerFirst = first, innerLast = last;
    // The inner part, where both neighbours on each axis exist: in a region 10 wide, the left one
    // is column 8 at most. TurnedRow depends on this, as it reads without checks.
    Narrow(u, 0, right - One, innerFirst, innerLast);
    Narrow(v, 0, bottom - One, innerFirst, innerLast);

    uint32_t* row = target.Row(y) + clip.x;
    auto edge = [&](int from, int to) {
      for (int x = from; x < to; x++) {
        uint32_t over = SmoothAtEdge(source, region, int(u.start + x * u.step), int(v.start + x * v.step));
        if (over >> 24) row[x] = Over(tint == Untinted ? over : Tint(over, tint), row[x]);
      }
    };
    // A region one pixel wide or high has no inner part, so the whole stretch takes the slower way
    // with checks.
    if (innerFirst >= innerLast) {
      edge(first, last);
      continue;
    }
    edge(first, innerFirst);
    TurnedRow(row + innerFirst, innerLast - innerFirst, source.Row(region.y) + region.x, source.width,
              int(u.start + innerFirst * u.step), int(v.start + innerFirst * v.step), int(u.step), int(v.step), tint);
    edge(innerLast, last);
  }
}

void Raster::DrawTriangle(Bitmap& target, const SDL_Rect& clip, const Corner (&corners)[3], const bool (&outer)[3],
                          const Bitmap* source, const SDL_Rect& region) {
  Vec2 q = corners[1].position - corners[0].position, r = corners[2].position - corners[0].position;
  // Twice the area, with a sign that tells which way round the corners run; Slope and Edge both
  // need it.
  float area = q.x * r.y - q.y * r.x;
  // Put the other way round so that corners which are not numbers are turned away too.
  if (!(std::abs(area) > 1e-6f)) return;
  auto slope = [&](auto value) {
    return Slope(corners, area, value(corners[0]), value(corners[1]), value(corners[2]));
  };
  Slope red = slope([](const Corner&c) { return c.color.r; }), green = slope([](const Corner&c) { return c.color.g; });
  Slope blue = slope([](const Corner&c) { return c.color.b; }), alpha = slope([](const Corner&c) { return c.color.a; });
  Slope u = slope([](const Corner&c) { return c.texture.x; }), v = slope([](const Corner&c) { return c.texture.y; });
  // A smooth side reaches half a pixel out, where a colour could come out stronger than its alpha allows.
  auto byte = [](float value, float most) { return uint32_t(std::clamp(value, 0.0f, most) * 255 + 0.5f); };
  auto colorAt = [&](float x, float y) {
    float most = std::clamp(alpha.At(x, y), 0.0f, 1.0f);
    return byte(most, 1) << 24 | byte(red.At(x, y), most) << 16 | byte(green.At(x, y), most) << 8 |
           byte(blue.At(x, y), most);
  };
  Edge edges[3] = {{corners[0].position, corners[1].position, area, outer[0]},
                   {corners[1].position, corners[2].position, area, outer[1]},
                   {corners[2].position, corners[0].position, area, outer[2]}};

  // A top far above or a bottom far below the target is limited before it becomes int. The extra
  // rows are for smooth sides, which reach half a pixel beyond the corners.
  auto [top, low] = std::minmax({corners[0].position.y, corners[1].position.y, corners[2].position.y});
  int firstRow = std::max(clip.y, int(std::max(top, -1e6f)) - 1);
  int lastRow = std::min(clip.y + clip.h, int(std::min(low, 1e6f)) + 2);
  for (int y = firstRow; y < lastRow; y++) {
    float middle = y + 0.5f, left = clip.x, right = clip.x + clip.w;
    for (const Edge& edge : edges) edge.Narrow(middle, left, right);
    uint32_t* row = target.Row(y);
    for (int x = int(left); x < right; x++) {
      // The side that covers least decides, and 1 is the limit well inside.
      float cover = std::min(
          {1.0f, edges[0].Cover(x + 0.5f, middle), edges[1].Cover(x + 0.5f, middle), edges[2].Cover(x + 0.5f, middle)});
      if (cover <= 0) continue;
      uint32_t over = colorAt(x + 0.5f, middle);
      // The colour serves as a tint for the source. Half a pixel comes off the position, since
      // SmoothRepeated counts from the middles of pixels.
      if (source)
        over =
            Tint(SmoothRepeated(*source, region, u.At(x + 0.5f, middle) - 0.5f, v.At(x + 0.5f, middle) - 0.5f), over);
      row[x] = Over(cover < 1 ? Part(over, uint32_t(cover * 255 + 0.5f)) : over, row[x]);
    }
  }
}

void Raster::DrawLine(Bitmap& target, const SDL_Rect& clip, std::span<const Vec2> points, float width,
                      std::span<const uint32_t> colors) {
  if (points.empty() || colors.empty() || clip.w <= 0 || clip.h <= 0) return;
  // First how far each pixel is covered and by which part of the line, then the colours: a see-through line must not
  // darken where it crosses itself.
  struct Cover {
    // `part` is the cover and `color` an index into the colours, which one byte limits to 256 of
    // them.
    uint8_t part, color;
  };
  std::vector<Cover> covers(size_t(clip.w) * clip.h);
  float length = 0, passed = 0, radius = width / 2;
  for (size_t i = 1; i < points.size(); i++) length += (points[i] - points[i - 1]).Length();
  float inner = std::max(0.0f, radius - 0.5f), outer = radius + 0.5f;
  // Turns a distance along the line into an index: 5 colours over a length of 100 give 0.04, so at
  // 60 the index is 2. A line without length uses the first colour.
  float perUnit = length > 0 ? (colors.size() - 1) / length : 0;

  // A single point still gets one round, with both ends the same, and comes out as a dot.
  for (size_t i = 0; i + 1 < std::max<size_t>(points.size(), 2); i++) {
    Vec2 a = points[i], b = points[std::min(i + 1, points.size() - 1)], way = b - a;
    float squared = way.x * way.x + way.y * way.y, segment = std::sqrt(squared);
    int left = std::max(clip.x, int(std::min(a.x, b.x) - outer)),
        top = std::max(clip.y, int(std::min(a.y, b.y) - outer));
    int right = std::min(clip.x + clip.w, int(std::max(a.x, b.x) + outer) + 1);
    int low = std::min(clip.y + clip.h, int(std::max(a.y, b.y) + outer) + 1);
    for (int y = top; y < low; y++) {
      Cover* row = &covers[size_t(y - clip.y) * clip.w];
      for (int x = left; x < right; x++) {
        Vec2 from{x + 0.5f - a.x, y + 0.5f - a.y};
        // The nearest place on the segment, from 0 at its start to 1 at its end. The limits make
        // ends and joints round.
        float along = squared > 0 ? std::clamp((from.x * way.x + from.y * way.y) / squared, 0.0f, 1.0f) : 0;
        Vec2 off = from - way * along;
        // Compared as squares, so that only the rim, one pixel wide, needs a root.
        float distance = off.x * off.x + off.y * off.y;
        if (distance >= outer * outer) continue;
        float part = distance <= inner * inner ? 1 : std::min(1.0f, outer - std::sqrt(distance));
        // A line thinner than a pixel becomes fainter instead: with a width of 0.5, a pixel right
        // on it gets 128.
        auto cover = uint8_t(part * std::min(1.0f, width) * 255 + 0.5f);
        Cover& old = row[x - clip.x];
        // Where segments overlap the stronger cover stays, not the sum; at equal cover the earlier
        // colour remains.
        if (cover > old.part) old = {cover, uint8_t((passed + along * segment) * perUnit)};
      }
    }
    passed += segment;
  }
  // Each pixel is blended once, however many segments passed over it.
  for (int y = 0; y < clip.h; y++) {
    uint32_t* row = target.Row(clip.y + y) + clip.x;
    const Cover* cover = &covers[size_t(y) * clip.w];
    for (int x = 0; x < clip.w; x++)
      if (cover[x].part) row[x] = Over(Part(colors[cover[x].color], cover[x].part), row[x]);
  }
}
